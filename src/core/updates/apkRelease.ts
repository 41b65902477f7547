import { productSetting } from '../client/productSettings'

/** Where the operator publishes the application for tills. */
const host = productSetting('NATIVE_UPDATE_HOST').replace(/\/+$/, '')

export const APK_ADDRESS = `${host}/pos.apk`

interface ApkRelease {
  /** For people: "1.3.0". */
  version: string
  version_code: number
  changelog?: string
  uploaded_at?: string
}

/** The newest release that the operator lists; null when there is none to be had. */
export async function fetchLatestApkRelease(): Promise<ApkRelease | null> {
  if (!host) return null
  try {
    const answer = await fetch(`${host}/versions.json?t=${Date.now()}`, { cache: 'no-store' })
    if (!answer.ok) return null
    const { pos } = (await answer.json()) as { pos?: { history?: ApkRelease[] } }
    const releases = (pos?.history ?? []).filter(({ version_code }) => typeof version_code === 'number')
    // of two with the same code the later one counts
    return releases.reduce<ApkRelease | null>(
      (newest, release) => (newest && newest.version_code > release.version_code ? newest : release),
      null,
    )
  } catch {
    return null
  }
}
