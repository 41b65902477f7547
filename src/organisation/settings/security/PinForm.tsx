/*
 * Takes a PIN of four to six digits twice and hands it to onSubmit; saving it and closing the
 * dialog are the caller's part.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Field, TextInput } from '@/core/ui'
import { DialogForm } from './DialogForm'

/**
 * Cuts what is typed; the pattern in isComplete has its own 6, so the two must change together.
 */
const LONGEST = 6

export function PinForm({ isSet, onSubmit }: { isSet: boolean; onSubmit: (pin: string) => Promise<void> }) {
  const { t } = useLanguage()
  const [pin, setPin] = useState('')
  const [repeated, setRepeated] = useState('')
  const entry = (value: string, set: (digits: string) => void) => ({
    type: 'password',
    inputMode: 'numeric' as const,
    autoComplete: 'off',
    placeholder: t('settings.pin.digits'),
    value,
    // Drops what is not a digit before it cuts: 12a34567 becomes 1234567 and then 123456.
    onValueChange: (typed: string) => set(typed.replace(/\D/g, '').slice(0, LONGEST)),
  })
  // The difference is reported once the repeat is as long as the PIN: for 1234, a repeat of 12 is
  // no error yet, but 1235 is.
  return (
    <DialogForm
      action={t(isSet ? 'settings.pin.change' : 'settings.pin.set')}
      isComplete={/^\d{4,6}$/.test(pin) && pin === repeated}
      onSubmit={() => onSubmit(pin)}
    >
      <Field label={t(isSet ? 'settings.pin.new' : 'settings.pin.pin')}>
        <TextInput {...entry(pin, setPin)} />
      </Field>
      <Field
        label={t('settings.pin.repeat')}
        error={repeated.length >= pin.length && repeated !== pin && t('settings.pin.differ')}
      >
        <TextInput {...entry(repeated, setRepeated)} />
      </Field>
    </DialogForm>
  )
}
