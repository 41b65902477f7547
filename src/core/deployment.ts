// What a deployment may set otherwise; application and backend start from the same values.

/** How the addresses of shared till accounts end. */
export const TERMINAL_EMAIL_SUFFIX = '@pos.kelmora.local'

/** An account for showing the product; there is none unless a deployment names it. */
export const DEMO_ACCOUNT_EMAIL = ''

/** Subdomains that no guest app takes: they are the product's own. */
export const RESERVED_GUEST_APP_SUBDOMAINS = 'app www api native mail admin menu status de m pos'.split(' ')
