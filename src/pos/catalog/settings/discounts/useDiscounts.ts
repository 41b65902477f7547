/*
 * Reads the discounts of a branch and copies them to others; both share the key 'pos-discounts',
 * which has to stay the same in the entries and the query.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { type Entries, useEntryChange } from '../entries/useEntryChanges'

export const discountEntries = { table: 'pos_discounts', list: ['pos-discounts'] } satisfies Entries

export const useDiscounts = (branchId: string) =>
  useQuery({
    queryKey: ['pos-discounts', branchId],
    // Discounts with the same place are ordered by name. An empty branch id sends no query.
    queryFn: () =>
      fetchRows(
        backendClient.from('pos_discounts').select().eq('branch_id', branchId).order('display_order').order('name'),
      ),
    enabled: branchId !== '',
    staleTime: 5 * 60_000,
  })

/**
 * One server call handles all targets, and the message counts branches, not discounts.
 */
export const useCopyDiscounts = (branchId: string) =>
  useEntryChange(
    discountEntries,
    (targets: string[]) =>
      fetchData(backendClient.call('copy_pos_discounts', { p_branch_id: branchId, p_target_branch_ids: targets })),
    { done: (targets) => translate('posConfig.discounts.copiedTo', { count: targets.length }) },
  )
