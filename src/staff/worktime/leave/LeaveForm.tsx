/*
 * Shows the form for an absence, either empty or filled from one stored day, depending on whether
 * the address has an `edit` id. NewAbsence and SavedAbsence wait for the scope of branches and
 * people, then hand Absence its starting values. Absence checks the dates, asks about long spans,
 * and stores through `useSaveAbsence`. Its `save` answers the form with messages by field, with
 * false where the user stays on the form, or with nothing once it has navigated back.
 */
import { shortDay, writeDays } from '@/core/dates'
import { useEffect, useEffectEvent, useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { PermissionGate, useOrganizationAccessCheck } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, Loaded, notify, PageHeader, useForm } from '@/core/ui'
import { pathBack } from '../hours/filters'
import { useScope } from '../hours/form/useScope'
import { daysBetween } from '../hoursOf'
import { absenceSchema, entriesOf, type Entered, newAbsence } from './absence'
import { AbsenceFields } from './AbsenceFields'
import { loadAbsence, type StoredAbsence, useAbsence, useSaveAbsence } from './useAbsence'

/** Longer than most are away: a mistyped year would fill the schedule. */
const LONG_DAYS = 31

/** Records that somebody is away for one day or several, or changes one such day. */
export default function LeaveForm() {
  const { t } = useLanguage()
  const [address] = useSearchParams()
  // The id is also the key of SavedAbsence below, so another id mounts a fresh form instead of
  // reusing entries and attempt.
  const id = address.get('edit')
  return (
    <>
      <PageHeader
        title={t(id ? 'leaveForm.titleEdit' : 'leaveForm.titleNew')}
        back={{ to: pathBack(address, 'leave'), label: t('leaveForm.back') }}
      />
      <PermissionGate module="work_hours" action={id ? 'edit' : 'create'} showAlert>
        {id ? <SavedAbsence key={id} id={id} /> : <NewAbsence />}
      </PermissionGate>
    </>
  )
}

function NewAbsence() {
  const [address] = useSearchParams()
  const { branches, onlyUser, loading } = useScope()
  if (loading) return <Loaded from={{ data: undefined, error: null }}>{() => null}</Loaded>
  // An unknown or absent branch in the address falls back to the first one; with no branches at
  // all the field begins as null.
  const branch = branches.find(({ id }) => id === address.get('branch')) ?? branches[0]
  return (
    <Absence
      branches={branches}
      onlyUser={onlyUser}
      begin={{ defaultValues: newAbsence(branch?.id ?? null, onlyUser ?? address.get('employee')) }}
    />
  )
}

function SavedAbsence({ id }: { id: string }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const [address] = useSearchParams()
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'schedules',
    redirectPath: pathBack(address, 'leave'),
  })
  const { branches, onlyUser, loading } = useScope()
  // The query waits for the scope too, because `onlyUser` decides whether the loaded day may be
  // shown.
  const stored = useAbsence(id, hasAccess && !loading)
  const { data } = stored
  // Null means that the query found no row, while undefined means that it has not answered yet and
  // must not send the user away.
  const isMissing = data === null || Boolean(data && onlyUser && data.user_id !== onlyUser)
  // As an effect event it reads the current texts and address without making the effect below run
  // again when they change.
  const leave = useEffectEvent(() => {
    notify.error(t('leaveForm.notFound'))
    void navigate(pathBack(address, 'leave'), { replace: true })
  })
  useEffect(() => {
    if (isMissing) leave()
  }, [isMissing])
  // The effect runs after rendering, so this keeps another person's day off the screen until the
  // user has left.
  if (isMissing) return null
  return (
    <Loaded from={stored}>
      {(absence) =>
        absence && (
          <Absence
            branches={branches}
            onlyUser={onlyUser}
            stored={absence}
            begin={{ values: entriesOf(absence), newest: async () => entriesOf(await loadAbsence(id)) }}
          />
        )
      }
    </Loaded>
  )
}

function Absence({
  branches,
  onlyUser,
  stored,
  begin,
}: {
  branches: readonly { id: string; name: string }[]
  onlyUser: string | null
  stored?: StoredAbsence
  begin: Parameters<typeof useForm<Entered, Entered>>[1]
}) {
  const { t, count, locale } = useLanguage()
  const navigate = useNavigate()
  const [address] = useSearchParams()
  // Stays the same while the form is mounted, so a second submit after a lost answer is recognised
  // as the same attempt.
  const [attempt] = useState(() => crypto.randomUUID())
  const saveLeaveEntries = useSaveAbsence()
  const form = useForm(absenceSchema, begin)

  const save = async (absence: Entered) => {
    const { start_date: start, end_date: end } = absence
    // Dates written as "2025-10-24" sort as text in the order of the calendar. Empty strings stand
    // for no error.
    const wrong = {
      end_date: end < start ? t('leaveForm.endsBefore', { start: shortDay(start), end: shortDay(end) }) : '',
      other_description:
        absence.schedule_type === 'other' && !absence.other_description ? t('leaveForm.describeOther') : '',
    }
    if (Object.values(wrong).some(Boolean)) return wrong
    // Both ends count: 24 to 27 October is 3 days apart and gives 4.
    const days = daysBetween(end, start) + 1
    const question = {
      title: count(days, 'leaveForm.isThatLong'),
      text: writeDays(start, end, locale),
      action: t(stored ? 'leaveForm.save' : 'leaveForm.add'),
      danger: false,
    }
    // 31 days pass without a question, 32 ask for confirmation.
    if (days > LONG_DAYS && !(await confirm(question))) return false
    try {
      // Days in the answer mean that nothing was stored, so they are shown as an error of the
      // whole form.
      const taken = await saveLeaveEntries(attempt, stored?.id ?? null, absence)
      if (taken.length)
        return {
          form: `${t('leaveForm.alreadyTaken')}: ${taken.map((day) => shortDay(day)).join(', ')}. ${t('leaveForm.shiftsCount')}`,
        }
    } catch (error) {
      notify.error(`${t('leaveForm.errorSaving')}: ${failureText(error)}`)
      return false
    }
    notify.success(
      stored && days === 1 ? t('leaveForm.updated') : count(days, stored ? 'leaveForm.saved' : 'leaveForm.added'),
    )
    void navigate(pathBack(address, 'leave'))
  }
  return <AbsenceFields form={form} branches={branches} onlyUser={onlyUser} stored={stored} onSubmit={save} />
}
