/*
 * Shows the form for the e-mailed code, while useTwoFactorCode holds the state and makes the
 * calls. Until the hook has finished starting, a progress line stands in place of the form. After
 * that, typing, submitting, sending again and giving up each go to a function of the hook, and its
 * values decide what is disabled, busy or shown as an error. The result reaches the parent through
 * the callbacks handed on to the hook.
 */
import { type SyntheticEvent, useEffect } from 'react'
import { SupportLink } from '@/core/routes/SupportLink'
import { Button, Checkbox, CodeInput, Field } from '@/core/ui'
import { Door } from '../../Door'
import { Progressing } from '../Progressing'
import { type TwoFactorOutcome, useTwoFactorCode } from './useTwoFactorCode'

/**
 * allSettled never rejects, so a chunk that fails to load disturbs nobody here; the import that
 * needs it later meets the failure itself.
 */
const loadNextPages = () =>
  Promise.allSettled([import('../login/LoginVerificationPage'), import('@/core/app/DashboardFrame')])

/** Confirms a sign-in by the code that was sent to the user's address. */
export function TwoFactorCodeForm({ userEmail, ...outcome }: TwoFactorOutcome & { userEmail: string }) {
  const form = useTwoFactorCode(outcome)
  const { isStarting } = form
  // Waits for the start to be over, so these downloads do not compete with the first calls.
  useEffect(() => {
    // while the user looks for the code, the next pages come
    if (!isStarting) void loadNextPages()
  }, [isStarting])

  // Without preventDefault the browser would submit the form itself and load the page anew.
  const submit = (event: SyntheticEvent) => {
    event.preventDefault()
    void form.verify()
  }
  // The button stays disabled below six characters.
  const isComplete = form.code.length === 6

  if (isStarting)
    return (
      <Door title="Weryfikacja dwuetapowa">
        <Progressing>Weryfikacja urządzenia...</Progressing>
      </Door>
    )
  return (
    <Door title="Weryfikacja dwuetapowa">
      <p>
        Wprowadź kod wysłany na <b className="break-words">{userEmail}</b>
      </p>
      <form className="grid gap-5" onSubmit={submit}>
        <Field
          label="Kod"
          help="Kod jest ważny przez 30 minut (żeby uniknąć problemów z opóźnioną dostawą maila)."
          error={form.error}
        >
          <CodeInput
            value={form.code}
            onValueChange={form.enterCode}
            readOnly={form.isVerifying}
            // oxlint-disable-next-line jsx-a11y/no-autofocus -- the page has nothing else to do
            autoFocus
          />
        </Field>
        {form.isToBeTrusted !== null && (
          <Checkbox
            label="Zapamiętaj to urządzenie na 30 dni"
            value={form.isToBeTrusted}
            onValueChange={form.setIsToBeTrusted}
          />
        )}
        <Button type="submit" variant="primary" disabled={!isComplete} busy={form.isVerifying}>
          {form.isVerifying ? 'Weryfikacja...' : 'Zweryfikuj'}
        </Button>
      </form>
      <div className="grid gap-3">
        <p className="text-sm text-soft">
          Nie widzisz wiadomości? Zajrzyj do folderu ze spamem albo wyślij kod ponownie. Jeśli nie masz już dostępu do
          tej skrzynki, napisz: <SupportLink>formularz kontaktowy</SupportLink>
        </p>
        <Button disabled={form.resendIn > 0} busy={form.isSending} onClick={form.resend}>
          {form.resendIn > 0 ? `Wyślij ponownie (${form.resendIn}s)` : 'Wyślij ponownie'}
        </Button>
      </div>
      <Button variant="plain" onClick={form.giveUp}>
        Wyloguj i spróbuj ponownie
      </Button>
    </Door>
  )
}
