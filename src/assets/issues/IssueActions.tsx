/*
 * Renders the tools of one row: the count of notes, a button for the next step and a menu. The
 * steps come from stepsFrom by the current status, and the first of them is the one that gets the
 * button. Changes of status and deletion both go through write, which tells the result and then
 * renews the list, while editing and notes are left to the caller.
 */
import { MessageSquare, Pencil, Trash } from 'lucide-react'
import { useModulePermissions } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { ActionMenu, Button, confirm, DropdownMenuItem, DropdownMenuSeparator, notify } from '@/core/ui'
import { pause } from '@/core/waiting'
import { notesOf } from '../notes/notes'
import { type FacilityIssue, isOpen, type Status, stepsFrom } from './issue'
import { changeIssue, deleteIssue, useRenewIssues } from './useFacilityIssues'

/** The step after the next, or another row, comes under the finger only after a double press. */
const SECOND_PRESS_MS = 400

/** The next step of an open problem, and behind "…" all else. */
export function IssueActions({
  issue,
  mayChange,
  onEdit,
  onNotes,
}: {
  issue: FacilityIssue
  mayChange: boolean
  onEdit: () => void
  onNotes: () => void
}) {
  const { t } = useLanguage()
  const { canDelete } = useModulePermissions('equipment')
  const renew = useRenewIssues()
  // Without the right to change, the list is empty and next is undefined, so the button, the
  // separator and the entries for steps all stay away.
  const steps = mayChange ? stepsFrom[issue.status] : []
  // On an issue that is no longer open, this step is offered in the menu only.
  const [next] = steps
  const notes = notesOf(issue.notes_history).length

  const write = async (writing: Promise<unknown>, done: TextKey) => {
    try {
      await writing
      notify.success(t(done))
    } catch (error) {
      notify.error(`${t('facilityIssues.errorSaving')}: ${failureText(error)}`)
    }
    // Runs after a failure too, so that the row shows what is really stored.
    await renew()
  }
  // The pause follows a successful change and holds back both the notice and the renewal. Until
  // then the row keeps its old status and button, so a second press within these 400 ms asks for
  // the same status again and not for the one after it. A failed change skips the pause and is
  // reported at once.
  const move = (status: Status) =>
    write(
      changeIssue(issue.issue_id, { status }).then(() => pause(SECOND_PRESS_MS)),
      'facilityIssues.statusChanged',
    )
  const remove = async () => {
    const question = {
      title: t('facilityIssues.deleteConfirmTitle'),
      text: `${issue.title}. ${t('facilityIssues.deleteConfirmDescription')}`,
      action: t('facilityIssues.delete'),
    }
    // A declined question ends here, with nothing written and nothing renewed.
    if (await confirm(question)) await write(deleteIssue(issue.issue_id), 'facilityIssues.issueDeleted')
  }
  return (
    <div className="flex items-center justify-end">
      {notes > 0 && (
        <Button
          variant="plain"
          className="px-2 text-soft"
          icon={MessageSquare}
          title={`${t('facilityIssues.notes')} (${notes})`}
          onClick={onNotes}
        >
          {notes}
        </Button>
      )}
      {next && isOpen(issue.status) && (
        <Button variant="plain" className="px-2 text-herb max-lg:hidden" onClick={() => move(next[0])}>
          {t(next[1])}
        </Button>
      )}
      <ActionMenu>
        {mayChange && (
          <DropdownMenuItem icon={Pencil} onClick={onEdit}>
            {t('common.edit')}
          </DropdownMenuItem>
        )}
        <DropdownMenuItem icon={MessageSquare} onClick={onNotes}>
          {t('facilityIssues.notes')}
        </DropdownMenuItem>
        {next && <DropdownMenuSeparator />}
        {steps.map(([status, words]) => (
          <DropdownMenuItem key={status} onClick={() => void move(status)}>
            {t(words)}
          </DropdownMenuItem>
        ))}
        {canDelete && (
          <>
            <DropdownMenuSeparator />
            <DropdownMenuItem icon={Trash} danger onClick={() => void remove()}>
              {t('common.delete')}
            </DropdownMenuItem>
          </>
        )}
      </ActionMenu>
    </div>
  )
}
