/*
 * Finds companies to trade with and changes the partnerships of the current organization. A
 * company found by the search goes into invite, which inserts a pending row; accept and end then
 * work on that row by its partnershipId. After a change the lists that depend on partnerships are
 * renewed, the user gets a message, and for an invitation or a canceled order the other company is
 * told through notifyB2BEvent.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { notifyB2BEvent } from '../../shared/notifyB2BEvent'
import type { Partner } from '../../shared/usePartners'

export interface FoundCompany {
  org_id: string
  org_name: string
  org_city: string | null
}

/** Companies to invite, by a part of their name or their NIP. */
export function useCompanySearch(text: string) {
  // Undefined until an organization is chosen; the enabled flag holds the query back until then,
  // which is what makes the non-null assertion below hold.
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['b2b-company-search', organizationId, text],
    queryFn: async (): Promise<FoundCompany[]> => {
      const found = await fetchRows(
        backendClient.call('search_organizations_for_partnership', {
          p_search_text: text,
          p_requesting_org_id: organizationId!,
        }),
      )
      // The own organization can match the search too, but nobody can invite himself; orders
      // between own branches go through openInternal.
      return found.filter(({ org_id }) => org_id !== organizationId)
    },
    enabled: Boolean(organizationId) && text.length > 1,
    staleTime: 30_000,
  })
}

/**
 * A unique constraint of PostgreSQL reports 'duplicate key value…', so this word means that the
 * pair of companies has a row already. An error without a message counts as unknown.
 */
const isKnown = ({ message = '' }: { message?: string }) => message.includes('duplicate')

export function usePartnershipChanges() {
  const { t } = useLanguage()
  const organization = useOrganization().currentOrganization
  const said = (error: unknown) => failureText(error) || t('b2b.searchError')
  // First parts of query keys, which match every key that begins with them: 'b2b-orders-page' also
  // reaches the key of useNewestOrders, which continues with the organization.
  const lists = [['organization-partnerships'], ['b2b-orders-page'], ['b2b-auto-receipt-warnings']]
  // Own id as the target makes the partnership internal; it starts as accepted, since there is
  // nobody else to answer.
  const add = (target: string, status: 'pending' | 'accepted') =>
    fetchData(
      backendClient
        .from('organization_partnerships')
        .insert({ requester_org_id: organization!.id, target_org_id: target, status }),
    )
  const accept = ({ partnershipId }: Partner) =>
    fetchData(backendClient.from('organization_partnerships').update({ status: 'accepted' }).eq('id', partnershipId))
  return {
    invite: useChange(({ org_id }: FoundCompany) => add(org_id, 'pending'), {
      renews: lists,
      done: (_, { org_id: targetOrgId }) => {
        notify.success(t('b2b.invitationSent'))
        notifyB2BEvent({ eventType: 'partnership_invitation', targetOrgId, senderOrgName: organization!.name })
      },
      failed: (error) => (isKnown(error) ? t('b2b.invitationAlreadySent') : said(error)),
    }),
    /** `former` is from when they were on before. */
    openInternal: useChange((former?: Partner) => (former ? accept(former) : add(organization!.id, 'accepted')), {
      renews: lists,
      done: t('b2b.internalOn'),
      failed: (error) => (isKnown(error) ? t('b2b.internalAlreadyOn') : said(error)),
    }),
    accept: useChange(accept, {
      renews: lists,
      done: (_, { name }) => notify.success(t('b2b.partnerAccepted', { name })),
      failed: said,
    }),
    /** Declines or withdraws an invitation, or ends what was agreed. */
    end: useChange(
      ({ partnershipId }: Partner) =>
        fetchRows(backendClient.call('end_partnership', { p_partnership_id: partnershipId })),
      {
        renews: lists,
        // The call returns the orders that were canceled along with the partnership. The other
        // side of each is told: where we are the seller the buyer gets the event, otherwise the
        // seller.
        done: (calledOff, partner) => {
          notify.success(t(endedText(partner), { name: partner.name }))
          for (const { order_id, order_number, seller_org_id, buyer_org_id } of calledOff)
            notifyB2BEvent({
              eventType: 'order_cancelled',
              targetOrgId: seller_org_id === organization!.id ? buyer_org_id : seller_org_id,
              senderOrgName: organization!.name,
              orderId: order_id,
              orderNumber: order_number,
            })
        },
        failed: said,
      },
    ),
  }
}

/**
 * The order of the tests matters: an internal partnership can be accepted as well, and must still
 * read as switched off. A partner who is neither internal nor accepted is an open invitation,
 * declined if it came to us and withdrawn if we sent it.
 */
const endedText = ({ isAccepted, invitesUs, isInternal }: Partner) =>
  isInternal
    ? 'b2b.internalOff'
    : isAccepted
      ? 'b2b.partnershipEnded'
      : invitesUs
        ? 'b2b.invitationDeclined'
        : 'b2b.invitationWithdrawn'
