/*
 * Draws the sign-up form over state that lives in form. Each input hands change just the field it
 * edits, and the new entry comes back to be drawn and judged again. Two judgements run on every
 * render: fieldErrors picks the texts at the fields, and isReady decides whether the button can be
 * pressed. Submitting goes to form.submit, which applies stricter checks before anything is sent.
 */
import { PageLink } from '@/core/routes/PageLink'
import { Button, Checkbox, Field, TextInput } from '@/core/ui'
import { BotChallengeField } from '../challenge/BotChallengeField'
import type { BotChallenge } from '../challenge/useBotChallenge'
import { PasswordInput } from '../passwords/PasswordInput'
import { CompanyFields } from './company/CompanyFields'
import { fieldErrors, isReady } from './signUpEntry'
import type { SignUpFormState } from './useSignUpForm'

/**
 * The star is for the eye only; aria-hidden keeps screen readers from reading it out. It marks
 * both consents and the legend below them.
 */
const Required = () => (
  <span className="text-red" aria-hidden>
    *
  </span>
)

/**
 * The password field reports twice: onChange brings the text, onValidChange the verdict that lands
 * in isPasswordValid. The button and the error text rely on that verdict, so without onValidChange
 * the form could never become ready.
 */
export function SignUpPanel({
  form,
  challenge,
  isBusy,
}: {
  form: SignUpFormState
  challenge: BotChallenge
  isBusy: boolean
}) {
  // Accepting either consent through change also turns form.showErrors on, so ticking a box can
  // make messages appear at fields further up.
  const { entry, company, change } = form
  // While showErrors is false, the one message that can appear is a repeat that differs: password
  // 'abc' with repeated 'ab' is told at once, an empty name is not.
  const errors = fieldErrors(entry, form.showErrors)
  // An enabled button does not promise a valid entry: the phone '600700800x' has ten characters
  // and passes isReady, and form.submit then refuses it.
  return (
    <form
      className="grid gap-5"
      onSubmit={(event) => {
        event.preventDefault()
        void form.submit()
      }}
    >
      <Field label="Imię i nazwisko" error={errors.fullName}>
        <TextInput
          name="name"
          autoComplete="name"
          placeholder="Jan Kowalski"
          required
          value={entry.fullName}
          onValueChange={(fullName) => change({ fullName })}
        />
      </Field>
      <Field label="Adres e-mail" error={errors.email}>
        <TextInput
          type="email"
          name="email"
          autoComplete="username"
          autoCapitalize="none"
          placeholder="jan@twojafirma.pl"
          required
          value={entry.email}
          onValueChange={(email) => change({ email })}
        />
      </Field>
      <Field label="Numer telefonu" error={errors.phone}>
        <TextInput
          type="tel"
          name="tel"
          inputMode="tel"
          autoComplete="tel"
          placeholder="+48 600 700 800"
          required
          value={entry.phone}
          onValueChange={(phone) => change({ phone })}
        />
      </Field>
      <CompanyFields company={company} showErrors={form.showErrors} />
      <Field label="Hasło" error={errors.password}>
        <PasswordInput
          name="new-password"
          autoComplete="new-password"
          required
          showRequirements
          showStrengthBar
          value={entry.password}
          onChange={(event) => change({ password: event.target.value })}
          onValidChange={(isPasswordValid) => change({ isPasswordValid })}
        />
      </Field>
      <Field label="Powtórz hasło" error={errors.repeated}>
        <PasswordInput
          name="repeated-password"
          autoComplete="new-password"
          required
          value={entry.repeated}
          onChange={(event) => change({ repeated: event.target.value })}
        />
      </Field>
      <div className="grid gap-1 text-sm">
        <Checkbox
          value={entry.hasAcceptedTerms}
          onValueChange={(hasAcceptedTerms) => change({ hasAcceptedTerms })}
          label={
            <>
              Akceptuję{' '}
              <PageLink to="/regulamin" target="_blank" inText>
                Regulamin
              </PageLink>{' '}
              serwisu Kelmora <Required />
            </>
          }
        />
        <Checkbox
          value={entry.hasAcceptedPrivacy}
          onValueChange={(hasAcceptedPrivacy) => change({ hasAcceptedPrivacy })}
          label={
            <>
              Zapoznałem/am się z{' '}
              <PageLink to="/polityka-prywatnosci" target="_blank" inText>
                Polityką Prywatności
              </PageLink>{' '}
              i wyrażam zgodę na przetwarzanie moich danych osobowych zgodnie z RODO <Required />
            </>
          }
        />
        <p className="mt-2 text-xs text-soft">
          <Required /> Pola wymagane
        </p>
      </div>
      <BotChallengeField challenge={challenge} />
      <Button type="submit" variant="primary" busy={isBusy} disabled={!isReady(entry, company.entry)}>
        {isBusy ? 'Tworzenie konta...' : 'Utwórz konto'}
      </Button>
    </form>
  )
}
