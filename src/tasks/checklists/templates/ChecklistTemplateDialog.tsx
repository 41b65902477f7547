/*
 * Shows a drawer with the form for a checklist template, either an empty one or one filled from a
 * saved row. Both forms share the schema, the fields in the middle and the buttons, but differ in
 * how they save: a new template is sent once for each chosen branch, a saved one only with what
 * was changed. Entries of the form are turned into table columns by recordOf, and rows into
 * entries by entriesOf. A successful save closes the drawer, while a failed one leaves it open
 * with everything typed.
 */
import { writeDay } from '@/core/dates'
import type { z } from 'zod'
import { useUserBranches } from '@/core/organisation'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  changesOf,
  Drawer,
  DrawerContent,
  Field,
  Form,
  FormField,
  MultiSelect,
  SubmitButton,
  Switch,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import type { ChecklistTemplate } from '../records/useChecklists'
import { useChecklistMutations } from '../records/useChecklistMutations'
import { ItemsField } from './ItemsField'
import { ScheduleFields } from './ScheduleFields'
import { CHECKLIST_TEMPLATE_FORM_DEFAULTS, entriesOf, newItem, recordOf, templateSchema } from './templateForm'

/**
 * The entries after the schema has checked them, which is the shape the two save functions
 * receive.
 */
type Entries = z.output<typeof templateSchema>

/** What a branch does, and on which days. */
export function ChecklistTemplateDialog({
  template,
  defaultBranchId,
  ...dialog
}: {
  /** Without one, a new one is made. */
  template: ChecklistTemplate | null
  /**
   * The branch to start with for a new template, or null for none; a saved one keeps its own.
   */
  defaultBranchId: string | null
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  // The two cases are separate components, so going from a saved template to a new one mounts a
  // fresh form and carries no entries over.
  const { t } = useLanguage()
  const close = () => dialog.onOpenChange(false)
  return (
    <Drawer {...dialog}>
      <DrawerContent title={t(template ? 'checklists.editTemplate' : 'checklists.newTemplate')} size="large">
        {template ? (
          <SavedTemplate template={template} onDone={close} />
        ) : (
          <NewTemplate branchId={defaultBranchId} onDone={close} />
        )}
      </DrawerContent>
    </Drawer>
  )
}

function NewTemplate({ branchId, onDone }: { branchId: string | null; onDone: () => void }) {
  const { t } = useLanguage()
  const { accessibleBranches } = useUserBranches({ moduleName: 'tasks' })
  const { createTemplates } = useChecklistMutations()
  // Somebody with a single branch has it chosen already, whatever branch was passed in. With more,
  // the passed one is taken, and null leaves the field empty.
  const only = accessibleBranches.length === 1 ? accessibleBranches[0]!.id : branchId
  const form = useForm(templateSchema, {
    defaultValues: { ...CHECKLIST_TEMPLATE_FORM_DEFAULTS, branchIds: only ? [only] : [], items: [newItem()] },
  })
  const create = async (entries: Entries) => {
    // This form has no switch for is_active, so the column is taken out and not sent.
    const { is_active: _, ...template } = recordOf(entries)
    // The notice of a failure has been shown by the mutation itself. The rejection is turned into
    // false here, so the form gets an answer instead of an error and onDone is not called.
    return createTemplates.mutateAsync({ branchIds: entries.branchIds, template }).then(onDone, () => false as const)
  }
  return (
    <Form form={form} onSubmit={create} foot={<Foot onClose={onDone} save={t('checklists.create')} />}>
      <FormField form={form} name="name" label={t('checklists.name')}>
        {(field) => <TextInput {...field} placeholder={t('checklists.namePlaceholder')} />}
      </FormField>
      <FormField form={form} name="branchIds" label={t('checklists.branches')}>
        {(field) => (
          <MultiSelect {...field} options={accessibleBranches.map(({ id, name }) => ({ value: id, label: name }))} />
        )}
      </FormField>
      <Content form={form} />
    </Form>
  )
}

/**
 * The branch is shown but cannot be changed: it is not a field of the form, and only what recordOf
 * gives is compared and sent.
 */
function SavedTemplate({ template, onDone }: { template: ChecklistTemplate; onDone: () => void }) {
  const { t, currentLanguage } = useLanguage()
  const { updateTemplate } = useChecklistMutations()
  const form = useForm(templateSchema, {
    values: entriesOf(template),
    // Goes through the same entriesOf as the values above, so the newest row and the one being
    // edited have the same shape and can be compared.
    newest: async () => entriesOf(await newestRow('checklist_templates', template.id)),
  })
  // The changes the form hands over are named after its fields, not after columns, so they are
  // left aside and worked out again from the two full states.
  const save = async (entries: Entries, _changes: Partial<Entries>, before: Entries) => {
    // Both states are turned into columns first. Sending only the difference keeps this save from
    // writing old values over columns that somebody else has changed in the meantime.
    const data = changesOf(recordOf(before), recordOf(entries))
    // With nothing changed, the drawer closes without a request and without a notice.
    if (Object.keys(data).length === 0) return onDone()
    return updateTemplate.mutateAsync({ templateId: template.id, data }).then(onDone, () => false as const)
  }
  // Without a day in the config this is undefined, and ScheduleFields then gets no day to speak
  // of.
  const onceOn = template.schedule_config.scheduled_date
  return (
    <Form form={form} onSubmit={save} foot={<Foot onClose={onDone} save={t('checklists.saveChanges')} />}>
      <FormField form={form} name="name" label={t('checklists.name')}>
        {(field) => <TextInput {...field} placeholder={t('checklists.namePlaceholder')} />}
      </FormField>
      <Field label={t('checklists.branch')} help={t('checklists.branchStays')} disabled>
        <TextInput value={template.branches?.name} disabled />
      </Field>
      <Content form={form} onceOn={onceOn && writeDay(onceOn, currentLanguage)} />
      <FormField form={form} name="isActive" help={t('checklists.activeHint')}>
        {(field) => <Switch {...field} label={t('checklists.active')} />}
      </FormField>
    </Form>
  )
}

/**
 * Takes its props from ScheduleFields, to which it hands both on, so the two cannot drift apart.
 * The name stays outside, since the branch field has its place between it and these fields.
 */
function Content({ form, onceOn }: Parameters<typeof ScheduleFields>[0]) {
  const { t } = useLanguage()
  return (
    <>
      <FormField form={form} name="description" label={t('checklists.description')}>
        {(field) => <Textarea {...field} rows={2} placeholder={t('checklists.descriptionPlaceholder')} />}
      </FormField>
      <ScheduleFields form={form} onceOn={onceOn} />
      <FormField form={form} name="items" label={t('checklists.checklistItems')} help={t('checklists.itemsHint')}>
        {({ value, onValueChange }) => <ItemsField value={value} onValueChange={onValueChange} />}
      </FormField>
    </>
  )
}

/**
 * Cancelling calls the same onClose that follows a save, but sends nothing.
 */
function Foot({ onClose, save }: { onClose: () => void; save: string }) {
  const { t } = useLanguage()
  return (
    <ActionBar>
      <Button onClick={onClose}>{t('checklists.cancel')}</Button>
      <SubmitButton>{save}</SubmitButton>
    </ActionBar>
  )
}
