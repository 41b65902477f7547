/*
 * Draws the controls for one member and asks before the steps that cannot simply be taken back.
 * The calls, their messages and the busy state belong to the shared `actions` object; only a new
 * password is handed onward, through onPassword.
 */
import { KeyRound, Mail, UserMinus } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Button, confirm, DropdownMenuItem } from '@/core/ui'
import type { CompanyMember, useMemberActions } from './useMembers'

export function MemberActions({
  member,
  actions,
  onPassword,
}: {
  member: CompanyMember
  actions: ReturnType<typeof useMemberActions>
  onPassword: (password: string) => void
}) {
  const { t } = useLanguage()
  // busyWith is shared by the rows: while it holds one member's id, the controls in the other rows
  // are disabled too, but only that member's button shows as busy.
  const { busyWith, activate, mailReset, makePassword, remove } = actions
  const name = member.full_name || member.email || ''
  const makeNew = async () => {
    const isMeant = await confirm({
      title: t('operator.members.newPassword.title', { name }),
      text: t('operator.members.newPassword.text'),
      action: t('operator.members.newPassword.action'),
    })
    // A declined question gives false and a failed request gives null, so the dialog opens only
    // for a password that was really made.
    const password = isMeant && (await makePassword(member))
    if (password) onPassword(password)
  }
  const removeAfterQuestion = async () => {
    const isMeant = await confirm({
      title: t('operator.members.removal.title'),
      text: t('operator.members.removal.text', { name }),
      action: t('operator.members.removal.action'),
    })
    if (isMeant) await remove(member)
  }
  // Activation is offered until the address is confirmed. Both password items need an address, as
  // their requests send it. A super_admin gets no removal item, and mailing a reset goes ahead
  // without a question.
  return (
    <span className="inline-flex items-center justify-end">
      {!member.email_confirmed_at && (
        <Button
          variant="plain"
          title={t('operator.members.activateHint')}
          busy={busyWith === member.user_id}
          disabled={busyWith !== null}
          onClick={() => void activate(member)}
        >
          {t('operator.members.activate')}
        </Button>
      )}
      <ActionMenu label={t('operator.members.actionsFor', { name })} disabled={busyWith !== null}>
        {member.email && (
          <>
            <DropdownMenuItem icon={Mail} onClick={() => void mailReset(member)}>
              {t('operator.members.sendReset')}
            </DropdownMenuItem>
            <DropdownMenuItem icon={KeyRound} onClick={() => void makeNew()}>
              {t('operator.members.newPassword.open')}
            </DropdownMenuItem>
          </>
        )}
        {member.role !== 'super_admin' && (
          <DropdownMenuItem icon={UserMinus} danger onClick={() => void removeAfterQuestion()}>
            {t('operator.members.removal.open')}
          </DropdownMenuItem>
        )}
      </ActionMenu>
    </span>
  )
}
