/*
 * Asks the backend to delete the current organisation and tells the outcome by a notice. Each
 * failure up to the answer is thrown, a missing organisation included, so that one catch words
 * them all.
 */
import { useNavigate } from 'react-router'
import { getFunctionErrorMessage } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

/** Deletes the current organisation, once its name's phrase is typed; says whether it is gone. */
export function useDeletion() {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { currentOrganization, refreshOrganizations } = useOrganization()
  return async (confirmationPhrase: string): Promise<boolean> => {
    try {
      if (!currentOrganization) throw new Error(t('settings.deleteOrgNoOrganization'))
      const { data, error } = await backendClient.invoke('delete-organization', {
        body: { organizationId: currentOrganization.id, confirmationPhrase },
      })
      if (error) throw error
      // An answer can arrive and still carry an error; without this line it would be told as a
      // success.
      if (data.error) throw new Error(data.error)
    } catch (error) {
      notify.error(`${t('common.error')}: ${(await getFunctionErrorMessage(error)) || t('settings.deleteOrgFailed')}`)
      return false
    }
    notify.success(t('settings.deleteOrgSuccess'), { duration: 5000 })
    // Done before the move, so that the dashboard does not open with the deleted organisation
    // still current.
    await refreshOrganizations()
    void navigate('/dashboard')
    return true
  }
}
