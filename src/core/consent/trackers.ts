import { productSetting } from '@/core/client/productSettings'
import type { ConsentChoice } from './kept'

const ANALYTICS_TAG_HOST = productSetting('ANALYTICS_TAG_HOST') || 'https://www.googletagmanager.com'
const AD_PIXEL_HOST = productSetting('AD_PIXEL_HOST') || 'https://connect.facebook.net'

type Queue = (...told: unknown[]) => void
type Pixel = Queue & { callMethod?: Queue; queue: unknown[]; push: Queue; loaded: boolean; version: string }

declare global {
  interface Window {
    dataLayer?: unknown[]
    gtag?: Queue
    fbq?: Pixel
    _fbq?: Pixel
  }
}

function addScript(source: string): void {
  const script = document.createElement('script')
  script.async = true
  script.src = source
  const first = document.querySelector('script')
  if (first) first.before(script)
  else document.head.append(script)
}

/** The tag sends nothing while the window says so under this name. */
const switchOf = (id: string) => `ga-disable-${id}`
let analyticsId: string | null = null

export function startAnalytics(id: string): void {
  Reflect.deleteProperty(window, switchOf(id))
  if (analyticsId === id) return
  analyticsId = id
  addScript(`${ANALYTICS_TAG_HOST}/gtag/js?id=${encodeURIComponent(id)}`)
  const layer = (window.dataLayer ??= [])
  // the tag tells its commands from other entries by their being an arguments object
  window.gtag = function gtag() {
    layer.push(arguments)
  }
  window.gtag('js', new Date())
  window.gtag('config', id)
}

/** Takes the calls until the pixel's own script is there. */
function pixelQueue(): Pixel {
  const pixel = ((...told: unknown[]) => {
    if (pixel.callMethod) pixel.callMethod(...told)
    else pixel.queue.push(told)
  }) as Pixel
  return Object.assign(pixel, { push: pixel, loaded: true, version: '2.0', queue: [] })
}

export function startPixel(id: string): void {
  if (window.fbq) return window.fbq('consent', 'grant')
  window.fbq = pixelQueue()
  window._fbq ??= window.fbq
  addScript(`${AD_PIXEL_HOST}/en_US/fbevents.js`)
  window.fbq('init', id)
  window.fbq('track', 'PageView')
}

/** They are kept for the widest domain that a browser allows, which no page can ask for. */
function deleteCookies(names: RegExp): void {
  const host = window.location.hostname.split('.')
  const domains = ['', ...host.map((_, place) => `; domain=${host.slice(place).join('.')}`)]
  for (const name of document.cookie.split('; ').map((cookie) => cookie.split('=')[0]!))
    if (names.test(name)) for (const domain of domains) document.cookie = `${name}=; path=/; max-age=0${domain}`
}

/** Silences what the visitor no longer allows and takes away what it kept on the device; the next page does not load it. */
export function stopRefused({ analytics, marketing }: ConsentChoice): void {
  if (!analytics) {
    if (analyticsId) Object.assign(window, { [switchOf(analyticsId)]: true })
    deleteCookies(/^_(ga|gid|gat)/)
  }
  if (!marketing) {
    window.fbq?.('consent', 'revoke')
    deleteCookies(/^_fb[pc]$/)
  }
}
