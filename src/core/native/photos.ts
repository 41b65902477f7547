import { plugin } from './plugin'
import type { Photo, RestoredResult } from './plugins'
import { isNativeShell } from './shell'

const PENDING_KEY = 'pickphoto_pending'
const PATIENCE_MS = 15 * 60_000

/** Sent on the window when a photo has come that a former page had asked for. */
export const PICKPHOTO_RESTORED_EVENT = 'pickphoto:restored'

declare global {
  interface WindowEventMap {
    [PICKPHOTO_RESTORED_EVENT]: CustomEvent<{ key: string }>
  }
}

interface RestoredPhoto {
  key: string
  file: File
}

let restored: (RestoredPhoto & { ts: number }) | null = null

function toFile({ base64String = '', format }: Photo, now: number): File {
  const bytes = Uint8Array.from(atob(base64String), (letter) => letter.charCodeAt(0))
  return new File([bytes], `photo-${now}.${format ?? 'jpg'}`, { type: `image/${format ?? 'jpeg'}` })
}

/**
 * Lets the user take or choose a picture; null when he gives none. Android may end the page while the camera is open: with a
 * key, the next page gets the picture by `consumeRestoredPhoto`.
 */
export async function pickPhoto(key?: string): Promise<File | null> {
  const isRestorable = key !== undefined && isNativeShell()
  if (isRestorable) localStorage.setItem(PENDING_KEY, JSON.stringify({ key, ts: Date.now() }))
  try {
    const photo = await plugin('Camera').getPhoto({ quality: 80, width: 1920 })
    return photo.base64String ? toFile(photo, Date.now()) : null
  } catch (error) {
    console.log('[pickPhoto]', error)
    return null
  } finally {
    if (isRestorable) localStorage.removeItem(PENDING_KEY)
  }
}

function takePending(): { key?: string; ts?: number } {
  const stored = localStorage.getItem(PENDING_KEY)
  localStorage.removeItem(PENDING_KEY)
  try {
    return (JSON.parse(stored ?? '{}') as { key?: string; ts?: number } | null) ?? {}
  } catch {
    return {}
  }
}

function restore({ pluginId, methodName, success, data }: RestoredResult): void {
  const photo = data as Photo | undefined
  if (pluginId !== 'Camera' || methodName !== 'getPhoto' || !success || !photo?.base64String) return
  const now = Date.now()
  const { key, ts } = takePending()
  if (!key || (ts && now - ts > PATIENCE_MS)) return
  restored = { key, file: toFile(photo, now), ts: now }
  console.log('[pickPhoto] odzyskano zdjecie po restarcie Activity, key:', key)
  window.dispatchEvent(new CustomEvent(PICKPHOTO_RESTORED_EVENT, { detail: { key } }))
}

/** Waits for a photo that was taken while Android had ended the page; once, before anything is drawn. */
export function initPickPhotoRestore(): void {
  if (!isNativeShell()) return
  const hear = (result: RestoredResult) => {
    try {
      restore(result)
    } catch (error) {
      console.error('[pickPhoto] The restored photo could not be used:', error)
    }
  }
  plugin('App')
    .addListener('appRestoredResult', hear)
    .catch((error: unknown) => console.error('[pickPhoto] initPickPhotoRestore failed:', error))
}

function waiting(prefix: string): RestoredPhoto | null {
  if (restored && Date.now() - restored.ts > PATIENCE_MS) restored = null
  return restored?.key.startsWith(prefix) ? restored : null
}

/** Whether a photo waits for the screen whose keys begin like this. */
export const peekRestoredPhoto = (prefix: string): boolean => waiting(prefix) !== null

/** Hands the waiting photo over, once. */
export function consumeRestoredPhoto(prefix: string): RestoredPhoto | null {
  const photo = waiting(prefix)
  if (!photo) return null
  restored = null
  return { key: photo.key, file: photo.file }
}
