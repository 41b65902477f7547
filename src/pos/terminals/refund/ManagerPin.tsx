/*
 * Shows a numeric field for a PIN as long as pin is a string.
 */
import { useLanguage } from '@/core/texts'
import { Field, PasswordInput } from '@/core/ui'

/** Appears once the backend has asked for it. */
export function ManagerPin({ pin, onChange }: { pin: string | null; onChange: (pin: string) => void }) {
  const { t } = useLanguage()
  // Null hides the field; an empty string shows it empty, so the two must not be merged.
  if (pin === null) return null
  return (
    <Field label={t('cardRefund.pin')}>
      <PasswordInput
        inputMode="numeric"
        autoComplete="one-time-code"
        placeholder={t('cardRefund.pinHere')}
        value={pin}
        onValueChange={onChange}
      />
    </Field>
  )
}
