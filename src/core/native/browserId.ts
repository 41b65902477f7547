const KEY = 'device_token'

/** Names this browser; made once and kept until the browser's storage is cleared. */
export function getBrowserId(): string {
  const known = localStorage.getItem(KEY)
  if (known) return known
  const made = crypto.randomUUID()
  localStorage.setItem(KEY, made)
  return made
}
