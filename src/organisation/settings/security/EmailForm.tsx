/*
 * Takes a new email address twice and asks for the change. The form can be sent once both entries
 * are equal and not empty. onSent runs only when the change was accepted; otherwise the dialog
 * keeps its entries.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Field, notify, TextInput } from '@/core/ui'
import { DialogForm } from './DialogForm'
import { useEmailChange } from './useOwnAccount'

export function EmailForm({ present, onSent }: { present: string; onSent: (email: string) => void }) {
  const { t } = useLanguage()
  const change = useEmailChange()
  const [email, setEmail] = useState('')
  const [repeated, setRepeated] = useState('')

  async function send() {
    if (email.trim().toLowerCase() === present.toLowerCase()) notify.error(t('settings.emailChange.same'))
    else if (await change(email)) onSent(email.trim().toLowerCase())
  }
  const entry = { type: 'email', required: true, placeholder: 'anna@example.com', autoComplete: 'off' }
  return (
    <DialogForm
      action={t('settings.emailChange.action')}
      isComplete={email !== '' && email === repeated}
      onSubmit={send}
    >
      <Field label={t('settings.emailChange.present')}>
        {/* typing begins in the next field */}
        <TextInput value={present} readOnly tabIndex={-1} />
      </Field>
      <Field label={t('settings.emailChange.new')}>
        <TextInput {...entry} value={email} onValueChange={setEmail} />
      </Field>
      <Field
        label={t('settings.emailChange.repeat')}
        error={repeated !== '' && repeated !== email && t('settings.emailsNotMatch')}
      >
        <TextInput {...entry} value={repeated} onValueChange={setRepeated} />
      </Field>
    </DialogForm>
  )
}
