/*
 * Draws the inputs for one facility issue inside a form that the caller owns. Each input is tied
 * by its field name to a value of that form, so nothing is stored or sent from here. The
 * contractor and cost inputs are built once and then placed in one of two ways: inside a More
 * section for a new issue, openly among the others for an existing one.
 */
import type { UseFormReturn } from 'react-hook-form'
import type { z } from 'zod'
import { type TextKey, useLanguage } from '@/core/texts'
import { FormField, More, MoneyInput, Select, Textarea, TextInput } from '@/core/ui'
import { FACILITY_ISSUE_CATEGORIES, FACILITY_ISSUE_PRIORITIES, type IssueEntries, type issueSchema } from './issue'

export function IssueFields({
  form,
  branches,
  isNew,
}: {
  /**
   * The form holds the schema's input type, where category and priority may still be absent
   * because they have defaults. Its submit hands on IssueEntries, the parsed output.
   */
  form: UseFormReturn<z.input<typeof issueSchema>, unknown, IssueEntries>
  /**
   * With exactly one branch no branch input is drawn, so branch_id must then come from the form's
   * starting values. An empty list still draws the input, with nothing to pick.
   */
  branches: readonly { id: string; name: string }[]
  isNew: boolean
}) {
  const { t } = useLanguage()
  // Gives the options in the order the map is written. The entry low: 'facilityIssues.priorityLow'
  // becomes the value 'low' with its translated label.
  const optionsOf = (words: Record<string, TextKey>) =>
    Object.entries(words).map(([value, text]) => ({ value, label: t(text) }))
  // Kept in a constant because both outcomes of isNew below place it; a field added here appears
  // for new and existing issues alike.
  const mending = (
    <>
      <FormField form={form} name="contractor_name" label={t('facilityIssues.contractorName')} short>
        {(field) => <TextInput {...field} placeholder={t('facilityIssues.contractorNamePlaceholder')} />}
      </FormField>
      <FormField form={form} name="contractor_phone" label={t('facilityIssues.contractorPhone')} short>
        {(field) => <TextInput {...field} type="tel" autoComplete="off" />}
      </FormField>
      <FormField form={form} name="estimated_cost" label={t('facilityIssues.estimatedCost')} short>
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="actual_cost" label={t('facilityIssues.actualCost')} short>
        {(field) => <MoneyInput {...field} />}
      </FormField>
    </>
  )
  return (
    <>
      <FormField form={form} name="title" label={t('facilityIssues.issueTitle')}>
        {(field) => <TextInput {...field} placeholder={t('facilityIssues.issueTitlePlaceholder')} />}
      </FormField>
      {/* nobody is asked who has only one */}
      {branches.length !== 1 && (
        <FormField form={form} name="branch_id" label={t('facilityIssues.branch')}>
          {(field) => (
            <Select
              {...field}
              placeholder={t('facilityIssues.selectBranch')}
              options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            />
          )}
        </FormField>
      )}
      <FormField form={form} name="category" label={t('facilityIssues.category')} short>
        {(field) => <Select {...field} options={optionsOf(FACILITY_ISSUE_CATEGORIES)} />}
      </FormField>
      <FormField form={form} name="priority" label={t('facilityIssues.priority')} short>
        {(field) => <Select {...field} options={optionsOf(FACILITY_ISSUE_PRIORITIES)} />}
      </FormField>
      <FormField form={form} name="description" label={t('facilityIssues.description')}>
        {(field) => <Textarea {...field} rows={3} placeholder={t('facilityIssues.descriptionPlaceholder')} />}
      </FormField>
      {isNew ? (
        <More title={t('facilityIssues.mending')} className="k-wide">
          <div className="k-form">{mending}</div>
        </More>
      ) : (
        mending
      )}
    </>
  )
}
