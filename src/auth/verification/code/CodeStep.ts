import { lazyWithReload } from '@/core/routes'

/** The form of the page for the code, for other pages that ask for one. */
export const CodeStep = lazyWithReload(async () => ({
  default: (await import('./TwoFactorVerificationPage')).TwoFactorCodeForm,
}))
