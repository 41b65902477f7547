import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useSearchParams } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/**
 * What a guests' screen shows stands in its address, so that it comes back after a power cut by itself. Changes take the
 * place of the address before: nobody goes back on a wall.
 */
export function useAddressValues() {
  const [values, setValues] = useSearchParams()
  const change = (changes: Record<string, string | null>) =>
    setValues(
      (now) => {
        const next = new URLSearchParams(now)
        for (const [name, value] of Object.entries(changes))
          if (value === null) next.delete(name)
          else next.set(name, value)
        return next
      },
      { replace: true },
    )
  return [values, change] as const
}

interface Place {
  id: string
  name: string
}
const none: Place[] = []

/** What whoever is signed in may choose from; without a sign-in, nothing. `screen` begins the names of the cached lists. */
export function useDisplayPlaces(screen: string, organizationId: string | null) {
  const { data: organizations = none } = useQuery({
    queryKey: [`${screen}-orgs`],
    queryFn: () => fetchRows(backendClient.call('get_my_display_organizations')),
  })
  const { data: branches = none } = useQuery({
    queryKey: [`${screen}-branches`, organizationId],
    queryFn: () => fetchRows(backendClient.call('get_my_display_branches', { p_organization_id: organizationId })),
    enabled: organizationId !== null,
  })
  return { organizations, branches }
}

/** Whose tills a second screen can follow. */
export function useDisplayEmployees(branchId: string | null): readonly Place[] {
  const { data = none } = useQuery({
    queryKey: ['cfd-employees', branchId],
    queryFn: () => fetchRows(backendClient.call('get_my_display_branch_employees', { p_branch_id: branchId })),
    enabled: branchId !== null,
  })
  return data
}

/** Where there is one to choose from, nobody is asked. */
export function useOnlyChoice(places: readonly Place[], chosen: string | null, choose: (id: string) => void): void {
  const only = places.length === 1 ? places[0]!.id : null
  useEffect(() => {
    if (only && !chosen) choose(only)
  })
}

export const asOptions = (places: readonly Place[]) => places.map(({ id, name }) => ({ value: id, label: name }))
