import { DEMO_ACCOUNT_EMAIL, TERMINAL_EMAIL_SUFFIX } from '@/core/client/productSettings'

/** Accounts that nobody asks for a code: those of tills, and the one with which visitors look around. */
export const isExempt = (email: string): boolean =>
  (DEMO_ACCOUNT_EMAIL !== '' && email === DEMO_ACCOUNT_EMAIL) || email.endsWith(TERMINAL_EMAIL_SUFFIX)
