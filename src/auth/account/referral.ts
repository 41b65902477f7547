const CODE_KEY = 'partner_referral_code'
const EXPIRY_KEY = 'partner_referral_expiry'

const KEPT_DAYS = 30

/** A later link replaces an earlier one. */
export function rememberReferral(code: string): void {
  const expiry = new Date()
  expiry.setDate(expiry.getDate() + KEPT_DAYS)
  localStorage.setItem(CODE_KEY, code)
  localStorage.setItem(EXPIRY_KEY, expiry.toISOString())
}

/** The code of the partner whose link somebody has followed, while it counts. */
function referralCode(): string | null {
  const code = localStorage.getItem(CODE_KEY)
  const expiry = localStorage.getItem(EXPIRY_KEY)
  return code && expiry && Date.now() <= Date.parse(expiry) ? code : null
}

/** What brought somebody to the sign-up: a partner's link, and the package that he chose on the website. */
export const signUpOrigin = () => ({
  referral_code: referralCode(),
  plan: new URLSearchParams(window.location.search).get('plan'),
})

export function forgetReferral(): void {
  localStorage.removeItem(CODE_KEY)
  localStorage.removeItem(EXPIRY_KEY)
}
