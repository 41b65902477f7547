/*
 * Draws the inputs of a task, for a new one as for a stored one; a missing stored task means a new
 * one. The values live in the one form that is handed down, and the parts watch it to decide what
 * to show. The assignment type picks between several branches and one branch with an employee, the
 * visibility decides on the due date's mark and the calendars, and the chosen branch decides which
 * people and calendars are offered. Effects fill in a branch or an employee for new tasks only.
 * Saving and deleting are left to the caller.
 */
import { Trash2 } from 'lucide-react'
import { type ComponentProps, useEffect } from 'react'
import type { UseFormReturn } from 'react-hook-form'
import { useOrganization } from '@/core/organisation'
import { PermissionGate, usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  ButtonLink,
  Combobox,
  DateInput,
  Field,
  Form,
  FormField,
  MultiStrip,
  RadioGroup,
  Select,
  SubmitButton,
  Textarea,
  TextInput,
} from '@/core/ui'
import { ContractorCombobox } from '@/core/contractors'
import { BranchMultiSelect } from '../records/BranchMultiSelect'
import { useTaskBranches } from '../records/branches'
import { useTaskCalendars } from '../records/useTaskCalendars'
import type { Entered, Typed } from './taskForm'
import { useAssignees } from './useAssignees'
import { usePeopleWithoutTasks } from './usePeopleWithoutTasks'
import type { StoredTask } from './useSavedTask'

type FieldsProps = { form: UseFormReturn<Entered, unknown, Entered>; stored?: StoredTask }

/** Active branches that the user may choose, and those that the task has in any case. */
function useBranchOptions(stored: StoredTask | undefined) {
  // Kept apart from the task's own branches, because a branch may have been closed after the task
  // was given.
  const active = useTaskBranches().branches.filter(({ status }) => status === 'active')
  // The task's own branch comes first, then those of its assignments. Without a stored task the
  // list holds a single undefined, which the check on branch_id turns into nothing, as it does a
  // task that has no branch of its own.
  const given = [stored, ...(stored?.task_branch_assignments ?? [])].flatMap((one) =>
    one?.branch_id ? [{ id: one.branch_id, name: one.branches?.name ?? '' }] : [],
  )
  // A task's branch that is still active comes from the active list alone, so it is not offered
  // twice: given A and B with B and C active, the choice is A, B, C.
  return [...given.filter(({ id }) => !active.some((one) => one.id === id)), ...active]
}

/**
 * The choice between one branch and several is offered for a new task only; for a stored one its
 * type just decides which inputs are drawn, and saving does not write it again. The children come
 * after the last field, inside the form.
 */
