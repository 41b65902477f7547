import type { Backend } from '../backend'

const isLoopback = (host: string) => /^(localhost|127(\.\d+){3}|\[::1\])$/.test(host)

/** Whether the server is used on one machine alone, as nobody else can follow its addresses. */
export const isLocal = (backend: Backend) => isLoopback(new URL(backend.settings.publicUrl).hostname)

/**
 * Where a browser may be sent with fresh tokens: the product's own sites and the native shell. On a machine of its own any
 * port will do, as the development server has another one.
 */
function isAllowed(backend: Backend, address: string): boolean {
  if (!URL.canParse(address)) return false
  const { settings } = backend
  const target = new URL(address)
  const native = settings.get('NATIVE_AUTH_CALLBACK_URL')
  if (native && address.split(/[?#]/)[0] === native) return true
  if (!/^https?:$/.test(target.protocol) || target.username || target.password) return false
  const origins = [settings.publicUrl, settings.get('PRODUCT_WEB_ORIGIN'), settings.get('BACKEND_URL')]
  return (
    origins.some((origin) => origin && URL.canParse(origin) && new URL(origin).origin === target.origin) ||
    (isLocal(backend) && isLoopback(target.hostname))
  )
}

/** The wanted address without its fragment when it is allowed, else the product's own page. */
export function redirectTo(backend: Backend, wanted: unknown, ownPath: string): string {
  return typeof wanted === 'string' && isAllowed(backend, wanted)
    ? wanted.split('#')[0]!
    : `${backend.settings.publicUrl}${ownPath}`
}
