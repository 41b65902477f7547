/*
 * Gives the link form one change that writes the menu address in two places, first as an attribute
 * of the listing and then in the row of the connection.
 */
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useChangeOnce } from '@/core/queries/useChangeOnce'
import { useLanguage } from '@/core/texts'
import { invokeReviewsFunction } from '../../connection/invokeReviewsFunction'

/** Where guests find the menu: in the listing, and kept with the connection once Google has taken it. */
export function useSaveMenuUrl(credentialsId: string) {
  const { t } = useLanguage()
  return useChangeOnce(
    async (uri: string) => {
      // Must come first: if it throws, the row below keeps the earlier link. An empty uri clears
      // both, as an empty list of values here and as null there.
      await invokeReviewsFunction('google-business-extras', {
        action: 'update_attributes',
        credentials_id: credentialsId,
        attributes: [{ name: 'attributes/url_menu', valueType: 'URL', uriValues: uri ? [{ uri }] : [] }],
      })
      await fetchData(
        backendClient
          .from('google_reviews_credentials')
          .update({ menu_url: uri || null })
          .eq('id', credentialsId),
      )
    },
    {
      renews: [['google-reviews-credentials'], ['gbp-attributes', credentialsId]],
      done: t('googleProfile.menu.linkSaved'),
      failed: failureText,
    },
  )
}
