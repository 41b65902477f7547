/*
 * Draws the entrance page, with tabs for signing in and signing up, and puts the password reset or
 * the address confirmation in their place when needed. The forms, the challenges and the addresses
 * are held here and not in the panels, so they outlive a panel that is taken away. One work object
 * is shared by every way in, so while one is busy the others show it too. Each way back from the
 * two side views goes through openSignIn.
 */
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { openCookieSettings } from '@/core/consent'
import { PageLink } from '@/core/routes/PageLink'
import { Button, TabPanel, Tabs } from '@/core/ui'
import { WaitingSales } from '@/core/waitingSales'
import { useAuth } from './AuthProvider'
import { useBotChallenge } from './challenge/useBotChallenge'
import { Door } from './Door'
import { ConfirmAddress } from './entry/ConfirmAddress'
import { GoogleButton } from './entry/GoogleButton'
import { ResetRequest } from './entry/ResetRequest'
import { SignInPanel } from './entry/SignInPanel'
import { SignUpPanel } from './entry/SignUpPanel'
import { useArrival } from './entry/useArrival'
import { usePageWork } from './entry/usePageWork'
import { useResend } from './entry/useResend'
import { useSignInForm } from './entry/useSignInForm'
import { useSignUpForm } from './entry/useSignUpForm'
import { useUpdateCheck } from './entry/useUpdateCheck'
import { Offer } from './Offer'
import { Support } from './Support'

const year = new Date().getFullYear()

/**
 * Given only to the Google button of the sign-up tab, where a new account is made without the
 * sign-up form.
 */
const googleTerms = (
  <p className="-mt-2 text-sm text-soft">
    Rejestrując się przez Google, akceptujesz{' '}
    <PageLink to="/regulamin" target="_blank" inText>
      Regulamin
    </PageLink>{' '}
    i{' '}
    <PageLink to="/polityka-prywatnosci" target="_blank" inText>
      Politykę Prywatności
    </PageLink>
    .
  </p>
)

