/** The path inside the application that a link in an answer means, whatever host it names; null for any other link. */
export function toInternalDashboardPath(link: string | null | undefined): string | null {
  if (!link) return null
  const path = link
    .trim()
    .replace(/^https?:\/\/[^/]*/i, '')
    .replace(/\/dashboard\/dashboard\//gi, '/dashboard/')
  if (/^\/dashboard(\/|$)/i.test(path)) return path
  return /^dashboard(\/|$)/i.test(path) ? `/${path}` : null
}
