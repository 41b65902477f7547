/*
 * Opens the form in one of three ways, by the address: a saved entry to edit, a planned shift to
 * start from, or a blank one. Each way prepares the starting values and a `write` function, and
 * `Entry` does the rest for all three. Saving passes through the checks in `TimesheetFields`, then
 * the order of times, the lock and the schedule, before `write` is called. Success leads back to
 * the page that the address names.
 */
import { shortDay } from '@/core/dates'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { PermissionGate, useOrganizationAccessCheck } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, Loaded, notify, PageHeader, useForm } from '@/core/ui'
import { type LoadedEntry, useScheduleEntry } from '../../schedule/useScheduleEntry'
import { isFromHome, pathBack } from '../filters'
import { isClockInWithinSchedule, lockOf } from './rules'
import { TimesheetFields } from './TimesheetFields'
import { asPlanned, entriesOf, minutesOf, newTimesheet, timesheetSchema, type Entered } from './timesheetForm'
import { useTimesheetRules } from './useFormSources'
import { type Scope, useScope } from './useScope'
import { loadTimesheet, type StoredTimesheet, useTimesheetWrites } from './useTimesheetWrites'

/** Enters a stretch of work by hand, or corrects one. */
export default function WorkHoursForm() {
  const { t } = useLanguage()
  const [address] = useSearchParams()
  const id = address.get('edit')
  const shift = address.get('shift')
  // `edit` goes before `shift` if the address has both. The keys mount a fresh form for another
  // id, so nothing typed for one entry is carried into the next.
  return (
    <>
      <PageHeader
        title={t(id ? 'workHoursForm.titleEdit' : 'workHoursForm.titleNew')}
        back={{
          to: pathBack(address),
          label: t(isFromHome(address) ? 'workHoursForm.backHome' : 'workHoursForm.back'),
        }}
      />
      <PermissionGate module="work_hours" action={id ? 'edit' : 'create'} showAlert>
        {id ? <SavedEntry key={id} id={id} /> : shift ? <PlannedEntry key={shift} shift={shift} /> : <NewEntry />}
      </PermissionGate>
    </>
  )
}

/** Begins with the hours of a shift for which nothing was entered. */
function PlannedEntry({ shift }: { shift: string }) {
  // `NewEntry` mounts only with the shift at hand, so the form begins with its hours.
  return <Loaded from={useScheduleEntry(shift)}>{(planned) => <NewEntry planned={planned} />}</Loaded>
}

function NewEntry({ planned }: { planned?: LoadedEntry }) {
  const [address] = useSearchParams()
  const { loading, ...scope } = useScope()
  const { addTimesheet } = useTimesheetWrites()
  // Made once per opened form. A second try after a failed save therefore sends the same id and
  // not a new one.
  const [id] = useState(() => crypto.randomUUID())
  // The defaults below depend on the branches and rights, so the form is not mounted before they
  // are known.
  if (loading) return <Loaded from={{ data: undefined, error: null }}>{() => null}</Loaded>
  const { branches, onlyUser, decidesPay } = scope
  // A branch from the address counts only if it is among those the user may use.
  const branch = branches.find((one) => one.id === address.get('branch')) ?? branches[0]
  // Whoever does not decide the pay starts with "transfer", since they could not fill in that
  // required field. The planned shift is spread last and overrides the blank values.
  return (
    <Entry
      scope={scope}
      begin={{
        defaultValues: {
          ...newTimesheet(branch?.id ?? null, onlyUser, decidesPay ? null : 'transfer'),
          ...(planned && asPlanned(planned)),
        },
      }}
      write={(entry) => addTimesheet(id, entry)}
    />
  )
}

