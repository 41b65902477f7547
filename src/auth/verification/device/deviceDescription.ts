const kinds: [pattern: RegExp, label: string][] = [
  [/iPad/, 'iPad'],
  [/iPhone/, 'iPhone'],
  [/Android.*(Tablet|SM-T|Tab)/i, 'Tablet Android'],
  [/Android/, 'Telefon Android'],
  [/Windows/, 'Komputer Windows'],
  [/Macintosh/, 'Mac'],
  [/Linux/, 'Linux'],
]

function browserOf(userAgent: string): string | undefined {
  // most browsers name others too
  if (userAgent.includes('Chrome')) return userAgent.includes('Edg') ? 'Edge' : 'Chrome'
  return ['Safari', 'Firefox'].find((name) => userAgent.includes(name))
}

/** Names the device so that its user recognises it in a list. */
export function nameDevice(userAgent: string): string {
  // a terminal is known by its model
  const model = userAgent.match(/;\s*([^;)]+?)\s*Build\//)?.[1]
  const label = model ?? kinds.find(([pattern]) => pattern.test(userAgent))?.[1] ?? 'Nieznane urządzenie'
  const browser = browserOf(userAgent)
  return browser ? `${label} — ${browser}` : label
}

export const getDeviceDescription = () => ({
  name: nameDevice(navigator.userAgent),
  userAgent: navigator.userAgent,
  screenInfo: `${screen.width}x${screen.height}`,
})
