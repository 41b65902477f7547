/*
 * Draws the sign-in form and keeps no state of its own. Typed text goes up through the setters in
 * form and comes back as values, and submitting calls form.submit. What went wrong returns as
 * form.notice, which opens one of two alerts: a wrong password offers a new one, an unconfirmed
 * address offers the mail again. The button's label follows isCheckingUpdate and isBusy.
 */
import { CircleAlert, MailWarning } from 'lucide-react'
import { Alert, AlertTitle, Button, Field, TextInput } from '@/core/ui'
import { BotChallengeField } from '../challenge/BotChallengeField'
import type { BotChallenge } from '../challenge/useBotChallenge'
import { PasswordInput } from '../passwords/PasswordInput'
import { ResendButton } from './ResendButton'
import type { Resend } from './useResend'
import type { SignInFormState } from './useSignInForm'

export function SignInPanel({
  form,
  challenge,
  resend,
  isBusy,
  isCheckingUpdate,
  onForgotten,
}: {
  form: SignInFormState
  challenge: BotChallenge
  /**
   * Has a challenge field of its own inside the alert, apart from the form's. The mail goes to
   * form.unconfirmedEmail, so editing the address field afterwards does not redirect it.
   */
  resend: Resend
  isBusy: boolean
  /**
   * Outranks isBusy in the button's label: when both are true it reads 'Sprawdzanie
   * aktualizacji...', not 'Logowanie...'.
   */
  isCheckingUpdate: boolean
  onForgotten: () => void
}) {
  return (
    <form
      className="grid gap-5"
      onSubmit={(event) => {
        // Otherwise the browser would send the form itself and load the page anew, losing the
        // state held in React.
        event.preventDefault()
        // Submit gives false when the challenge is missing and a promise otherwise; nothing here
        // waits for either.
        void form.submit()
      }}
    >
      <Field label="Adres e-mail">
        <TextInput
          type="email"
          name="email"
          autoComplete="username"
          autoCapitalize="none"
          placeholder="jan@twojafirma.pl"
          required
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- everybody begins here
          autoFocus
          value={form.email}
          onValueChange={form.enterEmail}
        />
      </Field>
      <Field label="Hasło">
        <PasswordInput
          ref={form.passwordField}
          name="password"
          required
          value={form.password}
          onChange={(event) => form.enterPassword(event.target.value)}
        />
      </Field>
      <BotChallengeField challenge={challenge} />
      {form.notice === 'wrong password' && (
        <Alert variant="destructive">
          <CircleAlert aria-hidden />
          <AlertTitle>Nieprawidłowe hasło</AlertTitle>
          <p>
            Podane hasło jest nieprawidłowe. Jeśli nie pamiętasz hasła, kliknij poniżej, aby ustawić nowe — wyślemy Ci
            link na e-mail.
          </p>
          <Button className="mt-3 bg-sheet" onClick={form.changePassword}>
            Zmień hasło
          </Button>
        </Alert>
      )}
      {form.notice === 'unconfirmed' && (
        <Alert variant="wait">
          <MailWarning aria-hidden />
          <AlertTitle>Email nie został potwierdzony</AlertTitle>
          <p>
            Sprawdź swoją skrzynkę (w tym folder spam) lub wyślij email weryfikacyjny ponownie. Pamiętaj: konto musi
            zostać potwierdzone w ciągu 3 godzin od rejestracji.
          </p>
          <BotChallengeField challenge={resend.challenge} compact />
          <ResendButton resend={resend} email={form.unconfirmedEmail} className="mt-3 bg-sheet">
            Wyślij ponownie
          </ResendButton>
        </Alert>
      )}
      <Button type="submit" variant="primary" busy={isBusy}>
        {isCheckingUpdate ? 'Sprawdzanie aktualizacji...' : isBusy ? 'Logowanie...' : 'Zaloguj się'}
      </Button>
      <Button variant="plain" onClick={onForgotten}>
        Nie pamiętasz hasła?
      </Button>
    </form>
  )
}
