/*
 * Holds the form for a new shift in a drawer. The chosen branch decides which employees are
 * fetched, and their arrival sets the person. On submit the day is checked first, then the entry
 * is written under an id made beforehand, the schedule is renewed and the drawer closes. A failed
 * write leaves the drawer open with what was typed.
 */
import { useDeferredValue, useEffect, useState } from 'react'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, Alert, Button, Drawer, DrawerContent, Form, notify, SubmitButton, useForm } from '@/core/ui'
import { useBranchEmployees } from '../useBranchEmployees'
import { usePastScheduleLock } from '../usePastScheduleLock'
import { useScheduleWrites } from '../useScheduleEntry'
import { EntryFields } from './EntryFields'
import { type Entered, entrySchema } from './entryForm'

type Beginning = {
  branches: readonly { id: string; name: string }[]
  defaultDate: string
  defaultBranchId: string | null
}

/** Plans one shift. */
export function AddScheduleDialog({
  open,
  onOpenChange,
  ...beginning
}: Beginning & { open: boolean; onOpenChange: (open: boolean) => void }) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('addScheduleDialog.title')}>
        <Fields {...beginning} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

/** They are made while the sheet slides in, in pieces that leave it the time to do so. */
const Fields = (props: Beginning & { onDone: () => void }) => useDeferredValue(true, false) && <Entries {...props} />

function Entries({ branches, defaultDate, defaultBranchId, onDone }: Beginning & { onDone: () => void }) {
  const { t } = useLanguage()
  const { isPastDate } = usePastScheduleLock()
  const { createScheduleEntry, renew } = useScheduleWrites()
  // Made once for each mounted form, so another try after a failed write sends the same id again.
  // It also goes to EntryFields as the form's own row.
  const [id] = useState(() => crypto.randomUUID())
  const form = useForm(entrySchema, {
    defaultValues: {
      branch_id: defaultBranchId,
      user_id: null,
      date: defaultDate,
      start_time: null,
      end_time: null,
      notes: null,
    },
  })
  const { data: employees } = useBranchEmployees(form.watch('branch_id'))
  const { resetField } = form
  useEffect(() => {
    // A new branch brings new people, so the person chosen before gives way to the first of the
    // list, or to an empty text where nobody works there. It is set as the default, not as a
    // change by the user.
    if (employees) resetField('user_id', { defaultValue: employees[0]?.id ?? '' })
  }, [employees, resetField])

  const add = async (entry: Entered) => {
    // The message goes back under the name of the field it concerns, and nothing is written.
    if (isPastDate(entry.date)) return { date: t('addScheduleDialog.pastDay') }
    try {
      await createScheduleEntry(id, entry)
    } catch (error) {
      notify.error(`${t('addScheduleDialog.addError')}: ${failureText(error)}`)
      return false
    }
    await renew()
    notify.success(t('addScheduleDialog.entryAdded'))
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={add}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('addScheduleDialog.cancel')}</Button>
          <SubmitButton>{t('addScheduleDialog.addEntry')}</SubmitButton>
        </ActionBar>
      }
    >
      {employees?.length === 0 && <Alert variant="wait">{t('addScheduleDialog.nobodyThere')}</Alert>}
      <EntryFields form={form} branches={branches} employees={employees ?? []} own={[id]} />
    </Form>
  )
}
