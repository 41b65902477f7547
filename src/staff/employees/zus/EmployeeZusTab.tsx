/*
 * Shows and edits an employee's social insurance status, tax office and, for students, the end
 * date and the student card. Values come from `useZusInfo`, and each control passes its new value
 * straight back through `change`, so there is no submit button. Choosing a status decides which of
 * the student parts are drawn.
 */
import { usePermissions } from '@/core/permissions'
import { type TextKey, useLanguage } from '@/core/texts'
import { DateInput, Field, Loaded, Section, Select } from '@/core/ui'
import { DocumentFiles } from '../documents/DocumentFiles'
import type { EmployeeHere } from '../documents/kinds'
import { TaxOfficeFields } from './TaxOfficeFields'
import { useZusInfo } from './useZusInfo'
import { zusStatuses } from './words'

/**
 * `Object.entries` widens the keys to string, and the cast restores them so that `change` accepts
 * the chosen status. The options appear in the order of `zusStatuses`; their words are translated
 * on render, so they follow the language.
 */
const statuses = Object.entries(zusStatuses) as [keyof typeof zusStatuses, TextKey][]

/** Social insurance, the proof of being a student, and the tax office. What is hidden keeps its value. */
export default function EmployeeZusTab({ userId, organizationId }: EmployeeHere) {
  const { t } = useLanguage()
  // One permission governs the status, the date and the tax office together; the student card's
  // files are not passed this flag.
  const disabled = !usePermissions().canEditField('employees', 'zus_tab')
  // `change` is given just the field that was edited. Switching from 'student' to another status
  // thus sends `zus_status` alone, and the hidden date is not cleared by it.
  const { shown, change } = useZusInfo({ userId, organizationId })
  return (
    <Loaded from={shown}>
      {({ zus_status, student_until_date, tax_office }) => (
        <>
          <div className="mb-8 grid gap-5 pt-2 md:grid-cols-2">
            <Field label={t('zusTab.zusStatus')} disabled={disabled}>
              <Select
                value={zus_status}
                onValueChange={(status) => change({ zus_status: status })}
                options={statuses.map(([value, words]) => ({ value, label: t(words) }))}
                disabled={disabled}
              />
            </Field>
            {zus_status === 'student' && (
              <Field label={t('zusTab.studentUntil')} disabled={disabled}>
                <DateInput
                  savedAtOnce
                  value={student_until_date}
                  onValueChange={(day) => change({ student_until_date: day })}
                  disabled={disabled}
                />
              </Field>
            )}
          </div>
          <Section title={t('zusTab.taxOffice')}>
            <TaxOfficeFields
              value={tax_office}
              onValueChange={(office) => change({ tax_office: office })}
              disabled={disabled}
            />
          </Section>
          {zus_status === 'student' && (
            <Section title={t('zusTab.studentCard')}>
              <DocumentFiles table="employee_zus_documents" userId={userId} organizationId={organizationId} />
            </Section>
          )}
        </>
      )}
    </Loaded>
  )
}
