/*
 * Reads all that the franchise pages show, through one React Query hook for each list. Memberships
 * carry only IDs, so the readers for them add names from further requests before the result is
 * cached. The query keys are a contract with the mutations in useFranchiseChanges, which renew by
 * the same first words: a key renamed here must be renamed there too.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export type FranchiseNetwork = Row<'franchise_networks'>
export type FranchiseStatus = Row<'franchise_memberships'>['status']
export type FranchiseMember = Row<'franchise_memberships'> & { organization_name: string }
export type FranchiseMembership = Row<'franchise_memberships'> & { network_name: string; owner_org_name: string }
/**
 * Derived from what the reader returns, so the row type follows the backend procedure without
 * being written out.
 */
export type SalesRow = Awaited<ReturnType<typeof readSales>>[number]

/** The one thing that a member can share so far. */
export const SALES_SUMMARY = 'pos_sales_summary'
/**
 * Stands in wherever a name is missing, so the types can promise a string.
 */
const NOBODY = '—'

/** Names of the organisations behind networks and memberships; a list does without them when they cannot be read. */
async function readNames(): Promise<Map<string, string>> {
  // Only data is taken and the error is ignored on purpose of display: without data the map is
  // empty, and each lookup falls back to the dash instead of failing the whole list.
  const { data } = await backendClient.call('get_franchise_organizations')
  return new Map((data ?? []).map(({ id, name }) => [id, name]))
}

/**
 * A function, because each reader needs a new query to put its own filter on.
 */
const memberships = () => backendClient.from('franchise_memberships').select()

async function readMemberships(organizationId: string): Promise<FranchiseMembership[]> {
  const rows = await fetchRows(memberships().eq('organization_id', organizationId).order('created_at', 'desc'))
  // Spares two requests, and a filter by an empty list of IDs, when there is nothing to name.
  if (rows.length === 0) return []
  // Several memberships can point to the same network; the Set asks for each one once.
  const ids = [...new Set(rows.map(({ network_id }) => network_id))]
  // The two requests do not depend on each other and run side by side. As with the names, an error
  // while reading the networks is not raised: the memberships are still returned, with dashes.
  const [{ data }, names] = await Promise.all([
    backendClient.from('franchise_networks').select(['id', 'name', 'owner_org_id']).in('id', ids),
    readNames(),
  ])
  const networks = new Map((data ?? []).map((network) => [network.id, network]))
  return rows.map((row) => {
    // A network may be absent from the answer, so everything taken from it below is optional.
    const network = networks.get(row.network_id)
    return {
      ...row,
      network_name: network?.name ?? NOBODY,
      owner_org_name: names.get(network?.owner_org_id ?? '') ?? NOBODY,
    }
  })
}

async function readMembers(networkId: string): Promise<FranchiseMember[]> {
  // The names do not depend on the rows, so both are requested at once. A failure of the rows
  // fails the query, while missing names only leave dashes.
  const [rows, names] = await Promise.all([
    fetchRows(memberships().eq('network_id', networkId).order('created_at', 'desc')),
    readNames(),
  ])
  return rows.map((row) => ({ ...row, organization_name: names.get(row.organization_id) ?? NOBODY }))
}

/**
 * The procedure takes a range; the same day at both ends asks for that one day.
 */
const readSales = (networkId: string, day: string) =>
  fetchRows(
    backendClient.call('get_franchise_sales_summary', {
      p_network_id: networkId,
      p_date_from: day,
      p_date_to: day,
      p_target_org_id: null,
    }),
  )

/** Networks that the organisation owns, the newest first. */
export function useFranchiseNetworks() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['franchise-networks', organizationId],
    // The non-null assertion rests on enabled below, which holds the query back until there is an
    // organisation. The two must be changed together.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('franchise_networks')
          .select()
          .eq('owner_org_id', organizationId!)
          .order('created_at', 'desc'),
      ),
    enabled: Boolean(organizationId),
  })
}

/** Networks of others to which the organisation belongs or is invited. */
export function useFranchiseInvitations() {
  // The organisation is part of the key, so switching to another one does not show the memberships
  // of the former.
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['franchise-invitations', organizationId],
    queryFn: () => readMemberships(organizationId!),
    enabled: Boolean(organizationId),
  })
}

export const useFranchiseMembers = (networkId: string) =>
  useQuery({ queryKey: ['franchise-members', networkId], queryFn: () => readMembers(networkId) })

/** Whether the membership shares its daily sales. */
export const useFranchiseDataShares = (membershipId: string) =>
  useQuery({
    queryKey: ['franchise-data-shares', membershipId],
    // The cache holds all share rows of the membership, revoked ones included; select reduces them
    // to a boolean for the component.
    queryFn: () => fetchRows(backendClient.from('franchise_data_shares').select().eq('membership_id', membershipId)),
    // A share counts only while revoked_at is null. Old revoked rows may stand beside a current
    // one, so one match is enough, and no rows at all means not shared.
    select: (shares) => shares.some((share) => share.data_type === SALES_SUMMARY && share.revoked_at === null),
  })

/**
 * The day stands twice in the key as the start and the end of the range, matching the arguments of
 * the procedure. Renewing by the first word alone reaches every network and day.
 */
export const useFranchiseSalesSummary = (networkId: string, day: string) =>
  useQuery({ queryKey: ['franchise-sales-summary', networkId, day, day], queryFn: () => readSales(networkId, day) })

/** What the network's owner gets to see of this organisation. */
export const useFranchiseeFranchisorView = (membershipId: string, day: string) =>
  useQuery({
    queryKey: ['franchisee-franchisor-view', membershipId, day, day],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_franchisee_franchisor_view', {
          p_membership_id: membershipId,
          p_date_from: day,
          p_date_to: day,
        }),
      ),
  })

/**
 * Cached as plain branch IDs, not rows, which is the same form that useSetFranchiseSharedBranches
 * takes back.
 */
export const useFranchiseSharedBranches = (membershipId: string) =>
  useQuery({
    queryKey: ['franchise-shared-branches', membershipId],
    queryFn: async () =>
      (await fetchRows(backendClient.call('get_franchise_shared_branches', { p_membership_id: membershipId }))).map(
        ({ branch_id }) => branch_id,
      ),
  })

/**
 * Only active branches, by name. An inactive branch gets no checkbox, although its ID may still be
 * among the shared ones.
 */
export const useMembershipBranches = (organizationId: string) =>
  useQuery({
    queryKey: ['membership-branches', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('branches')
          .select(['id', 'name'])
          .eq('organization_id', organizationId)
          .eq('status', 'active')
          .order('name'),
      ),
  })
