/*
 * Signs a partner in by e-mail and password or through Google, and sends him to his dashboard. The
 * form keeps its two values in local state; submitting passes them with the challenge token to
 * login, by way of the entry shared with PartnerDoor. That entry holds the busy state for both
 * ways in, so the form and the Google button are busy together.
 */
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { BotChallengeField, PartnerAuthProvider, PasswordInput, useBotChallenge, usePartnerAuth } from '@/auth'
import { Button, Field, notify, TextInput } from '@/core/ui'
import { PartnerDoor, useEntry } from './PartnerDoor'

/**
 * The form is a component of its own because usePartnerAuth has to run below the provider.
 */
export default function PartnerLogin() {
  return (
    <PartnerAuthProvider>
      <SignIn />
    </PartnerAuthProvider>
  )
}

function SignIn() {
  const { login } = usePartnerAuth()
  const navigate = useNavigate()
  const challenge = useBotChallenge()
  const entry = useEntry(challenge)
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  // The work runs only once the challenge is solved. A returned error is shown and renews the
  // challenge, since the next try needs a new token; the second callback runs on success alone.
  const submit = () =>
    entry.send(
      () => login(email, password, challenge.token),
      () => {
        notify.success('Zalogowano pomyślnie')
        void navigate('/partner/dashboard')
      },
    )
  return (
    <PartnerDoor
      title="Panel Partnera"
      subtitle="Zaloguj się do panelu partnerskiego Kelmory"
      entry={entry}
      google={{ separator: 'lub zaloguj się przez', label: 'Zaloguj przez Google' }}
      other={{ question: 'Nie masz konta?', label: 'Zarejestruj się', to: '/partner/register' }}
    >
      <form
        className="grid gap-5"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and reload the page.
          event.preventDefault()
          void submit()
        }}
      >
        <Field label="Email">
          <TextInput
            type="email"
            name="email"
            autoComplete="username"
            autoCapitalize="none"
            placeholder="jan@twojafirma.pl"
            required
            value={email}
            onValueChange={setEmail}
          />
        </Field>
        <Field label="Hasło">
          <PasswordInput
            name="password"
            autoComplete="current-password"
            required
            value={password}
            onChange={(event) => setPassword(event.target.value)}
          />
        </Field>
        <BotChallengeField challenge={challenge} />
        <Button type="submit" variant="primary" busy={entry.isBusy}>
          Zaloguj się
        </Button>
      </form>
    </PartnerDoor>
  )
}
