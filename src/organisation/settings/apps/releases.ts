import { formatMoment } from '@/core/dates'
import type { ApkReleaseSummary } from '@/core/updates'

/** By the number that grows with each release; by its name where one of the two has no number. */
export function isNewerApk({ version, versionCode }: ApkReleaseSummary, installed: { version: string; build: string }) {
  const build = Number.parseInt(installed.build, 10) || 0
  return versionCode !== undefined && build > 0 ? versionCode > build : version !== installed.version
}

/** "05.03.2025, 14:07"; what is no date stays as it was written. */
export function formatReleaseDate(instant: string | undefined): string {
  if (!instant) return ''
  return Number.isNaN(Date.parse(instant)) ? instant : formatMoment(instant).replace(' ', ', ')
}
