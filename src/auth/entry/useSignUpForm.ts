/*
 * Keeps the owner's entry beside the company's and sends both as one account. Submit passes the
 * challenge, then problemOf, then the page's work lock, and hands the address to onSignedUp once
 * signUp has succeeded. Failures are shown as notices and the entry stays for another try.
 */
import { useState } from 'react'
import type { BackendError } from '@/core/client/connection'
import { notify } from '@/core/ui'
import { useAuth } from '../AuthProvider'
import { signUpFailure } from '../account/failures'
import type { BotChallenge } from '../challenge/useBotChallenge'
import { companyOf, useCompany } from './company/useCompany'
import { isProven } from './isProven'
import { emptyEntry, problemOf, type SignUpEntry } from './signUpEntry'
import type { PageWork } from './usePageWork'

/** A new organisation's account: the owner's data, the company's, a password and two consents. */
export function useSignUpForm({
  work,
  challenge,
  onSignedUp,
}: {
  work: PageWork
  challenge: BotChallenge
  onSignedUp: (email: string) => void
}) {
  const { signUp } = useAuth()
  const company = useCompany()
  const [entry, setEntry] = useState(emptyEntry)
  const [showErrors, setShowErrors] = useState(false)

  async function submit(): Promise<void> {
    if (!isProven(challenge)) return
    // Needed although the button follows isReady: problemOf is stricter about the phone and tests
    // the password's text instead of the stored flag.
    const problem = problemOf(entry, company.entry)
    if (problem) {
      notify.error(problem)
      return
    }
    await work.whileBusy(async () => {
      const { email, password, fullName, phone } = entry
      try {
        await signUp(email, password, fullName, phone.trim(), companyOf(company.entry), challenge.token)
        onSignedUp(email)
      } catch (error) {
        console.error('Signup error:', error)
        notify.error(signUpFailure(error as BackendError))
      }
      // Runs after success and failure alike, since the catch does not rethrow.
      challenge.renew()
    })
  }

  return {
    entry,
    company,
    showErrors,
    submit,
    change: (changes: Partial<SignUpEntry>) => {
      // whoever comes to the consents has passed all fields
      if (changes.hasAcceptedTerms || changes.hasAcceptedPrivacy) setShowErrors(true)
      // Merges into the latest state, so a password and its verdict arriving in the same event do
      // not overwrite each other.
      setEntry((known) => ({ ...known, ...changes }))
    },
    /** For the next account; the company may well be the same. */
    clear: () => setEntry(({ phone }) => ({ ...emptyEntry, phone })),
  }
}

export type SignUpFormState = ReturnType<typeof useSignUpForm>
