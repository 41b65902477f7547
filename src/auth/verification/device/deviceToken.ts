import { findPlugin, getBrowserId, isNativeShell } from '@/core/native'

const nativeKey = 'device_token_native'

/** Android's own identifier; never one that a browser has made up. */
export const isValidNativeDeviceId = (id: string | null): id is string => id !== null && /^[0-9a-f]{10,20}$/i.test(id)

async function askDevice(): Promise<string> {
  const answer = await findPlugin('Device')?.getId()
  return answer?.identifier?.trim() ?? ''
}

/** The shell is not always ready at once. */
export async function readNativeDeviceId(tries = 3, delayMs = 300): Promise<string | null> {
  for (let attempt = 1; attempt <= tries; attempt++) {
    try {
      const id = await askDevice()
      if (isValidNativeDeviceId(id)) return id
      console.warn(`[Device] Not an identifier of the device (${attempt}/${tries}):`, id)
    } catch (error) {
      console.warn(`[Device] No identifier of the device (${attempt}/${tries}):`, error)
    }
    if (attempt < tries) await new Promise((resolve) => setTimeout(resolve, delayMs))
  }
  return null
}

const cachedNativeId = () => {
  const id = localStorage.getItem(nativeKey)
  return isValidNativeDeviceId(id) ? id : ''
}

async function refreshNativeId(tries?: number): Promise<string> {
  const id = await readNativeDeviceId(tries)
  if (id) localStorage.setItem(nativeKey, id)
  return id ?? ''
}

/** For a first render, which cannot wait; empty while a device with the native shell is not known yet. */
export const getCachedDeviceToken = (): string => (isNativeShell() ? cachedNativeId() : getBrowserId())

/** Names this device to the backend; empty when the native shell does not say which one it is. */
export async function getDeviceToken(): Promise<string> {
  if (!isNativeShell()) return getBrowserId()
  const known = cachedNativeId()
  if (known) {
    void refreshNativeId(1)
    return known
  }
  const found = await refreshNativeId()
  if (!found) console.error('[Device] The device has not said which one it is; starting the application anew may help')
  return found
}
