/*
 * Reads one campaign and the sizes of the audiences for the form, and saves what it hands back.
 * Saving turns entries into columns, adds the wanted status, then updates or inserts depending on
 * whether the row is stored.
 */
import { useQuery } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData, newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { CAMPAIGNS } from '../../shared/paths'
import { useSaving } from '../../shared/useSaving'
import { type audiences, type CampaignEntries, columnsOf } from './campaignForm'

/**
 * Adds the answer of this call to the client's own types, keyed by the same names as the form's
 * choices, so a new audience must be counted as well.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    loyalty_count_audiences: Record<(typeof audiences)[number], number>
  }
}

/**
 * With gcTime 0 the row is dropped once the form is left, so opening it again starts from a new
 * read and not from old entries.
 */
export const useCampaign = (id: string) =>
  useQuery({ queryKey: ['loyalty-campaign', id], queryFn: () => newestRow('loyalty_campaigns', id), gcTime: 0 })

/** How many customers each audience has now. */
export const useAudiences = (programId: string) =>
  useQuery({
    queryKey: ['loyalty-audiences', programId],
    queryFn: () => fetchData(backendClient.call('loyalty_count_audiences', { p_program_id: programId })),
  })

export type Kept = 'draft' | 'scheduled'

/** Saves the campaign, a new one under this id, and leads back to the others. */
export function useSavingCampaign(programId: string, id: string, isStored: boolean) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const save = useSaving('loyalty-campaigns')
  return (entries: CampaignEntries, status: Kept) => {
    // The status goes along with every save, so keeping a scheduled campaign as a draft also takes
    // its plan out of force.
    const columns = { ...columnsOf(entries), status }
    const table = backendClient.from('loyalty_campaigns')
    // A function, so that the update is built only when it is called; for a new campaign it is
    // merely handed to addOnce.
    const change = () => table.update(columns).eq('id', id)
    // Only the insert carries the id and the program; an update leaves both as they are.
    const row = { ...columns, id, program_id: programId }
    return save(
      isStored ? fetchData(change()) : addOnce(table.insert(row), change, row),
      t(isStored ? 'loyalty.campaigns.changed' : 'loyalty.campaigns.created'),
      () => navigate(CAMPAIGNS),
    )
  }
}
