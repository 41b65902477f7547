import type { Backend } from '../backend'

const isLoopback = (host: string) => /^(localhost|127(\.\d+){3}|\[::1\])$/.test(host)

/** Whether the server is used on one machine alone, as nobody else can follow its addresses. */
export const isLocal = (backend: Backend) => isLoopback(new URL(backend.settings.publicUrl).hostname)

/**
 * Where a browser may be sent with fresh tokens: the product's own sites and the native shell. On a machine of its own any
 * port will do, as the development server has another one.
 */
function isAllowed(backend: Backend, address: string): boolean {
  const { settings } = backend
  const target = new URL(address)
  const native = settings.get('NATIVE_AUTH_CALLBACK_URL')
  if (native && URL.canParse(native) && address.split('?')[0] === new URL(native).href) return true
  if (!/^https?:$/.test(target.protocol) || target.username || target.password) return false
  const origins = [settings.publicUrl, settings.get('PRODUCT_WEB_ORIGIN'), settings.get('BACKEND_URL')]
  return (
    origins.some((origin) => origin && URL.canParse(origin) && new URL(origin).origin === target.origin) ||
    (isLocal(backend) && isLoopback(target.hostname))
  )
}

const longest = 2000

/**
 * The wanted address without its fragment when it is allowed, else the product's own page. In the form of a URL it can
 * always stand in an answer: a line break or a foreign letter would fail there, when the link is used up already.
 */
export function redirectTo(backend: Backend, wanted: unknown, ownPath: string): string {
  const address = typeof wanted === 'string' && URL.canParse(wanted) ? new URL(wanted).href.split('#')[0]! : null
  return address !== null && address.length <= longest && isAllowed(backend, address)
    ? address
    : `${backend.settings.publicUrl}${ownPath}`
}
