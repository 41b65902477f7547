/*
 * Enters a new audit or edits a stored one. useRecordForm joins the record, the schema and the
 * empty values into one form, and RecordForm runs the save with the parsed result. Areas and
 * recommendations are typed as plain text here and become lists only when auditSchema parses them,
 * so the fields need no list handling.
 */
import { useLanguage } from '@/core/texts'
import { Checkbox, DateInput, FieldRow, FormField, NumberInput, Select, Textarea, TextInput } from '@/core/ui'
import { choicesOf } from '../../registers/choices'
import { RecordForm } from '../../registers/RecordForm'
import { useRecordForm } from '../../registers/useRecordForm'
import { auditResults, auditSchema, auditTypes, emptyAudit, enteredFrom } from './auditForm'
import { type Audit, useAuditWrites } from './useAudits'

export function AuditForm({
  branchId,
  record,
  onDone,
}: {
  branchId: string
  /**
   * Null for a new audit. The save then passes no changes, which is how saveHaccpAudit knows to
   * add one.
   */
  record: Audit | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  // The order matters: the empty values serve a new audit, and enteredFrom turns the stored lists
  // of an existing one back into text that the fields can show.
  const { id, form } = useRecordForm('haccp_audits', record, auditSchema, emptyAudit, enteredFrom)
  const { saveHaccpAudit } = useAuditWrites()
  // Watched so that ticking the box renders the form again and brings up the deadline at once;
  // reading the value a single time would not follow the user.
  const needsActions = form.watch('corrective_actions_required')
  // An edit sends only what was changed, next to the full entry that a new audit needs. The score
  // is typed without decimals, and its range of 0 to 100 is kept by the schema and not by the
  // field.
  return (
    <RecordForm
      form={form}
      save={(entered, changes) => saveHaccpAudit(id, branchId, entered, record ? changes : undefined)}
      saveLabel={t(record ? 'common.save' : 'haccp.saveAudit')}
      onDone={onDone}
    >
      <FormField form={form} name="auditor_name" label={t('haccp.auditor')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="auditor_organization" label={t('haccp.auditorOrganization')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="audit_type" label={t('haccp.auditType')}>
        {(field) => <Select {...field} options={choicesOf(auditTypes, t)} />}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="overall_result" label={t('haccp.auditResult')}>
          {(field) => <Select {...field} options={choicesOf(auditResults, t)} />}
        </FormField>
        <FormField form={form} name="overall_score" label={t('haccp.auditScore')}>
          {(field) => <NumberInput {...field} unit="%" decimals={0} />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="areas_audited" label={t('haccp.areasAudited')} help={t('haccp.byCommas')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="recommendations" label={t('haccp.recommendations')} help={t('haccp.oneInALine')}>
        {(field) => <Textarea {...field} />}
      </FormField>
      <FormField form={form} name="corrective_actions_required">
        {(field) => <Checkbox {...field} label={t('haccp.needsActions')} />}
      </FormField>
      {needsActions && (
        <FormField form={form} name="corrective_actions_deadline" label={t('haccp.correctiveActionsDeadline')}>
          {(field) => <DateInput {...field} ahead />}
        </FormField>
      )}
    </RecordForm>
  )
}
