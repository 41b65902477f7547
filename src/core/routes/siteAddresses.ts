/** Pages of the public site to which the application leads. They are documents of their own: no screen is loaded for them. */
export const siteAddresses: readonly string[] = [
  '/',
  '/dokumentacja',
  '/dokumentacja/:slug',
  '/kontakt',
  '/regulamin',
  '/polityka-prywatnosci',
]
