/*
 * Holds the typed address and password and runs the sign-in. A submit passes the challenge, takes
 * the page's work lock, awaits beforeSignIn and then calls signIn. A failure goes to explain,
 * which sets the notice that the panel shows, and the challenge is renewed after either outcome.
 */
import { useRef, useState } from 'react'
import type { BackendError } from '@/core/client/connection'
import { typedEarly } from '@/core/earlyPage'
import { useAuth } from '../AuthProvider'
import { isUnconfirmed, isWrongPassword } from '../account/failures'
import type { BotChallenge } from '../challenge/useBotChallenge'
import { isProven } from './isProven'
import type { PageWork } from './usePageWork'

/** The sign-in with a password; after two wrong ones the page for a new one opens. */
export function useSignInForm({
  work,
  challenge,
  beforeSignIn,
  onForgotten,
}: {
  work: PageWork
  challenge: BotChallenge
  beforeSignIn: () => Promise<void>
  onForgotten: (email: string) => void
}) {
  const { signIn } = useAuth()
  // Passed as a function, so the early text is read for the first render and not on each one.
  const [email, setEmail] = useState(() => typedEarly('email'))
  const [password, setPassword] = useState(() => typedEarly('password'))
  const [notice, setNotice] = useState<'wrong password' | 'unconfirmed' | null>(null)
  const [unconfirmedEmail, setUnconfirmedEmail] = useState('')
  // A ref, because the count is not drawn and needs no render.
  const wrongTries = useRef(0)
  const passwordField = useRef<HTMLInputElement>(null)

  function explain(error: BackendError): void {
    if (isUnconfirmed(error)) {
      // Kept apart from email, which may be edited while the notice is open.
      setUnconfirmedEmail(email)
      setNotice('unconfirmed')
    } else if (isWrongPassword(error)) {
      setNotice('wrong password')
      // Selects the wrong password so that typing replaces it.
      passwordField.current?.select()
      // The first wrong try counts 1 and stays here; the second reaches 2 and calls onForgotten,
      // as does each one after it.
      if (++wrongTries.current >= 2) onForgotten(email)
    }
  }

  const submit = () =>
    isProven(challenge) &&
    work.whileBusy(async () => {
      // A 'wrong password' notice stays through the new attempt; typing in the password field
      // clears it.
      setNotice((shown) => (shown === 'unconfirmed' ? null : shown))
      await beforeSignIn()
      try {
        await signIn(email, password, challenge.token)
      } catch (error) {
        explain(error as BackendError)
      }
      challenge.renew()
    })

  return {
    email,
    password,
    notice,
    unconfirmedEmail,
    passwordField,
    submit,
    enterEmail: setEmail,
    enterPassword: (typed: string) => {
      setPassword(typed)
      setNotice((shown) => (shown === 'wrong password' ? null : shown))
    },
    changePassword: () => {
      wrongTries.current = 0
      setNotice(null)
      onForgotten(email)
    },
  }
}

export type SignInFormState = ReturnType<typeof useSignInForm>
