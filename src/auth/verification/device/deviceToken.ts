const tokenKey = 'device_token'

/** Names this browser to the backend; made once and kept until the browser's storage is cleared. */
function browserToken(): string {
  const known = localStorage.getItem(tokenKey)
  if (known) return known
  const made = crypto.randomUUID()
  localStorage.setItem(tokenKey, made)
  return made
}

/** For a first render, which cannot wait. */
export const getCachedDeviceToken = (): string => browserToken()

export const getDeviceToken = (): Promise<string> => Promise.resolve(browserToken())
