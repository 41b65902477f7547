/*
 * Makes somebody a partner in one of two ways, chosen by whether he is signed in. A stranger goes
 * through signUp, which checks the passwords, registers a new account behind the challenge and
 * ends on a panel about the confirmation e-mail. A signed-in user goes through join, which adds a
 * partner to his account and asks for no address, password or challenge. Both ways share the typed
 * values and the busy state of one entry.
 */
import { useState } from 'react'
import { BotChallengeField, Door, PartnerAuthProvider, PasswordInput, useBotChallenge, usePartnerAuth } from '@/auth'
import { Button, ButtonLink, Field, notify, TextInput } from '@/core/ui'
import { becomePartner } from './becomePartner'
import { PartnerDoor, useEntry } from './PartnerDoor'

export default function PartnerRegister() {
  return (
    <PartnerAuthProvider>
      <Registration />
    </PartnerAuthProvider>
  )
}

/**
 * Starting values of all the inputs; their keys also make up the type Entry, so a new input starts
 * here.
 */
const empty = { full_name: '', email: '', company_name: '', phone: '', password: '', repeated: '' }
type Entry = typeof empty

const subtitle = 'Polecaj Kelmora i zarabiaj prowizję od każdego klienta'

function Registration() {
  const { user, register, refreshPartner, logout } = usePartnerAuth()
  // Called for signed-in users too, since hooks may not depend on a condition; only the field is
  // left out for them.
  const challenge = useBotChallenge()
  const entry = useEntry(challenge)
  const [told, setTold] = useState(empty)
  const [isDone, setDone] = useState(false)
  // Gives the value and the setter of one input, ready to be spread into a TextInput. The password
  // inputs hand over an event instead, so they call onValueChange themselves.
  const change = (name: keyof Entry) => ({
    value: told[name],
    // Builds on the latest state and not on the rendered one, so that several inputs filled before
    // the next render, as by autofill, do not undo each other.
    onValueChange: (value: string) => setTold((known) => ({ ...known, [name]: value })),
  })

  function signUp() {
    const { email, password, repeated, full_name } = told
    // Finds the first problem only: "abc" and "abd" are reported as different, "abc" twice as too
    // short, and eight equal characters pass with null.
    const problem =
      password !== repeated
        ? 'Hasła nie są identyczne'
        : password.length < 8
          ? 'Hasło musi mieć minimum 8 znaków'
          : null
    // An optional field left blank, or filled with spaces, is passed on as undefined and not as an
    // empty text.
    const company_name = told.company_name.trim() || undefined
    const phone = told.phone.trim() || undefined
    // A password problem is returned as if registering had failed, so send shows it and renews the
    // challenge as for any other error. A missing challenge is reported before it.
    return entry.send(
      async () =>
        problem ? { error: problem } : register({ email, password, full_name, company_name, phone }, challenge.token),
      () => setDone(true),
    )
  }

  /** Whoever has an account joins with it. */
  const join = () =>
    entry.whileBusy(async () => {
      // The backend function knows the typed name as contact_name.
      const { full_name: contact_name, company_name, phone } = told
      const failure = await becomePartner({ contact_name, company_name, phone })
      // Null means success. Nothing navigates here: once the partner is read again, PartnerDoor
      // redirects to the dashboard.
      if (failure) notify.error(failure)
      else await refreshPartner()
    })

  // Stands after all the hooks, whose order must not change between renders, and before
  // PartnerDoor, so that its redirect does not replace this panel.
  if (isDone)
    return (
      <Door title="Rejestracja zakończona!">
        <p>
          Sprawdź swoją skrzynkę email, aby potwierdzić konto. Po potwierdzeniu, administrator aktywuje Twoje konto
          partnerskie i ustali warunki współpracy.
        </p>
        <ButtonLink variant="primary" to="/partner/login">
          Przejdź do logowania
        </ButtonLink>
      </Door>
    )
  return (
    <PartnerDoor
      title="Zostań Partnerem"
      subtitle={subtitle}
      entry={entry}
      google={user ? null : { separator: 'lub zarejestruj się przez', label: 'Zarejestruj przez Google' }}
      other={user ? null : { question: 'Masz już konto?', label: 'Zaloguj się', to: '/partner/login' }}
    >
      {user && (
        <p>
          Dołączysz z kontem <b className="break-words">{user.email}</b>. Hasło się nie zmienia.
        </p>
      )}
      <form
        className="grid gap-5"
        onSubmit={(event) => {
          event.preventDefault()
          void (user ? join() : signUp())
        }}
      >
        <Field label="Imię i nazwisko *">
          <TextInput {...change('full_name')} name="name" autoComplete="name" placeholder="Jan Kowalski" required />
        </Field>
        {!user && (
          <Field label="Email *">
            <TextInput
              {...change('email')}
              type="email"
              name="email"
              autoComplete="username"
              autoCapitalize="none"
              placeholder="jan@twojafirma.pl"
              required
            />
          </Field>
        )}
        <Field label="Nazwa firmy (opcjonalnie)">
          <TextInput
            {...change('company_name')}
            name="organization"
            autoComplete="organization"
            placeholder="Nazwa Twojej firmy"
          />
        </Field>
        <Field label="Telefon (opcjonalnie)">
          <TextInput {...change('phone')} type="tel" name="tel" autoComplete="tel" placeholder="+48 123 456 789" />
        </Field>
        {!user && (
          <>
            <Field label="Hasło *">
              <PasswordInput
                name="new-password"
                autoComplete="new-password"
                placeholder="Minimum 8 znaków"
                required
                value={told.password}
                onChange={(event) => change('password').onValueChange(event.target.value)}
              />
            </Field>
            <Field label="Potwierdź hasło *">
              <PasswordInput
                name="repeated-password"
                autoComplete="new-password"
                required
                value={told.repeated}
                onChange={(event) => change('repeated').onValueChange(event.target.value)}
              />
            </Field>
            <BotChallengeField challenge={challenge} />
          </>
        )}
        <Button type="submit" variant="primary" busy={entry.isBusy}>
          {user ? 'Zostań partnerem' : 'Zarejestruj się'}
        </Button>
        {user && (
          <Button variant="plain" disabled={entry.isBusy} onClick={logout}>
            Użyj innego konta
          </Button>
        )}
      </form>
    </PartnerDoor>
  )
}
