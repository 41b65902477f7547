import { useMutation, useQueryClient } from '@tanstack/react-query'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { invokeReviewsFunction } from './invokeReviewsFunction'

/** The passes that are told about; from there on only the end is. */
const toldPasses = 19

/** Brings the reviews of a connection here, pass by pass, until the server says that all have come. */
export function useGoogleReviewsSync() {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const renew = () =>
    Promise.all(
      ['google-reviews', 'google-reviews-credentials', 'auto_reply_queue'].map((key) =>
        queryClient.invalidateQueries({ queryKey: [key] }),
      ),
    )
  return useMutation({
    mutationFn: async ({ credentialsId, fullSync = false }: { credentialsId: string; fullSync?: boolean }) => {
      let synced = 0
      for (let pass = 1; ; pass++) {
        const said = await invokeReviewsFunction('google-reviews-sync', {
          action: 'sync',
          credentials_id: credentialsId,
          ...(fullSync && { full_sync: true as const }),
        })
        synced += said.synced ?? 0
        if (said.complete !== false) return synced
        if (pass > toldPasses) continue
        void renew()
        notify.info(t('googleReviews.syncing', { count: synced, pass }))
      }
    },
    onSuccess: (synced) => {
      void renew()
      notify.success(t('googleReviews.syncSuccess', { count: synced }))
    },
    onError: (error) => {
      // the card says what the connection has come to
      void queryClient.invalidateQueries({ queryKey: ['google-reviews-credentials'] })
      notify.error(failureText(error))
    },
  })
}
