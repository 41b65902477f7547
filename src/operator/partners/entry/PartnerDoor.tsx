import type { ReactNode } from 'react'
import { Link, Navigate } from 'react-router'
import { type BotChallenge, Door, GoogleButton, usePageWork, usePartnerAuth } from '@/auth'
import { PageLink } from '@/core/routes/PageLink'
import { Loaded, notify, Spinner } from '@/core/ui'

/** One thing at a time, and only from a visitor who has shown that he is a person. */
export function useEntry(challenge: BotChallenge) {
  const { isBusy, whileBusy } = usePageWork()
  return {
    isBusy,
    whileBusy,
    /** Says what went wrong, or nothing. */
    send: async (work: () => Promise<{ error?: string }>, done: () => void) => {
      if (challenge.isMissing) return void notify.error('Proszę wypełnić CAPTCHA')
      await whileBusy(async () => {
        const { error } = await work()
        if (!error) return done()
        notify.error(error)
        challenge.renew()
      })
    },
  }
}

/** What the partners' two doors share. A partner who is signed in goes on to his own page. */
export function PartnerDoor({
  title,
  subtitle,
  entry,
  google,
  other,
  children,
}: {
  title: string
  subtitle: string
  entry: ReturnType<typeof useEntry>
  /** the words before Google's button and on it; none for whoever is signed in */
  google: { separator: string; label: string } | null
  other: { question: string; label: string; to: string } | null
  children: ReactNode
}) {
  const { user, partner, loading, partnerRead, signInWithGoogle } = usePartnerAuth()
  const enterWithGoogle = () =>
    entry.whileBusy(async () => {
      const { error } = await signInWithGoogle()
      if (error) notify.error(error)
    })
  if (user && partner) return <Navigate to="/partner/dashboard" replace />
  return (
    <Door title={title}>
      {loading ? (
        <Spinner />
      ) : user && partnerRead.data === undefined && !entry.isBusy ? (
        <Loaded from={partnerRead} skeleton={<Spinner />}>
          {() => null}
        </Loaded>
      ) : (
        <>
          <p className="-mt-4 text-sm text-soft">{subtitle}</p>
          {children}
          {google && (
            <GoogleButton separator={google.separator} isBusy={entry.isBusy} onClick={enterWithGoogle}>
              {google.label}
            </GoogleButton>
          )}
          <div className="grid gap-2 text-sm">
            {other && (
              <p>
                {other.question} <Link to={other.to}>{other.label}</Link>
              </p>
            )}
            <PageLink to="/">← Powrót do strony głównej</PageLink>
          </div>
        </>
      )}
    </Door>
  )
}
