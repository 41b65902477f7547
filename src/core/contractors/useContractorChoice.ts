import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { nipIn } from '@/core/nip'
import { fetchData, fetchRows } from '@/core/queries'
import { useSettled } from '@/core/useSettled'

export interface PickedContractor {
  id: string
  company_name: string
  nip: string | null
}

const [PAUSE_MS, FEWEST_LETTERS] = [300, 2]

/** What the picker reads is read anew each time it opens. */
const unkept = { staleTime: 0, gcTime: 0 }

export const contractorsOf = (organizationId: string) =>
  backendClient.from('contractor_names').select(['id', 'company_name', 'nip']).eq('organization_id', organizationId)

/** The contractor that the closed picker names. Whoever has just picked one has him already. */
export function useShownContractor(organizationId: string, id: string) {
  const [shown, show] = useState<PickedContractor | null>(null)
  const { data } = useQuery({
    queryKey: ['contractor-choice', organizationId, id],
    queryFn: () => fetchData(contractorsOf(organizationId).eq('id', id).maybeSingle()),
    enabled: organizationId !== '' && id !== '' && shown?.id !== id,
    ...unkept,
  })
  if (data?.id === id && shown?.id !== id) show(data)
  if (shown && !id) show(null)
  return { shown, show }
}

/** Contractors by words of their name or by their NIP, however these are written. */
export const findContractors = (organizationId: string, text: string): Promise<PickedContractor[]> =>
  fetchRows(
    backendClient.call('find_contractors', {
      p_organization_id: organizationId,
      p_search_query: nipIn(text) ?? text,
    }),
  )

/** What is found, once typing pauses. */
export function useContractorSearch(organizationId: string, text: string) {
  const settled = useSettled(text, PAUSE_MS)
  const isLongEnough = text.length >= FEWEST_LETTERS
  const search = useQuery({
    queryKey: ['contractor-search', organizationId, settled],
    queryFn: () => findContractors(organizationId, settled),
    enabled: organizationId !== '' && isLongEnough && settled.length >= FEWEST_LETTERS,
    ...unkept,
  })
  return {
    isLongEnough,
    isSearching: isLongEnough && (settled !== text || search.isFetching),
    hasFailed: search.isError,
    found: isLongEnough ? (search.data ?? []) : [],
  }
}

/** Whom to ask for a contractor that is missing. */
export function usePeopleWhoAdd(organizationId: string): string {
  const { data = [] } = useQuery({
    queryKey: ['people-who-add-contractors', organizationId],
    queryFn: () =>
      fetchRows(backendClient.call('get_people_who_add_contractors', { p_organization_id: organizationId })),
    enabled: organizationId !== '',
  })
  return data.flatMap(({ full_name }) => full_name || []).join(', ')
}