/** Everybody comes in here: with a password, with Google, or with a new account. */
export default function Auth() {
  useArrival()
  const { signInWithGoogle } = useAuth()
  const [query] = useSearchParams()
  // Only ?tab=signup opens the second tab; another value, or none, opens the first. The address is
  // read for the first render alone, so later clicks on the tabs do not change it.
  const [tab, setTab] = useState(query.get('tab') === 'signup' ? 'signup' : 'login')
  const [view, setView] = useState<'main' | 'reset' | 'confirm'>('main')
  // Kept apart from signedUpEmail: this address can still be edited in the reset view, while the
  // other is fixed by the sign-up that has just been made.
  const [resetEmail, setResetEmail] = useState('')
  const [signedUpEmail, setSignedUpEmail] = useState('')
  const work = usePageWork()
  const { isCheckingUpdate, letUpdateIn } = useUpdateCheck()
  const [challengeError, setChallengeError] = useState<string | null>(null)
  // All four challenges write to the same error, so a message raised by one is seen by the others
  // as well.
  const shared = { error: challengeError, onError: setChallengeError }
  // Each form has a challenge of its own, so that none uses up another's. The calls are hooks:
  // their number and order must stay the same at every render, and the names on the left follow
  // that order.
  const [signInChallenge, signUpChallenge, resetChallenge, resendChallenge] = [
    useBotChallenge(shared),
    useBotChallenge(shared),
    useBotChallenge(shared),
    useBotChallenge(shared),
  ]

  // Takes the address along, so that it need not be typed twice. The link in the sign-in panel
  // passes an empty text, and the reset then starts without one.
  const openReset = (email: string) => {
    setResetEmail(email)
    setView('reset')
  }
  // Sets the tab as well as the view, because the confirmation is reached from the sign-up tab and
  // closing it would otherwise lead back there.
  const openSignIn = () => {
    setTab('login')
    setView('main')
  }
  const signIn = useSignInForm({
    work,
    challenge: signInChallenge,
    beforeSignIn: letUpdateIn,
    onForgotten: openReset,
  })
  const signUp = useSignUpForm({
    work,
    challenge: signUpChallenge,
    // The address is kept for ConfirmAddress, which is drawn after the sign-up panel is gone.
    onSignedUp(email) {
      setSignedUpEmail(email)
      setView('confirm')
    },
  })
  const resend = useResend(work, resendChallenge)
  const enterWithGoogle = () =>
    work.whileBusy(async () => {
      // Has to finish before the next step, since signing in with Google leaves the page. If it
      // fails, Google is not called and whileBusy gets the error.
      await letUpdateIn()
      // the provider of the session has said what went wrong
      await signInWithGoogle().catch(() => {})
    })

  // The early returns stand below all the hooks; moved above one of them, they would change the
  // number of hooks between renders, which React does not allow.
  if (view === 'reset')
    return (
      <ResetRequest
        email={resetEmail}
        onEmailChange={setResetEmail}
        work={work}
        challenge={resetChallenge}
        onClose={openSignIn}
      />
    )
  if (view === 'confirm')
    return (
      <ConfirmAddress
        email={signedUpEmail}
        resend={resend}
        isBusy={work.isBusy}
        onClose={() => {
          // The sign-up form lives in this component and not in its panel, so without this its
          // entries would still be waiting in the other tab.
          signUp.clear()
          openSignIn()
        }}
      />
    )
  // Both Google buttons do the same and are busy together; they differ in their words and in the
  // note about the terms.
  const google = { isBusy: work.isBusy, onClick: enterWithGoogle }
  return (
    <Door
      title="Witaj w Kelmorze"
      notice={<Offer />}
      footer={<p className="text-sm">© {year} Kelmora. Wszelkie prawa zastrzeżone.</p>}
    >
      <p className="-mt-4 text-sm text-soft">Zaloguj się lub utwórz nowe konto, aby kontynuować</p>
      <Tabs
        aria-label="Wejście do Kelmory"
        tabs={[
          { value: 'login', label: 'Logowanie' },
          { value: 'signup', label: 'Darmowe konto' },
        ]}
        value={tab}
        onValueChange={setTab}
      >
        <TabPanel value="login" className="mt-5 grid gap-5">
          <div className="max-md:sr-only">
            <h2>Witaj ponownie</h2>
            <p className="text-sm text-soft">Zaloguj się na swoje konto, aby kontynuować</p>
          </div>
          <WaitingSales />
          <SignInPanel
            form={signIn}
            challenge={signInChallenge}
            resend={resend}
            isBusy={work.isBusy}
            isCheckingUpdate={isCheckingUpdate}
            onForgotten={() => openReset('')}
          />
          <GoogleButton separator="lub zaloguj się przez" {...google}>
            {isCheckingUpdate ? 'Sprawdzanie aktualizacji...' : 'Zaloguj przez Google'}
          </GoogleButton>
        </TabPanel>
        <TabPanel value="signup" className="mt-5 grid gap-5">
          <h2>Utwórz darmowe konto</h2>
          <SignUpPanel form={signUp} challenge={signUpChallenge} isBusy={work.isBusy} />
          <GoogleButton separator="lub zarejestruj się przez" {...google} note={googleTerms}>
            {isCheckingUpdate ? 'Sprawdzanie aktualizacji...' : 'Zarejestruj przez Google'}
          </GoogleButton>
        </TabPanel>
      </Tabs>
      <div className="grid gap-2 text-sm">
        <Support />
        <PageLink to="/" className="w-fit">
          Powrót do strony głównej
        </PageLink>
        <Button variant="plain" className="-ml-4 w-fit underline" onClick={openCookieSettings}>
          Ustawienia plików cookie
        </Button>
      </div>
    </Door>
  )
}
