/*
 * Shows and edits one employee's sanitary booklet. The answers open each other step by step: the
 * checkbox reveals the certificate strip, and the strip reveals either the two validity dates or
 * the expected date, with the scans below for both of these answers. There is no save button: each
 * control passes its own field to `change`, and the merged data comes back through `shown`.
 */
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Checkbox, DateInput, Field, Loaded, Section, Strip } from '@/core/ui'
import { DocumentFiles } from '../documents/DocumentFiles'
import type { EmployeeHere } from '../documents/kinds'
import { bookletState } from './booklet'
import { useBookletWords } from './useBookletWords'
import { useSanepidInfo } from './useSanepidInfo'

/** The sanitary booklet that work with food asks for. What is hidden keeps its value. */
export default function EmployeeSanepidTab({ userId, organizationId }: EmployeeHere) {
  const { t } = useLanguage()
  // Without the right to edit this tab the controls stay visible but locked.
  const disabled = !usePermissions().canEditField('employees', 'sanepid_tab')
  // An employee without a row yet gets the defaults, where `is_required` is false, so only the
  // checkbox appears. A control names just its own field, which is why switching the strip from
  // "tak" to "nie" and back brings the same dates into view again.
  const { shown, change } = useSanepidInfo({ userId, organizationId })
  // Undefined until the data has loaded, hence the `state?.waits` further down. The hint under the
  // end date appears only for a state that waits: a certificate with 30 days left gets one, with
  // 31 days left none. The strip's handler has a parameter of the same name, which is the chosen
  // answer and not this state.
  const state = shown.data && bookletState(shown.data)
  // A hook has to run on every render, so it is called here and the function it returns is used
  // inside the conditional part.
  const wordsOf = useBookletWords()
  return (
    <Loaded from={shown}>
      {({ is_required, has_certificate, certificate_from_date, certificate_to_date, in_progress_until_date }) => (
        <>
          <div className="mb-8 grid gap-5 pt-2">
            <Checkbox
              label={t('sanepidTab.isRequired')}
              value={is_required}
              onValueChange={(required) => change({ is_required: required })}
              disabled={disabled}
            />
            {is_required && (
              <Field label={t('sanepidTab.hasCertificate')} disabled={disabled}>
                <Strip
                  aria-label={t('sanepidTab.hasCertificate')}
                  value={has_certificate}
                  onValueChange={(state) => change({ has_certificate: state })}
                  disabled={disabled}
                  options={[
                    { value: 'tak', label: t('sanepidTab.yes') },
                    { value: 'w_trakcie', label: t('sanepidTab.inProgress') },
                    { value: 'nie', label: t('sanepidTab.no') },
                  ]}
                />
              </Field>
            )}
            {is_required && has_certificate === 'tak' && (
              <div className="grid gap-5 md:grid-cols-2">
                <Field label={t('sanepidTab.certificateFrom')} disabled={disabled}>
                  <DateInput
                    savedAtOnce
                    value={certificate_from_date}
                    onValueChange={(day) => change({ certificate_from_date: day })}
                    disabled={disabled}
                  />
                </Field>
                <Field label={t('sanepidTab.certificateTo')} help={state?.waits && wordsOf(state)} disabled={disabled}>
                  <DateInput
                    savedAtOnce
                    ahead
                    value={certificate_to_date}
                    onValueChange={(day) => change({ certificate_to_date: day })}
                    disabled={disabled}
                  />
                </Field>
              </div>
            )}
            {is_required && has_certificate === 'w_trakcie' && (
              <div className="grid gap-5 md:grid-cols-2">
                <Field label={t('sanepidTab.progressUntil')} disabled={disabled}>
                  <DateInput
                    savedAtOnce
                    ahead
                    value={in_progress_until_date}
                    onValueChange={(day) => change({ in_progress_until_date: day })}
                    disabled={disabled}
                  />
                </Field>
              </div>
            )}
          </div>
          {is_required && has_certificate !== 'nie' && (
            <Section title={t('sanepidTab.attachments')}>
              <DocumentFiles table="employee_sanepid_documents" userId={userId} organizationId={organizationId} />
            </Section>
          )}
        </>
      )}
    </Loaded>
  )
}
