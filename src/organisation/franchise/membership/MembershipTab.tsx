/*
 * Shows the organisation its place in networks owned by others. One list of memberships comes in
 * as a query and is split by status: pending ones become invitations with accept and reject
 * buttons, active ones become cards. Both answers go through the same mutation, which renews the
 * list of invitations, so that an accepted one can move from the first section to the second.
 */
import { useOrganization } from '@/core/organisation'
import { PermissionGate } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, Loaded, type QueryLike, Row, Rows, Section } from '@/core/ui'
import type { FranchiseMembership } from '../useFranchise'
import { useRespondToFranchiseInvitation } from '../useFranchiseChanges'
import { FranchiseMembershipCard } from './FranchiseMembershipCard'

/**
 * The permission gate wraps only the two buttons, so the invitations themselves stay readable
 * without the right to edit.
 */
function Invitations({ invitations }: { invitations: FranchiseMembership[] }) {
  const { t } = useLanguage()
  // One mutation serves the whole list. While one answer is on its way the buttons of every
  // invitation are disabled, so a second answer cannot be sent before the first has finished.
  const { mutate, isPending } = useRespondToFranchiseInvitation()
  return (
    <Section title={t('franchise.invitations')}>
      <Rows large>
        {invitations.map(({ id, network_name, owner_org_name }) => (
          <Row key={id} title={network_name} note={t('franchise.from', { name: owner_org_name })}>
            <PermissionGate module="franchise" action="edit">
              <Button variant="primary" disabled={isPending} onClick={() => mutate({ membershipId: id, accept: true })}>
                {t('franchise.accept')}
              </Button>
              <Button disabled={isPending} onClick={() => mutate({ membershipId: id, accept: false })}>
                {t('franchise.reject')}
              </Button>
            </PermissionGate>
          </Row>
        ))}
      </Rows>
    </Section>
  )
}

/** Networks of others: invitations to answer, and what the organisation shows in each that it belongs to. */
export function MembershipTab({ memberships }: { memberships: QueryLike<FranchiseMembership[]> }) {
  const { t } = useLanguage()
  // Read apart from the memberships and shown outside Loaded, so the ID can be copied even while
  // that list is loading or has failed. The owner of a network needs it to send an invitation.
  const organizationId = useOrganization().currentOrganization?.id
  return (
    <>
      <Loaded from={memberships}>
        {(found) => {
          // Only pending and active memberships are shown; a suspended or revoked one passes
          // neither filter. Without pending ones the invitations section is left out entirely,
          // while the active section stays and says that it is empty.
          const invitations = found.filter(({ status }) => status === 'pending')
          const active = found.filter(({ status }) => status === 'active')
          return (
            <>
              {invitations.length > 0 && <Invitations invitations={invitations} />}
              <Section title={t('franchise.activeMemberships')}>
                {active.length === 0 && <p className="k-soft">{t('franchise.noMemberships')}</p>}
                {active.map((membership) => (
                  <FranchiseMembershipCard key={membership.id} membership={membership} />
                ))}
              </Section>
            </>
          )
        }}
      </Loaded>
      {organizationId && (
        <p className="k-soft mt-10">
          {t('franchise.yourId')} <code className="inline-block break-all select-all">{organizationId}</code>
        </p>
      )}
    </>
  )
}
