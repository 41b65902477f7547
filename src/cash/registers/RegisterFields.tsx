/*
 * Draws the checkboxes and the cash limit that the dialogs for adding and editing a register have
 * in common. The caller owns the form, and this part watches two of its values to decide which
 * fields are shown.
 */
import { useWatch, type UseFormReturn } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { Checkbox, FormField, MoneyInput } from '@/core/ui'
import type { RegisterEntries } from './registerForm'

/** What a register is used for. */
export function RegisterFields<Entries extends RegisterEntries, Output>({
  form: ofEntries,
}: {
  form: UseFormReturn<Entries, unknown, Output>
}) {
  const { t } = useLanguage()
  // TypeScript can't resolve field names on a generic entries type, so the form is viewed as one
  // of plain RegisterEntries. That holds as long as this component touches only names from
  // RegisterEntries.
  const form = ofEntries as unknown as UseFormReturn<RegisterEntries, unknown, Output>
  // The order of the names must match the destructuring. Watching them redraws the fields as soon
  // as a tick changes.
  const [isReported, isSafe] = useWatch({ control: form.control, name: ['include_in_daily_report', 'is_safe'] })
  return (
    <>
      <FormField form={form} name="available_for_pos" help={t('cash.availableForPosHint')}>
        {(field) => <Checkbox {...field} label={t('cash.availableForPos')} />}
      </FormField>
      <FormField form={form} name="available_for_wages" help={t('cash.availableForWagesHint')}>
        {(field) => <Checkbox {...field} label={t('cash.availableForWages')} />}
      </FormField>
      <FormField form={form} name="is_safe" help={t('cash.isSafeHint')}>
        {(field) => (
          <Checkbox
            {...field}
            label={t('cash.isSafe')}
            onValueChange={(on) => {
              // This handler replaces the one spread in with field, so the tick has to be passed
              // on by hand. Then one dependent entry is cleared: ticking turns off
              // available_for_pos, and unticking turns off always_show_safe_transfer, whose field
              // disappears and would otherwise keep its value unseen.
              field.onValueChange(on)
              // nobody sells out of a safe, unless somebody ticks that again
              form.setValue(on ? 'available_for_pos' : 'always_show_safe_transfer', false, { shouldDirty: true })
            }}
          />
        )}
      </FormField>
      {isSafe && (
        <FormField
          form={form}
          name="always_show_safe_transfer"
          help={t('cash.alwaysShowSafeTransferHint')}
          className="ml-8"
        >
          {(field) => <Checkbox {...field} label={t('cash.alwaysShowSafeTransfer')} />}
        </FormField>
      )}
      {/* reports never offer a safe */}
      {!isSafe && (
        <FormField form={form} name="include_in_daily_report" help={t('cash.includeInDailyReportHint')}>
          {(field) => <Checkbox {...field} label={t('cash.includeInDailyReport')} />}
        </FormField>
      )}
      {isReported && !isSafe && (
        <FormField
          form={form}
          name="max_cash_for_report"
          label={t('cash.maxCashForReport')}
          help={t('cash.maxCashForReportHint')}
        >
          {(field) => <MoneyInput {...field} />}
        </FormField>
      )}
    </>
  )
}
