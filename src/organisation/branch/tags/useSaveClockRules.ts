/*
 * Gives a mutation that writes the clock rules of one branch to its row in branches, found by
 * branch and organisation together. It names the cached branch as out of date and supplies the
 * messages for success and failure.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useChange } from '@/core/queries/useChange'

/**
 * Taken from the table's row type, so the names and types here follow the columns. The mutation
 * accepts a part of it and sends just the columns it is given.
 */
export type ClockRules = Pick<Row<'branches'>, 'allow_manual_time_edit' | 'require_biometric_for_nfc'>

/** Stores how employees may enter their hours. */
export function useSaveClockRules(branchId: string, organizationId: string) {
  const { t } = useLanguage()
  return useChange(
    (changes: Partial<ClockRules>) =>
      fetchData(
        backendClient.from('branches').update(changes).eq('id', branchId).eq('organization_id', organizationId),
      ),
    {
      renews: [['branch', branchId]],
      done: t('branchNfcSecurity.settingsUpdated'),
      failed: t('branchNfcConfig.error'),
      log: '[BranchNfcSecuritySettings] Update error:',
    },
  )
}
