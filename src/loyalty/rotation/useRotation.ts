/*
 * Reads and writes what the daily rotation needs: one configuration row for each programme, the
 * pool flag on each deal, and the draw for a day. The draw is made by the database function
 * loyalty_get_rotation_deals; here it is only asked for.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { getPolishToday } from '@/core/dates'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import type { Deal } from '../deals/useLoyaltyDeals'
import { useLoyaltyChange } from '../shared/useLoyaltyChange'

export type RotationConfig = Row<'loyalty_deal_rotation_config'>

/**
 * Stands apart from the hook so that the form can also read the row directly, past the query
 * cache. No row gives null instead of an error.
 */
export const readRotationConfig = (programId: string) =>
  fetchData(backendClient.from('loyalty_deal_rotation_config').select().eq('program_id', programId).maybeSingle())

/** Null before it was first saved. */
export const useDealRotationConfig = (programId: string) =>
  useQuery({ queryKey: ['loyalty-rotation-config', programId], queryFn: () => readRotationConfig(programId) })

/**
 * The conflict on program_id turns a second save into an update, so one call serves both the first
 * save and later ones.
 */
export const saveRotationConfig = (config: RotationConfig) =>
  fetchData(backendClient.from('loyalty_deal_rotation_config').upsert(config, { onConflict: ['program_id'] }))

export function useToggleRotationPool() {
  const { t } = useLanguage()
  // A changed tick touches both the deals and today's draw, so both keys are named. The message
  // follows the new state: true says added, false says removed.
  return useLoyaltyChange(
    ({ id, is_rotation_pool }: Pick<Deal, 'id' | 'is_rotation_pool'>) =>
      fetchData(backendClient.from('loyalty_deals').update({ is_rotation_pool }).eq('id', id)),
    ['loyalty-deals', 'loyalty-rotation-preview'],
    ({ is_rotation_pool }) => t(is_rotation_pool ? 'loyalty.rotation.added' : 'loyalty.rotation.removed'),
  )
}

/** What guests see today, by the day in Poland. */
export function useDealRotationPreview(programId: string) {
  // The same day goes into the key and into the call, so yesterday's draw is not taken from the
  // cache for today's.
  const today = getPolishToday()
  return useQuery({
    queryKey: ['loyalty-rotation-preview', programId, today],
    queryFn: () =>
      fetchRows(backendClient.call('loyalty_get_rotation_deals', { p_program_id: programId, p_date: today })),
    staleTime: 60_000,
  })
}
