/**
 * How the addresses of the application's own screens begin. All others are the public site's, which the server answers with
 * documents of their own and the service worker leaves alone.
 */
export const applicationAddresses = [
  '/dashboard',
  '/auth',
  '/login-verification',
  '/2fa-verification',
  '/reset-password',
  '/oauth',
  '/partner',
  '/r',
  '/customer-display',
  '/pos-customer-display',
]

export const isOfApplication = (path: string) =>
  applicationAddresses.some((start) => path === start || path.startsWith(`${start}/`))
