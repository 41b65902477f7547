/*
 * Keeps what the member list is asking for and fetches the matching page. Each change of the
 * question gives a new query key and so a new call, while the previous rows stay on screen until
 * the answer comes.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { fetchRows } from '@/core/queries'

export const MEMBERS_PAGE_SIZE = 50

export type Member = Procedures['loyalty_get_members']['rows']['row']

export type MemberOrder = 'name' | 'visits' | 'points' | 'joined'

/** One page of the members, found and sorted by the backend: there may be a hundred thousand. */
export function useMembers(programId: string) {
  const [asked, setAsked] = useState({ search: '', sort: 'joined' as MemberOrder, down: true, page: 1 })
  const { search, sort, down, page } = asked
  const found = useQuery({
    queryKey: ['loyalty-memberships', programId, search.trim(), sort, down, page],
    // Page 3 skips (3 - 1) * 50 = 100 members. A search of spaces only is sent as null, the same
    // as no search.
    queryFn: (): Promise<Member[]> =>
      fetchRows(
        backendClient.call('loyalty_get_members', {
          p_program_id: programId,
          p_search: search.trim() || null,
          p_sort: sort,
          p_is_descending: down,
          p_limit: MEMBERS_PAGE_SIZE,
          p_offset: (page - 1) * MEMBERS_PAGE_SIZE,
        }),
      ),
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })
  // The page goes back to 1 before the changes are laid over it: a new search or order starts at
  // the beginning, while change({ page: 3 }) still wins.
  const change = (changes: Partial<typeof asked>) => setAsked((now) => ({ ...now, page: 1, ...changes }))
  return { found, asked, change }
}
