/*
 * Shows the switch for orders between the company's own branches, and below it the partners and
 * the companies it has invited. Both come from one partner list, in which the internal partnership
 * is an entry like the others, so switching it off is the same end mutation as parting from a
 * company. Ending a listed partner is left to administrators and asks for confirmation first.
 */
import { CircleX } from 'lucide-react'
import { shortDay, toPolishDay } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { ActionMenu, confirm, DropdownMenuItem, Loaded, Row, Rows, Rule, Rules, Section } from '@/core/ui'
import { partnerPage } from '../../shared/pages'
import { type Partner, usePartners } from '../../shared/usePartners'
import { usePartnershipChanges } from './usePartnerships'

/** The companies that this one trades with or has asked, and whether its own branches order from each other. */
export function OwnPartners() {
  const { t } = useLanguage()
  const { isAdministrator } = useOrganization()
  const partners = usePartners()
  const { openInternal, end } = usePartnershipChanges()
  return (
    <Loaded from={partners}>
      {(all) => {
        const internal = all.find(({ isInternal }) => isInternal)
        const isInternalOn = internal?.isAccepted ?? false
        // Companies that invite this one are left out, since Invitations shows them for an answer.
        const others = all.filter(({ isInternal, invitesUs }) => !isInternal && !invitesUs)
        // Any reader may switch internal orders on while no entry exists; once there is one, only
        // an administrator may change it. The switch acts on the stored state, not on the value it
        // is given. mutateAsync rejects on failure, and the empty catch keeps that from becoming
        // an unhandled rejection.
        return (
          <>
            <Rules>
              <Rule
                title={t('b2b.internalOrders')}
                note={t(isInternalOn ? 'b2b.internalActive' : 'b2b.internalOffer')}
                value={isInternalOn}
                disabled={Boolean(internal) && !isAdministrator}
                onValueChange={() =>
                  (isInternalOn ? end.mutateAsync(internal!) : openInternal.mutateAsync(internal)).catch(() => {})
                }
              />
            </Rules>
            {others.length > 0 && (
              <Section title={t('b2b.partners')}>
                <Rows>
                  {others.map((partner) => (
                    <PartnerRow
                      key={partner.partnershipId}
                      partner={partner}
                      onEnd={isAdministrator ? () => end.mutate(partner) : undefined}
                    />
                  ))}
                </Rows>
              </Section>
            )}
          </>
        )
      }}
    </Loaded>
  )
}

/**
 * Without onEnd the row has no menu. An accepted partner links to its page, while one still
 * invited shows the day of the invitation and leads nowhere.
 */
function PartnerRow({ partner, onEnd }: { partner: Partner; onEnd?: () => void }) {
  const { t } = useLanguage()
  const { name, isAccepted, since, organizationId } = partner
  const page = partnerPage(organizationId)
  // The same action ends a partnership or withdraws an invitation; only the words differ, and the
  // warning about consequences appears just for an accepted partner. Nothing happens unless the
  // reader confirms.
  const ask = async () => {
    const isMeant = await confirm({
      title: t(isAccepted ? 'b2b.endQuestion' : 'b2b.withdrawQuestion', { name }),
      text: isAccepted && t('b2b.endConsequence'),
      action: t(isAccepted ? 'b2b.endPartnership' : 'b2b.withdrawInvitation'),
    })
    if (isMeant) onEnd?.()
  }
  return (
    <Row
      title={name}
      note={isAccepted ? undefined : t('b2b.invitedOn', { day: shortDay(toPolishDay(since)) })}
      to={isAccepted ? page : undefined}
    >
      {onEnd && (
        <ActionMenu label={t('b2b.actionsFor', { name })}>
          <DropdownMenuItem icon={CircleX} danger onClick={ask}>
            {t(isAccepted ? 'b2b.endPartnership' : 'b2b.withdrawInvitation')}
          </DropdownMenuItem>
        </ActionMenu>
      )}
    </Row>
  )
}
