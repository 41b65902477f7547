import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { toast } from '@/core/ui'

/** The switches of one branch's POS; the backend gives every branch its row. */
export type BranchSettings = Row<'pos_branch_settings'>
export type BranchSettingsChange = Partial<Omit<BranchSettings, 'id' | 'organization_id' | 'branch_id' | 'updated_at'>>

const WAITS_MS = [400, 800, 1200]

interface Failure {
  code: string
  /** 0 when nobody answered */
  status: number
}
const mayPass = ({ code, status }: Failure) => code === 'P0001' || status === 0

/**
 * Null where the user may not read them; whoever asks then takes the usual values. A till without a network that knows them
 * from before goes on by those, without a word.
 */
export async function fetchBranchSettings(
  organizationId: string,
  branchId: string,
  areKnown: boolean,
): Promise<BranchSettings | null> {
  const read = backendClient
    .from('pos_branch_settings')
    .select()
    .eq('branch_id', branchId)
    .eq('organization_id', organizationId)
    .maybeSingle()
  for (let attempt = 0; ; attempt++) {
    const { data, error } = await read
    if (!error) return data
    if (error.code === '42501') {
      console.warn('[usePOSBranchSettings] RLS denied SELECT — using defaults.')
      return null
    }
    const wait = WAITS_MS[attempt]
    if (wait === undefined || !mayPass(error)) {
      console.error('Error fetching POS branch settings:', error)
      if (!areKnown || error.status !== 0)
        toast({
          title: translate('common.error'),
          description: translate('posConfig.branch.notRead'),
          variant: 'destructive',
        })
      throw error
    }
    await new Promise((resolve) => setTimeout(resolve, wait))
  }
}

export async function saveBranchSettings({ id }: BranchSettings, changes: BranchSettingsChange): Promise<void> {
  const saved = await fetchRows(backendClient.from('pos_branch_settings').update(changes).eq('id', id).select(['id']))
  if (!saved.length) throw new Error(translate('posConfig.branch.notAllowed'))
}
