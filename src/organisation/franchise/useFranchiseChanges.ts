/*
 * Holds every change to networks, memberships and sharing, all built on one helper. A change calls
 * a backend procedure, names the query keys to renew, and gives the texts for success and failure.
 * Components only call mutate or mutateAsync and need no messages of their own. The keys must
 * begin like those in useFranchise, or the lists on screen stay as they were.
 */
import type { QueryKey } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Answer } from '@/core/client/connection'
import { useOrganization } from '@/core/organisation'
import { fetchData } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useChange } from '@/core/queries/useChange'
import { SALES_SUMMARY } from './useFranchise'

/** A procedure that is told in two words how it went; the backend's own words follow a failure. */
function useFranchiseChange<Input>(
  call: (input: Input) => PromiseLike<Answer<unknown>>,
  renews: QueryKey[],
  done: TextKey | ((input: Input) => TextKey),
  failed: TextKey = 'franchise.failed',
) {
  const { t } = useLanguage()
  // The backend answers with an object that may hold an error; fetchData stands between it and the
  // mutation, so that callers deal with one promise that is fulfilled or rejected.
  return useChange((input: Input) => fetchData(call(input)), {
    renews,
    // The text may depend on the input, as with accept and reject, so a function is called with
    // what was sent. A plain key is used as it is.
    done: (_, input) => notify.success(t(typeof done === 'string' ? done : done(input))),
    // A missing message becomes an empty text, so the word undefined is not shown to the user.
    failed: ({ message }) => `${t(failed)}: ${message ?? ''}`,
  })
}

export function useCreateFranchiseNetwork() {
  const organizationId = useOrganization().currentOrganization?.id
  return useFranchiseChange(
    async ({ name, description }: { name: string; description: string | null }) => {
      // Inside an async function this throw becomes a rejected promise, which takes the same way
      // as a failure of the backend. The check also narrows the ID to a string for the call below.
      if (!organizationId) throw new Error('No organization')
      return backendClient.call('create_franchise_network', {
        p_org_id: organizationId,
        p_name: name,
        p_description: description,
      })
    },
    [['franchise-networks']],
    'franchise.created',
    'franchise.creatingFailed',
  )
}

/**
 * The key has no organisation ID: under React Query's partial matching it covers the list of
 * whichever organisation is current.
 */
export const useDeleteFranchiseNetwork = () =>
  useFranchiseChange(
    (networkId: string) => backendClient.call('delete_franchise_network', { p_network_id: networkId }),
    [['franchise-networks']],
    'franchise.deleted',
    'franchise.deletingFailed',
  )

/**
 * Only the members of this network can have changed, so the key includes its ID and other networks
 * are not read again.
 */
export const useInviteToFranchiseNetwork = (networkId: string) =>
  useFranchiseChange(
    (targetOrgId: string) =>
      backendClient.call('invite_to_franchise_network', { p_network_id: networkId, p_target_org_id: targetOrgId }),
    [['franchise-members', networkId]],
    'franchise.invited',
    'franchise.invitingFailed',
  )

/**
 * The type admits just the two states that the owner switches between. Sales are renewed as well,
 * since who takes part affects what the network's summary holds. Neither key names a network,
 * because only the membership ID is known here.
 */
export const useUpdateFranchiseMemberStatus = () =>
  useFranchiseChange(
    ({ membershipId, newStatus }: { membershipId: string; newStatus: 'suspended' | 'active' }) =>
      backendClient.call('update_franchise_member_status', {
        p_membership_id: membershipId,
        p_new_status: newStatus,
      }),
    [['franchise-members'], ['franchise-sales-summary']],
    'franchise.statusChanged',
  )

/**
 * Accepting and rejecting are one procedure with a flag; the same flag picks the message. The
 * members are renewed too, as the answer changes the status shown there.
 */
export const useRespondToFranchiseInvitation = () =>
  useFranchiseChange(
    ({ membershipId, accept }: { membershipId: string; accept: boolean }) =>
      backendClient.call('respond_to_franchise_invitation', { p_membership_id: membershipId, p_accept: accept }),
    [['franchise-invitations'], ['franchise-members']],
    ({ accept }) => (accept ? 'franchise.accepted' : 'franchise.rejected'),
  )

/**
 * Takes the membership ID, not that of the network. Data shares are renewed along with the
 * memberships because they hang on the membership that is left.
 */
export const useLeaveFranchiseNetwork = () =>
  useFranchiseChange(
    (membershipId: string) => backendClient.call('leave_franchise_network', { p_membership_id: membershipId }),
    [['franchise-invitations'], ['franchise-members'], ['franchise-data-shares']],
    'franchise.left',
  )

/**
 * Sends the wanted state rather than a request to flip it, so repeating the same call asks for the
 * same result. The preview is renewed as well, for every day already read, because its key begins
 * with the same membership ID.
 */
export const useToggleFranchiseDataShare = (membershipId: string) =>
  useFranchiseChange(
    (grant: boolean) =>
      backendClient.call('toggle_franchise_data_share', {
        p_membership_id: membershipId,
        p_data_type: SALES_SUMMARY,
        p_grant: grant,
      }),
    [
      ['franchise-data-shares', membershipId],
      ['franchisee-franchisor-view', membershipId],
    ],
    (grant) => (grant ? 'franchise.sharingOn' : 'franchise.sharingOff'),
  )

/**
 * The list replaces the stored one, so callers must send every branch that is to stay shared; an
 * empty list shares none. The preview is renewed with it, since it shows what the owner sees.
 */
export const useSetFranchiseSharedBranches = (membershipId: string) =>
  useFranchiseChange(
    (branchIds: string[]) =>
      backendClient.call('set_franchise_shared_branches', {
        p_membership_id: membershipId,
        p_branch_ids: branchIds,
      }),
    [
      ['franchise-shared-branches', membershipId],
      ['franchisee-franchisor-view', membershipId],
    ],
    'franchise.branchesChanged',
  )