export function TaskFields({
  form,
  stored,
  onDelete,
  beside,
  onSubmit,
  children,
}: FieldsProps &
  Pick<ComponentProps<typeof Form<Entered, Entered>>, 'beside' | 'onSubmit' | 'children'> & {
    onDelete: () => Promise<void>
  }) {
  const { t } = useLanguage()
  // Watched without a name, so a change to any field draws the form anew and the conditions below
  // stay current.
  const { assignment_type, visibility, due_date }: Typed = form.watch()
  // True for 'calendar' and 'both'. It only marks the due date as required and picks the help
  // text; the refusal itself comes from missingIn, so the two conditions must stay alike.
  const onCalendar = visibility !== 'list'
  return (
    <Form
      form={form}
      beside={beside}
      onSubmit={onSubmit}
      foot={
        <ActionBar
          apart={
            stored && (
              <PermissionGate module="tasks" action="delete">
                <Button variant="plain" className="text-red" icon={Trash2} onClick={onDelete}>
                  {t('tasks.delete')}
                </Button>
              </PermissionGate>
            )
          }
        >
          <ButtonLink to={stored ? `/dashboard/tasks/${stored.id}` : '/dashboard/tasks'}>
            {t('tasks.cancel')}
          </ButtonLink>
          <SubmitButton>{t(stored ? 'tasks.saveChanges' : 'tasks.createTask')}</SubmitButton>
        </ActionBar>
      }
    >
      {!stored && (
        <FormField form={form} name="assignment_type" label={t('tasks.assignmentType')}>
          {(field) => (
            <RadioGroup
              {...field}
              options={[
                { value: 'single', label: t('tasks.single'), note: t('tasks.singleNote') },
                { value: 'multi', label: t('tasks.severalBranches'), note: t('tasks.multiNote') },
              ]}
            />
          )}
        </FormField>
      )}
      <FormField form={form} name="title" label={t('tasks.taskTitle')}>
        {(field) => <TextInput {...field} placeholder={t('tasks.titlePlaceholder')} />}
      </FormField>
      <FormField form={form} name="description" label={t('tasks.taskDescription')}>
        {(field) => <Textarea {...field} rows={4} placeholder={t('tasks.descriptionPlaceholder')} />}
      </FormField>
      {assignment_type === 'multi' ? (
        <Branches form={form} stored={stored} />
      ) : (
        <BranchAndEmployee form={form} stored={stored} />
      )}
      <Contractor form={form} />
      <FormField
        form={form}
        name="due_date"
        label={t('tasks.dueDate')}
        required={onCalendar}
        help={onCalendar && t(due_date ? 'tasks.dueDateShown' : 'tasks.dueDateNeeded')}
      >
        {(field) => <DateInput {...field} ahead />}
      </FormField>
      <FormField form={form} name="visibility" label={t('tasks.visibility')} help={t('tasks.visibilityNote')}>
        {(field) => (
          <RadioGroup
            {...field}
            options={(['list', 'calendar', 'both'] as const).map((value) => ({
              value,
              label: t(`tasks.visibilities.${value}`),
            }))}
          />
        )}
      </FormField>
      {assignment_type !== 'multi' && onCalendar && <Calendars form={form} />}
      {children}
    </Form>
  )
}

function Branches({ form, stored }: FieldsProps) {
  const { t } = useLanguage()
  const branches = useBranchOptions(stored)
  const { setValue } = form
  // Null for a stored task, which keeps the branches it has, and null when there are several
  // branches or none, so the effect then leaves the choice to the user.
  const onlyBranch = !stored && branches.length === 1 ? branches[0]!.id : null
  // Also runs when this part appears, so switching a new task to several branches picks the sole
  // branch at once.
  useEffect(() => {
    if (onlyBranch) setValue('branch_ids', [onlyBranch])
  }, [onlyBranch, setValue])
  // The ids are sorted at each choice, as entriesOf sorts the stored ones; the same branches
  // ticked in another order therefore give the same list.
  return (
    <FormField form={form} name="branch_ids" required label={t('tasks.branches')} help={t('tasks.branchesNote')}>
      {({ value, onValueChange }) => (
        <BranchMultiSelect
          branches={branches}
          selectedBranchIds={value}
          onSelectionChange={(ids) => onValueChange(ids.toSorted())}
        />
      )}
    </FormField>
  )
}

/**
 * The choices build on each other: the branch decides who is offered, and the people who work
 * there decide who is chosen first. In a new task with a single branch to choose from, both are
 * filled in without a click.
 */
