/*
 * Offers to reset or delete one checklist, as far as its day, its status and the user's permission
 * allow. Both rules are worked out first, and without either action no menu is drawn.
 */
import { RotateCcw, Trash2 } from 'lucide-react'
import { getPolishToday } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ActionMenu, DropdownMenuItem } from '@/core/ui'
import type { ChecklistInstance } from './records/useChecklists'
import { useListActions } from './records/useListActions'

/** Finished lists and those of earlier days are records: only who may delete takes what is done there away. */
export function ListMenu({ list, name }: { list: ChecklistInstance; name: string }) {
  const { t } = useLanguage()
  const { canDelete } = useModulePermissions('tasks')
  const { reset, remove } = useListActions()
  const isFinished = list.status === 'completed'
  const isEarlier = list.scheduled_date < getPolishToday()
  // A list of today or later can be reset by anyone, even when finished. An earlier one needs the
  // right to delete and must be unfinished.
  const canReset = !isEarlier || (canDelete && !isFinished)
  // Without that right, a finished list stays, and so does an earlier one with any recorded item;
  // an earlier list that nobody touched can go.
  const canRemove = canDelete || !(isFinished || (isEarlier && list.completed_items.length > 0))
  if (!canReset && !canRemove) return null
  return (
    <ActionMenu label={t('checklists.actionsOf', { name })}>
      {canReset && (
        <DropdownMenuItem icon={RotateCcw} onClick={() => reset(list.id)}>
          {t(isFinished ? 'checklists.again' : 'checklists.reset')}
        </DropdownMenuItem>
      )}
      {canRemove && (
        <DropdownMenuItem icon={Trash2} danger onClick={() => remove(list.id)}>
          {t('checklists.delete')}
        </DropdownMenuItem>
      )}
    </ActionMenu>
  )
}
