/*
 * Offers what can be done to a stored integration, testing its connection and deleting it, and the
 * refresh of cached queries that follows a change. Both actions report their outcome as
 * notifications and catch a failed request themselves, so callers can start them without waiting.
 */
import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import { answered } from '../../answered'
import type { Integration } from './useIntegrations'

/** Whatever shows companies in KSeF, and the branches that issue invoices under them. */
export function useRenewIntegrations() {
  const cache = useQueryClient()
  // Query keys match by their leading elements, so 'ksef-credentials' reaches the lists of all
  // organisations. Elements are compared whole, which is why 'ksef-credentials-for-branch' has to
  // be named as well.
  return () =>
    Promise.all(
      [
        'ksef-credentials',
        'ksef-credentials-for-branch',
        'ksef-assign-branches',
        'ksef-available',
        'branches',
        'branch',
      ].map((key) => cache.invalidateQueries({ queryKey: [key] })),
    )
}

export function useIntegrationActions() {
  const { t } = useLanguage()
  const renew = useRenewIntegrations()

  const test = async ({ id, organization_id }: Pick<Integration, 'id' | 'organization_id'>) => {
    notify.info(t('ksefSettings.testing'))
    const failed = (why?: string) =>
      notify.error(`${t('ksefSettings.connectionError')} - ${why || t('ksefSettings.unknownError')}`, {
        duration: 10_000,
      })
    try {
      // A failure can arrive in two ways: as an answer without success, whose details go before
      // its plain error, or as an exception, caught below. Both end in failed.
      const { success, message, error, errorDetails } = await answered(
        backendClient.invoke('ksef-api', {
          body: { action: 'test_connection', organization_id, ksef_credential_id: id },
        }),
      )
      if (success)
        notify.success(`${t('ksefSettings.connectionSuccess')} - ${message || t('ksefSettings.connectionWorks')}`, {
          duration: 4000,
        })
      else failed(errorDetails || error)
    } catch (error) {
      failed((error as Error).message)
    }
  }

  const remove = async ({ id, name }: Integration) => {
    const isMeant = await confirm({
      title: t('ksefSettings.deleteQuestion', { name }),
      text: t('ksefSettings.deleteNote'),
      action: t('ksefSettings.delete'),
    })
    if (!isMeant) return
    try {
      await fetchData(backendClient.from('ksef_credentials').delete().eq('id', id))
      notify.success(t('ksefSettings.deleted'))
      // Runs only after the deletion has gone through; the success message does not wait for the
      // lists to load again.
      void renew()
    } catch (error) {
      notify.error(t('ksefSettings.deleteError', { error: (error as Error).message }))
    }
  }
  return { test, remove }
}
