/** What a browser tells about itself. */
export interface DeviceInfo {
  userAgent: string
  /**
   * Width, height and colour depth, such as 1920x1080x24.
   */
  screenResolution: string
  timezone: string
  language: string
  platform: string
  colorDepth: number
  /** in gigabytes, where the browser says it */
  deviceMemory?: number
  hardwareConcurrency?: number
  vendor: string
  maxTouchPoints: number
}

/**
 * Merges into the schema's own interface, so that the device_info column is typed as the object
 * gathered here.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'device_fingerprints.device_info': DeviceInfo
  }
}

function gatherDeviceInfo(): DeviceInfo {
  const { userAgent, language, platform, hardwareConcurrency, vendor, maxTouchPoints } = navigator
  const { width, height, colorDepth } = screen
  // TypeScript's Navigator does not declare deviceMemory, hence the cast. Where it or the
  // processor count is absent, the spread below adds no key.
  const { deviceMemory } = navigator as { deviceMemory?: number }
  return {
    userAgent,
    screenResolution: `${width}x${height}x${colorDepth}`,
    timezone: new Intl.DateTimeFormat().resolvedOptions().timeZone,
    language,
    platform,
    colorDepth,
    ...(deviceMemory && { deviceMemory }),
    ...(hardwareConcurrency && { hardwareConcurrency }),
    vendor,
    maxTouchPoints: maxTouchPoints || 0,
  }
}

/**
 * The order, the separator and the zeros for absent values are all part of the hash. Changing any
 * of them makes known browsers look new.
 */
const fingerprintText = (info: DeviceInfo) =>
  [
    info.userAgent,
    info.screenResolution,
    info.timezone,
    info.language,
    info.platform,
    info.vendor,
    info.colorDepth,
    info.deviceMemory ?? 0,
    info.hardwareConcurrency ?? 0,
    info.maxTouchPoints,
  ].join('|')

/** cyrb53, for pages that were not served safely: browsers keep their own digest from these. */
export function shortHash(text: string): string {
  let [h1, h2] = [0xdeadbeef, 0x41c6ce57]
  for (let index = 0; index < text.length; index++) {
    const unit = text.charCodeAt(index)
    // Math.imul keeps the low 32 bits exactly; an ordinary product of this size would lose them to
    // rounding.
    h1 = Math.imul(h1 ^ unit, 2654435761)
    h2 = Math.imul(h2 ^ unit, 1597334677)
  }
  h1 = Math.imul(h1 ^ (h1 >>> 16), 2246822507) ^ Math.imul(h2 ^ (h2 >>> 13), 3266489909)
  h2 = Math.imul(h2 ^ (h2 >>> 16), 2246822507) ^ Math.imul(h1 ^ (h1 >>> 13), 3266489909)
  // Takes 21 bits of h2 and 32 of h1, together the 53 bits that a number holds exactly. The shift
  // by 0 makes h1 unsigned before it is added.
  const value = (h2 & 0x1fffff) * 2 ** 32 + (h1 >>> 0)
  // 53 bits need at most 14 hexadecimal digits, so the result has 16 characters with its prefix
  // and differs in length from the 64 of SHA-256.
  return `fb${value.toString(16).padStart(14, '0')}`
}

async function hash(text: string): Promise<string> {
  // On a page without a secure context crypto.subtle is undefined, so the call throws and the
  // catch takes over.
  try {
    const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text))
    return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, '0')).join('')
  } catch (error) {
    console.warn('The browser makes no digest, a short one is used:', error)
    return shortHash(text)
  }
}

const keys = { hash: 'device_fingerprint_hash', info: 'device_fingerprint_info' }

export interface Fingerprint {
  hash: string
  info: DeviceInfo
}

/**
 * Needs both entries. Blocked storage or unreadable JSON counts as nothing stored.
 */
export function storedFingerprint(): Fingerprint | null {
  try {
    const [known, info] = [sessionStorage.getItem(keys.hash), sessionStorage.getItem(keys.info)]
    return known && info ? { hash: known, info: JSON.parse(info) as DeviceInfo } : null
  } catch {
    return null
  }
}

/** The same for the same browser on every visit, as long as it tells the same about itself. */
export async function makeFingerprint(): Promise<Fingerprint> {
  const info = gatherDeviceInfo()
  const made = { hash: await hash(fingerprintText(info)), info }
  try {
    sessionStorage.setItem(keys.hash, made.hash)
    sessionStorage.setItem(keys.info, JSON.stringify(info))
  } catch {
    // it is made again for the next page
  }
  return made
}
