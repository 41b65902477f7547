/*
 * Enters a new corrective action or edits a stored one, in the order problem, answer, source,
 * deadline and cause. The record, the schema and the empty values meet in useRecordForm, and the
 * parsed entry goes to saveCorrectiveAction. The status has no field here, because it is moved on
 * by the step button in the list.
 */
import { useLanguage } from '@/core/texts'
import { DateInput, FormField, Select, Textarea } from '@/core/ui'
import { choicesOf } from '../../registers/choices'
import { RecordForm } from '../../registers/RecordForm'
import { useRecordForm } from '../../registers/useRecordForm'
import { actionSources, correctiveSchema, emptyAction, enteredFrom } from './correctiveForm'
import { type CorrectiveAction, useCorrectiveActionWrites } from './useCorrectiveActions'

export function CorrectiveActionForm({
  branchId,
  record,
  onDone,
}: {
  branchId: string
  /**
   * Null for a new action, and with it the wording of the save button changes.
   */
  record: CorrectiveAction | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  // One id serves both cases, so the save below can pass it without a test.
  const { id, form } = useRecordForm('haccp_corrective_actions', record, correctiveSchema, emptyAction, enteredFrom)
  const { saveCorrectiveAction } = useCorrectiveActionWrites()
  // The changes go along only for an existing record; undefined tells the save that the whole
  // entry is new.
  return (
    <RecordForm
      form={form}
      save={(entered, changes) => saveCorrectiveAction(id, branchId, entered, record ? changes : undefined)}
      saveLabel={t(record ? 'common.save' : 'haccp.addCorrectiveAction')}
      onDone={onDone}
    >
      <FormField form={form} name="issue_description" label={t('haccp.issueDescription')}>
        {(field) => <Textarea {...field} />}
      </FormField>
      <FormField form={form} name="action_taken" label={t('haccp.actionTaken')}>
        {(field) => <Textarea {...field} />}
      </FormField>
      <FormField form={form} name="source_type" label={t('haccp.issueSource')}>
        {(field) => <Select {...field} options={choicesOf(actionSources, t)} />}
      </FormField>
      <FormField form={form} name="deadline" label={t('haccp.actionDeadline')}>
        {(field) => <DateInput {...field} ahead />}
      </FormField>
      <FormField form={form} name="root_cause" label={t('haccp.rootCause')}>
        {(field) => <Textarea {...field} />}
      </FormField>
    </RecordForm>
  )
}
