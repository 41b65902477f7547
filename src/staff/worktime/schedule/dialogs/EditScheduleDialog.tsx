/*
 * Loads the entry of the given id, with its other half where a night shift is stored as two rows,
 * and puts both into one form. Saving and removing take the loaded rows back, so that the writes
 * can deal with the two halves. Both go through one helper that reports failure or closes the
 * drawer and renews the schedule. What the user sees and may do depends on the separate rights to
 * edit and to delete.
 */
import { Trash2 } from 'lucide-react'
import { useDeferredValue } from 'react'
import { usePermissions } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  confirm,
  Drawer,
  DrawerContent,
  Form,
  Loaded,
  notify,
  SubmitButton,
  useForm,
  useLast,
} from '@/core/ui'
import { isWholeDay, shortTime } from '../../hoursOf'
import { AskForReplacement } from '../../replacements/AskForReplacement'
import { useOfferedEmployees } from '../useBranchEmployees'
import { usePastScheduleLock } from '../usePastScheduleLock'
import {
  endsOf,
  type LoadedEntry,
  loadScheduleWithPartner,
  useScheduleEntry,
  useScheduleWrites,
} from '../useScheduleEntry'
import { typeLabel } from '../useWording'
import { EntryFields } from './EntryFields'
import { type Entered, entrySchema, type Typed } from './entryForm'

type Branches = { branches: readonly { id: string; name: string }[] }

/** Shows one entry, to be changed or removed by who may. */
export function EditScheduleDialog({
  scheduleId,
  branches,
  onClose,
}: Branches & {
  /** Null while none is open. */
  scheduleId: string | null
  onClose: () => void
}) {
  const { t } = useLanguage()
  const id = useLast(scheduleId)
  // Whether the drawer is open follows scheduleId itself, while its content follows useLast, so
  // the two can differ once scheduleId is null.
  return (
    <Drawer open={scheduleId !== null} onOpenChange={(open) => !open && onClose()}>
      <DrawerContent title={t('editScheduleDialog.title')}>
        {id && <Entry id={id} branches={branches} onDone={onClose} />}
      </DrawerContent>
    </Drawer>
  )
}

function Entry({ id, ...rest }: Branches & { id: string; onDone: () => void }) {
  const entry = useScheduleEntry(id)
  // the fields are made while the sheet slides in, in pieces that leave it the time to do so
  const data = useDeferredValue(entry.data)
  // The key gives another entry a form of its own, so nothing typed for one is carried over to the
  // next.
  return (
    <Loaded from={{ ...entry, data }}>
      {(loaded) => <Entries key={loaded.schedule.id} loaded={loaded} {...rest} />}
    </Loaded>
  )
}

/** A night shift in two halves is shown as the one shift that it is. */
function entriesOf(loaded: LoadedEntry): Typed {
  // For halves of 22:00–00:00 and 00:00–06:00 the form shows 22:00 to 06:00 on the date of the
  // evening. Branch, person and notes are also those of the first half.
  const { first, last } = endsOf(loaded)
  // An absence has no time fields to fill in, yet the schema asks for both times, so a missing one
  // becomes 00:00. For a shift it stays an empty text.
  const unsaid = isWholeDay(first) ? '00:00' : ''
  return {
    branch_id: first.branch_id,
    user_id: first.user_id,
    date: first.date,
    start_time: shortTime(first.start_time) || unsaid,
    end_time: shortTime(last.end_time) || unsaid,
    notes: first.notes,
  }
}

function Entries({ loaded, branches, onDone }: Branches & { loaded: LoadedEntry; onDone: () => void }) {
  const { t } = useLanguage()
  const { hasModulePermission } = usePermissions()
  const { isPastDate } = usePastScheduleLock()
  const { saveScheduleEntry, deleteScheduleEntry, renew } = useScheduleWrites()
  // The linked row is the other half of a night shift. Its id joins the form's own rows, so that
  // AlreadyThen does not warn of it; without one the same id stands there twice, which changes
  // nothing.
  const { schedule, linkedSchedule } = loaded
  // Without this right the fields are disabled and the only button in the bar closes the drawer.
  // Removing has its own right and does not depend on this one.
  const mayEdit = hasModulePermission('schedules', 'edit')
  // An absence shows its type as a heading and has neither time fields nor the request for a
  // replacement.
  const isAway = isWholeDay(schedule)
  const form = useForm(entrySchema, {
    values: entriesOf(loaded),
    // Reads the rows again and brings them into the same shape as the values above, so that the
    // two can be compared field by field.
    newest: async () => entriesOf(await loadScheduleWithPartner(schedule.id)),
  })
  // Follows the branch chosen in the form, not the stored one, so the list changes before anything
  // is saved.
  const { employees } = useOfferedEmployees(form.watch('branch_id'), schedule)

  // Shared by saving and removing. After a failure it gives false and the drawer stays open; after
  // success the drawer closes first, so the user does not wait for the schedule to be renewed.
  const attempt = async (write: () => Promise<void>, done: string, failed: string) => {
    try {
      await write()
    } catch (error) {
      notify.error(`${failed}: ${failureText(error)}`)
      return false
    }
    onDone()
    notify.success(done)
    await renew()
  }
  const save = (entry: Entered, changes: Partial<Entered>) => {
    // Both days count: a shift of a locked day cannot be moved to tomorrow, and one of tomorrow
    // cannot be moved to a locked day. The first message concerns the whole form, the second its
    // date field.
    if (isPastDate(schedule.date)) return { form: t('editScheduleDialog.pastDay') }
    if (isPastDate(entry.date)) return { date: t('addScheduleDialog.pastDay') }
    return attempt(
      () => saveScheduleEntry(loaded, entry, changes),
      t('editScheduleDialog.updated'),
      t('editScheduleDialog.updateError'),
    )
  }
  const remove = async () => {
    const isSure = await confirm({
      title: t('editScheduleDialog.removeTitle'),
      text: t('editScheduleDialog.removeText'),
      action: t('editScheduleDialog.removeAction'),
      keep: t('addScheduleDialog.cancel'),
    })
    if (!isSure) return
    // This runs outside the form's submit, so the refusal is shown as a notice instead of being
    // returned to a field.
    if (isPastDate(schedule.date)) return void notify.error(t('editScheduleDialog.removePastDay'))
    await attempt(
      () => deleteScheduleEntry(loaded),
      t('editScheduleDialog.removed'),
      t('editScheduleDialog.removeError'),
    )
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <>
          {hasModulePermission('schedules', 'delete') && (
            <Button
              variant="plain"
              className="mt-3 -ml-3 self-start text-red"
              icon={Trash2}
              onClick={() => void remove()}
            >
              {t('editScheduleDialog.remove')}
            </Button>
          )}
          <ActionBar>
            <Button onClick={onDone}>{t(mayEdit ? 'addScheduleDialog.cancel' : 'editScheduleDialog.close')}</Button>
            {mayEdit && <SubmitButton>{t('editScheduleDialog.save')}</SubmitButton>}
          </ActionBar>
        </>
      }
    >
      {isAway && <h3>{t(typeLabel(schedule))}</h3>}
      <EntryFields
        form={form}
        branches={branches}
        employees={employees}
        disabled={!mayEdit}
        hasTimes={!isAway}
        own={[schedule.id, linkedSchedule?.id ?? schedule.id]}
      />
      {!isAway && <AskForReplacement shift={schedule} />}
    </Form>
  )
}
