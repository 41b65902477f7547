import { productSetting } from '@/core/client/productSettings'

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

export function startAnalytics(id: string): void {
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
  if (!window.fbq) {
    window.fbq = pixelQueue()
    window._fbq ??= window.fbq
    addScript(`${AD_PIXEL_HOST}/en_US/fbevents.js`)
  }
  window.fbq('init', id)
  window.fbq('track', 'PageView')
}