function SavedEntry({ id }: { id: string }) {
  const [address] = useSearchParams()
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'timesheets',
    moduleName: 'work_hours',
    redirectPath: pathBack(address),
  })
  const { loading, ...scope } = useScope()
  const { saveTimesheet } = useTimesheetWrites()
  const stored = useQuery({
    queryKey: ['timesheet', id],
    // Waits for the access check and the scope. With `gcTime: 0` the entry leaves the cache once
    // the form closes, so opening it again does not start from an old copy.
    queryFn: () => loadTimesheet(id),
    enabled: hasAccess && !loading,
    gcTime: 0,
  })
  // `newest` reads the entry from the backend again, and `write` gets the loaded entry together
  // with the values before and after editing.
  return (
    <Loaded from={stored}>
      {(entry) => (
        <Entry
          scope={scope}
          stored={entry}
          begin={{ values: entriesOf(entry), newest: async () => entriesOf(await loadTimesheet(id)) }}
          write={(entered, before) => saveTimesheet(entry, entered, before)}
        />
      )}
    </Loaded>
  )
}

function Entry({
  scope,
  stored,
  begin,
  write,
}: {
  scope: Scope
  stored?: StoredTimesheet
  begin: Parameters<typeof useForm<Entered, Entered>>[1]
  write: (entry: Entered, before: Entered) => Promise<void>
}) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const [address] = useSearchParams()
  const { data: rules } = useTimesheetRules()
  const { deleteTimesheet } = useTimesheetWrites()
  const form = useForm(timesheetSchema, begin)
  const leave = () => void navigate(pathBack(address))

  // Returns messages by field, or `false` when a request failed and a notice has already told of
  // it. Nothing is returned on success.
  const save = async (entry: Entered, _: unknown, before: Entered) => {
    const start = `${entry.work_date_start}T${entry.clock_in}`
    // Only a negative length is refused here; equal start and end pass this check.
    if (minutesOf(entry)! < 0) return { clock_out: t('workHoursForm.endsBefore') }
    if (rules?.locksAfterADay) {
      // Both the new start and the saved one count. Moving an entry from a locked past day to
      // today is still refused, otherwise the lock could be passed by changing the date.
      const lock = lockOf(start) ?? (stored && lockOf(stored.clock_in) === 'past' ? 'past' : null)
      if (lock) return { form: t(lock === 'past' ? 'workHoursForm.lockedPast' : 'workHoursForm.lockedFuture') }
    }
    // The schedule check and the write share this block, so a failure of either keeps the form
    // open with what was typed.
    try {
      // A saved entry is checked against the schedule only if one of these has changed. Correcting
      // just its end or notes needs no matching shift.
      const starts = ['user_id', 'branch_id', 'work_date_start', 'clock_in'] as const
      if (
        !rules?.withoutSchedule &&
        // the time clock takes whoever comes early
        (!stored || starts.some((name) => entry[name] !== before[name])) &&
        !(await isClockInWithinSchedule(entry.work_date_start, entry.clock_in, entry.user_id, entry.branch_id))
      )
        return {
          clock_in: `${t('workHoursForm.scheduleRequired')} ${shortDay(entry.work_date_start)} (${entry.clock_in}). ${t('workHoursForm.scheduleHelp')}`,
        }
      await write(entry, before)
    } catch (error) {
      notify.error(`${t('workHoursForm.errorSaving')}: ${failureText(error)}`)
      return false
    }
    notify.success(t(stored ? 'workHoursForm.entryUpdated' : 'workHoursForm.entryAdded'))
    leave()
  }
  const remove = async () => {
    const isSure = await confirm({
      title: t('workHoursForm.confirmDelete'),
      text: t('workHoursForm.deleteWarning'),
      action: t('workHoursForm.deleteEntry'),
      keep: t('workHoursForm.cancel'),
    })
    if (!isSure) return
    try {
      // `stored` is there because the delete button is drawn only for a saved entry.
      await deleteTimesheet(stored!.id)
    } catch (error) {
      // After a failure the form stays open with its contents.
      return void notify.error(`${t('workHoursForm.errorDeleting')}: ${failureText(error)}`)
    }
    notify.success(t('workHoursForm.entryDeleted'))
    // Drops unsaved edits before leaving, as they belong to an entry that is gone.
    form.reset()
    leave()
  }
  return <TimesheetFields form={form} scope={scope} stored={stored} onSubmit={save} onDelete={remove} />
}
