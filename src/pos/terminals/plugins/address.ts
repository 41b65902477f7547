const IN_FOUR_PARTS = /^\d{1,3}(\.\d{1,3}){3}$/

/** Terminals show their address with leading zeros: 192.168.001.010 is 192.168.1.10. */
export function normalizeIpAddress(address: string | null | undefined): string {
  const text = (address ?? '').trim()
  return IN_FOUR_PARTS.test(text) ? text.split('.').map(Number).join('.') : text
}
