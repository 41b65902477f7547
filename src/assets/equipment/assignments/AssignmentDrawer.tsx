/*
 * Shows a form in a drawer for one handover of a piece of equipment. What was opened decides the
 * mode: no assignment means a new handover, an assignment means a correction, and isReturn also
 * fills in today as the day of return. The branch narrows the list of employees but is not saved
 * with the handover. Saving and deleting go through useAssignments; after success the equipment
 * data are renewed and the drawer closes, after a failure it stays open with what was entered.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { useUserBranches } from '@/core/organisation'
import { failureText, newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  confirm,
  DateInput,
  Drawer,
  DrawerContent,
  Field,
  Form,
  FormField,
  notify,
  SearchSelect,
  Select,
  SubmitButton,
  Textarea,
  useForm,
  useLast,
} from '@/core/ui'
import { personName } from '../../holders/holder'
import { useEmployees, worksIn } from '../../holders/useEmployees'
import { useRenewEquipment } from '../record/equipment'
import { type AssignmentEntries, assignmentSchema } from './assignment'
import { type Assignment, deleteAssignment, saveAssignment } from './useAssignments'

/**
 * Without a branch of its own, the piece leaves the choice of one to the user.
 */
interface Thing {
  id: string
  organization_id: string
  branch_id: string | null
}

export interface Opened {
  /** null for a new one */
  assignment: Assignment | null
  /** Opened to enter that it came back. */
  isReturn?: boolean
}

/** Hands a piece to somebody, corrects that, or notes that it came back. */
export function AssignmentDrawer({
  thing,
  opened,
  onClose,
}: {
  thing: Thing
  opened: Opened | null
  onClose: () => void
}) {
  const { t } = useLanguage()
  // Keeps the last entry drawn while the drawer closes, when opened is already null.
  const shown = useLast(opened)
  return (
    <Drawer open={opened !== null} onOpenChange={onClose}>
      {shown && (
        <DrawerContent
          title={t(shown.assignment ? 'equipmentAssignments.editAssignment' : 'equipmentAssignments.newAssignment')}
        >
          <Entries thing={thing} {...shown} onClose={onClose} />
        </DrawerContent>
      )}
    </Drawer>
  )
}

function Entries({ thing, assignment, isReturn = false, onClose }: Opened & { thing: Thing; onClose: () => void }) {
  const { t } = useLanguage()
  const renew = useRenewEquipment()
  // A new handover gets its id once, when the form appears. Trying again after a failed save
  // therefore sends the same id and not a second handover.
  const [id] = useState(() => assignment?.id ?? crypto.randomUUID())
  const { accessibleBranches: branches } = useUserBranches({ moduleName: 'equipment', includeInactive: false })
  const [chosenBranch, chooseBranch] = useState<string | null>(null)
  // The piece's own branch comes first, then the one chosen here, then the single branch the user
  // can reach. With two branches and no choice it stays null, and for a new handover the employee
  // field is then locked.
  const branch = thing.branch_id ?? chosenBranch ?? (branches.length === 1 ? branches[0]!.id : null)
  const employees = useEmployees(thing.organization_id).filter(worksIn(branch))
  const form = useForm(
    assignmentSchema,
    assignment ? { values: assignment, newest: () => newestRow('equipment_assignments', assignment.id) } : {},
  )
  // An event effect, so that it can read the form and isReturn while the effect below runs just on
  // mounting. The date has to be marked as dirty: a correction sends changes alone, and an
  // unmarked date would not be among them.
  const begin = useEffectEvent(() => {
    if (isReturn) form.setValue('return_date', getPolishToday(), { shouldDirty: true })
  })
  useEffect(() => begin(), [])

  // Whoever has the piece may no longer work in the branch and would then be missing from the
  // list. In that case people is true and he is put in front, so that the field can still show his
  // name.
  const known = assignment?.profiles
  const people = known && !employees.some(({ employee_id }) => employee_id === known.id)
  const offered = [
    ...(people ? [{ value: known.id, label: personName(known) }] : []),
    ...employees.map((person) => ({ value: person.employee_id, label: personName(person) })),
  ]

  // A new handover sends all entries, a correction only those that changed. What is returned here
  // are the errors by field; returning nothing means that it was saved.
  const save = async (entries: AssignmentEntries, changes: Partial<AssignmentEntries>) => {
    try {
      await saveAssignment(id, thing.id, assignment ? changes : entries)
    } catch (error) {
      const text = failureText(error)
      // 23514 is the PostgreSQL code for a failed check. It is shown at the return date,
      // everything else at the form as a whole.
      return (error as { code?: string }).code === '23514'
        ? { return_date: text }
        : { form: `${t('equipmentAssignments.errorSaving')}: ${text}` }
    }
    // Not awaited: the drawer closes without waiting for the new data.
    void renew()
    notify.success(t(assignment ? 'equipmentAssignments.assignmentUpdated' : 'equipmentAssignments.assignmentAdded'))
    onClose()
  }
  const remove = async () => {
    const question = {
      title: t('equipmentAssignments.deleteConfirm'),
      text: t('equipmentAssignments.deleteNote'),
      action: t('equipmentAssignments.delete'),
    }
    if (!(await confirm(question))) return
    try {
      await deleteAssignment(id)
    } catch (error) {
      // The drawer stays open, so the user can try again or cancel.
      return void notify.error(`${t('equipmentAssignments.errorDeleting')}: ${failureText(error)}`)
    }
    void renew()
    notify.success(t('equipmentAssignments.assignmentDeleted'))
    onClose()
  }
  // The branch field is left out when an old handover is corrected and the piece has no branch. If
  // the piece has one, the field is shown but locked, with a note that says why.
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          {assignment && (
            <Button variant="plain" className="mr-auto text-red" onClick={remove}>
              {t('common.delete')}
            </Button>
          )}
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t(assignment ? 'common.save' : 'common.add')}</SubmitButton>
        </ActionBar>
      }
    >
      {(thing.branch_id || !assignment) && (
        <Field
          label={t('equipmentAssignments.branch')}
          help={thing.branch_id && t('equipmentAssignments.branchFromEquipment')}
          required
        >
          <Select<string | null>
            disabled={Boolean(thing.branch_id)}
            placeholder={t('equipmentAssignments.selectBranch')}
            options={branches.map((one) => ({ value: one.id, label: one.name }))}
            value={branch}
            onValueChange={(chosen) => {
              // The person chosen before may not work in the new branch, so the choice is emptied.
              // The cast is needed because the form's type does not allow null here.
              chooseBranch(chosen)
              form.setValue('user_id', null as never)
            }}
          />
        </Field>
      )}
      <FormField form={form} name="user_id" label={t('equipmentAssignments.employee')}>
        {(field) => (
          <SearchSelect
            {...field}
            disabled={!branch && !assignment}
            options={offered}
            placeholder={t(
              branch || assignment ? 'equipmentAssignments.selectEmployee' : 'equipmentAssignments.selectBranchFirst',
            )}
            nothingFound={offered.length === 0 ? t('equipmentAssignments.noEmployeesInBranch') : undefined}
          />
        )}
      </FormField>
      <FormField form={form} name="assigned_date" label={t('equipmentAssignments.assignedDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="return_date" label={t('equipmentAssignments.returnDate')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="notes" label={t('equipmentAssignments.notes')}>
        {(field) => <Textarea {...field} rows={2} />}
      </FormField>
    </Form>
  )
}
