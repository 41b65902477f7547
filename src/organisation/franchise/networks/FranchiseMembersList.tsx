/*
 * Lists the members of one network with their status, and lets those who may edit suspend an
 * active member or resume a suspended one. The status decides both the badge and the button, so
 * after a change the row follows from the list that is read again.
 */
import { Ban, Play } from 'lucide-react'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Badge, IconButton, Loaded, Row, Rows } from '@/core/ui'
import { type FranchiseStatus, useFranchiseMembers } from '../useFranchise'
import { useUpdateFranchiseMemberStatus } from '../useFranchiseChanges'

/**
 * Undefined leaves the badge without a tone of its own, so active and revoked differ only by their
 * text. A status added to FranchiseStatus needs an entry here, or the lookup below no longer
 * passes strict type checking.
 */
const tones = { pending: 'wait', active: undefined, suspended: 'wrong', revoked: undefined } as const

/**
 * The text key is built from the status, so each status also needs its own text under
 * franchise.statuses.
 */
export function MembershipStatusBadge({ status }: { status: FranchiseStatus }) {
  const { t } = useLanguage()
  return <Badge tone={tones[status]}>{t(`franchise.statuses.${status}`)}</Badge>
}

/** The organisations in a network, and whether they take part at present. */
export function FranchiseMembersList({ networkId }: { networkId: string }) {
  const { t } = useLanguage()
  const members = useFranchiseMembers(networkId)
  // Shared by all rows, so one change in progress disables the buttons of the whole list.
  const { mutate, isPending } = useUpdateFranchiseMemberStatus()
  // Asked once for the list rather than with a gate in each row, because it is combined with the
  // status. Pending and revoked members get no button even with this permission: from here a
  // status only moves between active and suspended.
  const mayEdit = usePermissions().hasModulePermission('franchise', 'edit')
  return (
    <Loaded from={members}>
      {(found) =>
        found.length === 0 ? (
          <p className="k-soft">{t('franchise.noMembers')}</p>
        ) : (
          <Rows aria-label={t('franchise.members')}>
            {found.map(({ id, status, organization_name: name, organization_id }) => (
              <Row
                key={id}
                title={name}
                note={`ID: ${organization_id}`}
                value={<MembershipStatusBadge status={status} />}
              >
                {mayEdit && status === 'active' && (
                  <IconButton
                    icon={Ban}
                    label={t('franchise.suspend', { name })}
                    disabled={isPending}
                    onClick={() => mutate({ membershipId: id, newStatus: 'suspended' })}
                  />
                )}
                {mayEdit && status === 'suspended' && (
                  <IconButton
                    icon={Play}
                    label={t('franchise.resume', { name })}
                    disabled={isPending}
                    onClick={() => mutate({ membershipId: id, newStatus: 'active' })}
                  />
                )}
              </Row>
            ))}
          </Rows>
        )
      }
    </Loaded>
  )
}
