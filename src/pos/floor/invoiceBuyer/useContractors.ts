/*
 * Reads, searches and creates the contractors that can be put on an invoice, within one
 * organization. Rows from the table pass through one mapping, so a missing NIP reaches the
 * components as an empty string. A picked contractor is written into the same cache entry from
 * which the single lookup reads, which links the search, the register and the display of the
 * choice.
 */
import { keepPreviousData, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { nipIn } from '@/core/nip'
import { failureText, fetchData, fetchRows, isUnreached } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useSettled } from '@/core/useSettled'

export interface PickedContractor {
  id: string
  /** empty when the contractor has none */
  nip: string
  company_name: string
}

/**
 * Milliseconds of rest before a search starts, the shortest text that is searched for, and the
 * most rows asked for. One letter starts no query, two do.
 */
const [PAUSE_MS, FEWEST_LETTERS, MOST_FOUND] = [300, 2, 20]

const columns = ['id', 'company_name', 'nip'] as const
const picked = ({ id, company_name, nip }: { id: string; company_name: string; nip: string | null }) => ({
  id,
  company_name,
  nip: nip ?? '',
})

/**
 * Writer and reader of the remembered contractor both build their key here; if the two differed,
 * the remembered entry would not be found.
 */
const contractorKey = (organizationId: string, id: string | null) => ['pos-contractor', organizationId, id]

/** Shows the contractor that was just picked without asking for him again, also when the network is gone by then. */
export function useRememberContractor(organizationId: string) {
  const queryClient = useQueryClient()
  return (contractor: PickedContractor) =>
    queryClient.setQueryData(contractorKey(organizationId, contractor.id), contractor)
}

export function useContractor(organizationId: string, id: string | null) {
  return useQuery({
    queryKey: contractorKey(organizationId, id),
    // The id is not null in here, because the query stays disabled until both the organization and
    // the id are set.
    queryFn: async () => {
      const row = await fetchData(
        backendClient
          .from('invoice_buyers')
          .select(columns)
          .eq('id', id!)
          .eq('organization_id', organizationId)
          .maybeSingle(),
      )
      // A missing row is passed on as it is, so callers have to expect no contractor for an id.
      return row && picked(row)
    },
    enabled: Boolean(organizationId && id),
  }).data
}

/** Companies whose name or NIP holds the text, once typing pauses. */
export function useContractorSearch(organizationId: string, text: string) {
  const query = useSettled(text.trim(), PAUSE_MS)
  const search = useQuery({
    queryKey: ['pos-contractor-search', organizationId, query],
    queryFn: async () => {
      // Escapes the wildcards of LIKE, so that they are sought as plain characters: "50%" becomes
      // "%50\%%" and "a_b" becomes "%a\_b%". The outer percent signs let the text stand anywhere
      // in the column.
      const pattern = (sought: string) => `%${sought.replace(/[\\%_]/g, String.raw`\$&`)}%`
      // The third condition seeks the NIP that nipIn takes out of the text; without one it merely
      // repeats the second.
      const rows = await fetchRows(
        backendClient
          .from('invoice_buyers')
          .select(columns)
          .eq('organization_id', organizationId)
          .or((row) =>
            row
              .ilike('company_name', pattern(query))
              .ilike('nip', pattern(query))
              .ilike('nip', pattern(nipIn(query) ?? query)),
          )
          .order('company_name')
          .limit(MOST_FOUND),
      )
      return rows.map(picked)
    },
    enabled: Boolean(organizationId) && query.length >= FEWEST_LETTERS,
    placeholderData: keepPreviousData,
  })
  // Measured on the live text, not the settled one. Emptying the field therefore hides the list at
  // once, although keepPreviousData still holds the last rows.
  const isTooShort = text.trim().length < FEWEST_LETTERS
  // The pause before a query counts as searching too: when "piz" has just become "pizza", the old
  // rows must not pass for the final answer. Being offline shows as a paused fetch, and
  // failureReason tells of a failed attempt while retries still run.
  return {
    found: isTooShort ? null : (search.data ?? null),
    isSearching: !isTooShort && (search.isFetching || query !== text.trim()),
    isOutOfReach: !isTooShort && (search.fetchStatus === 'paused' || isUnreached(search.failureReason ?? search.error)),
  }
}

/** Makes a contractor of the company with this NIP, as the public register knows it. Nothing when that fails. */
export function useContractorFromRegister(organizationId: string) {
  const { t } = useLanguage()
  return useMutation({
    // A failure is shown to the user and answered with null instead of being thrown, so a caller
    // that awaits the mutation has to handle null.
    mutationFn: async (nip: string): Promise<PickedContractor | null> => {
      const { data, error } = await backendClient.invoke('add-invoice-buyer', { body: { organizationId, nip } })
      if (error) {
        notify.error(`${t('pos.gusError')}: ${failureText(error) || t('common.unknownError')}`)
        return null
      }
      // A company already on the list is no failure: the notice differs, but its buyer is returned
      // and can be picked like a new one.
      if (data.isNew) notify.success(t('pos.contractorAdded'))
      else notify.info(t('pos.contractorExists'))
      return data.buyer
    },
  })
}
