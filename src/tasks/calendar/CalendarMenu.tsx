/*
 * Offers a menu with an entry for a new calendar and a submenu for each existing one, to edit or
 * delete it. New and edit share a single dialog, and `dialog` holds which calendar it is for.
 * Deleting goes through a question first and then tells the parent.
 */
import { Calendars, Pencil, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  confirm,
  Dot,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  DropdownMenuTrigger,
} from '@/core/ui'
import type { TaskCalendar } from '../records/useTaskCalendars'
import { TaskCalendarDialog } from './TaskCalendarDialog'
import { useTaskCalendarMutations } from './useTaskCalendarMutations'

/** Makes calendars and changes them; one that is switched off can be switched on here. */
export function CalendarMenu({
  calendars,
  defaultBranchId,
  onDeleted,
}: {
  /**
   * Has to include the inactive ones: they are marked as such in the menu, and editing them here
   * is the way to switch them on.
   */
  calendars: readonly TaskCalendar[]
  /**
   * Passed on to the dialog as it is; the menu itself does not filter by it.
   */
  defaultBranchId: string | null
  /**
   * Called after a deletion has succeeded, so that the parent can let go of an id it may still
   * hold.
   */
  onDeleted: (id: string) => void
}) {
  const { t } = useLanguage()
  const { deleteCalendar } = useTaskCalendarMutations()
  // A null calendar means a new one. `open` is kept apart from it, so closing changes only `open`
  // and the calendar stays: the dialog does not turn into the one for a new calendar on its way
  // out.
  const [dialog, setDialog] = useState<{ calendar: TaskCalendar | null; open: boolean }>({
    calendar: null,
    open: false,
  })
  // The order is question, deletion, notice. Saying no ends it before anything is sent, and a
  // falsy answer from `deleteCalendar` leaves the parent untold, so it keeps the calendar that
  // still exists.
  const remove = async (id: string) => {
    const isSure = await confirm({
      title: t('taskCalendars.deleteTitle'),
      text: t('taskCalendars.deleteText'),
      action: t('tasks.delete'),
      keep: t('tasks.cancel'),
    })
    if (isSure && (await deleteCalendar(id))) onDeleted(id)
  }
  // The dialog stands beside the menu, not in its content, so it does not depend on the menu
  // staying open after an entry is clicked.
  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger>
          <Button variant="plain" icon={Calendars} title={t('tasks.calendars')}>
            <span className="lg:sr-only">{t('tasks.calendars')}</span>
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end">
          <DropdownMenuItem icon={Plus} onClick={() => setDialog({ calendar: null, open: true })}>
            {t('taskCalendars.new')}
          </DropdownMenuItem>
          {calendars.length > 0 && <DropdownMenuSeparator />}
          {calendars.map((calendar) => (
            <DropdownMenuSub key={calendar.id}>
              <DropdownMenuSubTrigger>
                <Dot colour={calendar.color} />
                <span>
                  {calendar.name} {!calendar.is_active && <small>{t('taskCalendars.inactive')}</small>}
                </span>
              </DropdownMenuSubTrigger>
              <DropdownMenuSubContent>
                <DropdownMenuItem icon={Pencil} onClick={() => setDialog({ calendar, open: true })}>
                  {t('tasks.edit')}
                </DropdownMenuItem>
                <DropdownMenuItem icon={Trash2} danger onClick={() => remove(calendar.id)}>
                  {t('tasks.delete')}
                </DropdownMenuItem>
              </DropdownMenuSubContent>
            </DropdownMenuSub>
          ))}
        </DropdownMenuContent>
      </DropdownMenu>
      <TaskCalendarDialog
        {...dialog}
        defaultBranchId={defaultBranchId}
        onOpenChange={(open) => setDialog({ ...dialog, open })}
      />
    </>
  )
}
