/*
 * Builds the menu of a listed event, with changing the status, editing and deleting. The first two
 * need the edit right on 'tasks' and the last the delete right, checked apart, so someone may see
 * only one of the groups. Status and deletion go through shared hooks, while editing leads to the
 * form's page.
 */
import { Pencil, Tag, Trash2 } from 'lucide-react'
import { useNavigate } from 'react-router'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  DropdownMenuItem,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
} from '@/core/ui'
import { eventPath } from '../paths'
import { EVENT_STATUSES } from '../records/event'
import { useDeleteEvent } from '../records/useDeleteEvent'
import { useEventMutations } from '../records/useEventMutations'
import type { ListedEvent } from '../records/useEvents'

/** What one may do with a listed event; nothing for who may only look. */
export function EventMenu({ event }: { event: ListedEvent }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { hasModulePermission } = usePermissions()
  const { updateEventStatus } = useEventMutations()
  // Its answer is not used here: the list stays on screen whether or not the event was deleted, so
  // there is nowhere to go afterwards.
  const remove = useDeleteEvent()
  const mayEdit = hasModulePermission('tasks', 'edit')
  const mayDelete = hasModulePermission('tasks', 'delete')
  // Stands after the hooks, since React needs the same hooks to run on each render, whatever the
  // rights.
  if (!mayEdit && !mayDelete) return null
  // The status the event already has is disabled in the submenu, so choosing one is a real change.
  return (
    <ActionMenu label={`${t('common.actions')}: ${event.event_name}`}>
      {mayEdit && (
        <>
          <DropdownMenuSub>
            <DropdownMenuSubTrigger icon={Tag}>{t('events.changeStatus')}</DropdownMenuSubTrigger>
            <DropdownMenuSubContent>
              {EVENT_STATUSES.map((status) => (
                <DropdownMenuItem
                  key={status}
                  disabled={status === event.status}
                  onClick={() => void updateEventStatus(event.id, status)}
                >
                  {t(`events.statuses.${status}`)}
                </DropdownMenuItem>
              ))}
            </DropdownMenuSubContent>
          </DropdownMenuSub>
          <DropdownMenuItem icon={Pencil} onClick={() => navigate(`${eventPath(event.id)}/edit`)}>
            {t('events.edit')}
          </DropdownMenuItem>
        </>
      )}
      {mayDelete && (
        <DropdownMenuItem icon={Trash2} danger onClick={() => void remove(event.id)}>
          {t('events.delete')}
        </DropdownMenuItem>
      )}
    </ActionMenu>
  )
}