function BranchAndEmployee({ form, stored }: FieldsProps) {
  const { t } = useLanguage()
  const branches = useBranchOptions(stored)
  const branchId = form.watch('branch_id')
  const { working, people: options } = useAssignees(branchId)
  const chosen = form.watch('assigned_to')
  // Undefined until the list has loaded, so the warning waits for an answer. It only informs and
  // does not keep the task from being saved.
  const seesNone = usePeopleWithoutTasks(branchId)?.includes(chosen ?? '')
  const { setValue } = form
  const isNew = !stored
  const onlyBranch = branches.length === 1 ? branches[0]!.id : null
  // Fills in the sole branch only while none is chosen, and never for a stored task.
  useEffect(() => {
    if (isNew && !branchId && onlyBranch) setValue('branch_id', onlyBranch)
  }, [isNew, branchId, onlyBranch, setValue])
  // Each time the branch's employees arrive or change, a new task goes to the first of them, so
  // nobody from the branch chosen before stays on it. An empty list sets null, which missingIn
  // refuses later. Administrators without a branch are offered but not chosen here, because
  // working does not contain them. A stored task keeps its employee.
  useEffect(() => {
    if (isNew && working) setValue('assigned_to', working[0]?.id ?? null)
  }, [isNew, working, setValue])

  // useAssignees builds its array anew at each call, so adding to the front of it below does not
  // pile up from one render to the next. With a shared or cached array it would.
  const { assigned_to: worker } = stored ?? {}
  // who has left the branch keeps what he was given
  if (worker && !options.some(({ value }) => value === worker))
    options.unshift({ value: worker, label: stored?.worker?.full_name || (stored?.worker?.email ?? '') })
  // The note that nobody is there waits until the employees have loaded; before that the empty
  // combobox is drawn. Administrators count as options too, so a branch without employees can
  // still offer someone.
  return (
    <>
      <FormField form={form} name="branch_id" label={t('tasks.details.branch')} required short>
        {(field) => (
          <Select
            {...field}
            placeholder={t('tasks.selectBranch')}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
          />
        )}
      </FormField>
      <FormField
        form={form}
        name="assigned_to"
        label={t('tasks.assignedTo')}
        required
        short
        help={seesNone && <b>{t('tasks.seesNoTasks')}</b>}
      >
        {(field) =>
          working && options.length === 0 ? (
            <p className="k-soft">{t('tasks.nobodyInBranch')}</p>
          ) : (
            <Combobox {...field} placeholder={t('tasks.selectEmployee')} options={options} />
          )
        }
      </FormField>
    </>
  )
}

function Contractor({ form }: FieldsProps) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const { hasModulePermission } = usePermissions()
  // Without the right to view, no input is tied to contractor_id, so the form keeps the value it
  // was opened with and saving does not lose it.
  if (!hasModulePermission('contractors', 'view'))
    return (
      <Field label={t('tasks.relatedContractor')}>
        <p className="k-soft">{t('tasks.noPermissionToViewContractors')}</p>
      </Field>
    )
  // A missing right to create only adds a help text; an existing contractor can still be chosen or
  // cleared.
  return (
    <FormField
      form={form}
      name="contractor_id"
      label={t('tasks.relatedContractor')}
      help={!hasModulePermission('contractors', 'create') && t('tasks.noPermissionToAddContractors')}
    >
      {({ value, onValueChange }) => (
        <ContractorCombobox
          value={value}
          onValueChange={onValueChange}
          onClear={() => onValueChange(null)}
          organizationId={organizationId}
        />
      )}
    </FormField>
  )
}

/**
 * Drawn only for a task of one branch that shows on a calendar. Hiding it does not empty
 * calendar_ids.
 */
function Calendars({ form }: FieldsProps) {
  const { t, count } = useLanguage()
  const branchId = form.watch('branch_id')
  const { data: all = [] } = useTaskCalendars()
  // Ids ticked for a branch chosen earlier stay in the form although their calendars are no longer
  // offered; the form's save takes them out.
  const calendars = all.filter(({ branch_id, is_active }) => is_active && branch_id === branchId)
  // Also the case while the calendars load or before a branch is chosen, so the field appears only
  // once there is something to tick.
  if (calendars.length === 0) return null
  return (
    <FormField
      form={form}
      name="calendar_ids"
      label={
        <>
          {t('tasks.calendars')} {calendars.length > 1 && t('tasks.severalAllowed')}
        </>
      }
      help={
        form.watch('calendar_ids').length
          ? `${t('tasks.chosen')} ${count(form.watch('calendar_ids').length, 'tasks.calendarsCount')}`
          : t('tasks.calendarsNote')
      }
    >
      {({ value, onValueChange }) => (
        <MultiStrip
          aria-label={t('tasks.calendars')}
          options={calendars.map(({ id, name, color }) => ({ value: id, label: name, colour: color }))}
          value={value}
          onValueChange={onValueChange}
        />
      )}
    </FormField>
  )
}
