/*
 * Gives a mutation that takes a plain yes or no and writes it to allow_manual_time_edit on the row
 * of one branch. The other clock rule is left as it stands, and the messages and the renewed key
 * match those of useSaveClockRules.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useChange } from '@/core/queries/useChange'

/** Stores whether employees may enter their hours without the time clock. */
export function useSaveManualEdit(branchId: string, organizationId: string) {
  const { t } = useLanguage()
  return useChange(
    (allowed: boolean) =>
      fetchData(
        backendClient
          .from('branches')
          .update({ allow_manual_time_edit: allowed })
          .eq('id', branchId)
          .eq('organization_id', organizationId),
      ),
    {
      renews: [['branch', branchId]],
      done: t('branchNfcSecurity.settingsUpdated'),
      failed: t('branchNfcConfig.error'),
      log: '[BranchNfcSecuritySettings] Update error:',
    },
  )
}
