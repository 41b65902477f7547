import { productSetting } from '../client/productSettings'

/** Where the operator publishes the application for tills. */
const host = productSetting('NATIVE_UPDATE_HOST').replace(/\/+$/, '')

export const APK_ADDRESS = `${host}/pos.apk`
/** Lists all versions; empty where the operator publishes none. */
export const NATIVE_RELEASES_ADDRESS = host && `${host}/`

interface ApkRelease {
  /** For people: "1.3.0". */
  version: string
  version_code: number
  changelog?: string
  uploaded_at?: string
}

interface PublishedReleases {
  history: Partial<ApkRelease>[]
  current_version?: string
  updated_at?: string
}

/** What the operator lists; null when there is nothing to be had. */
async function fetchReleases(): Promise<PublishedReleases | null> {
  if (!host) return null
  try {
    const answer = await fetch(`${host}/versions.json?t=${Date.now()}`, { cache: 'no-store' })
    if (!answer.ok) return null
    const { pos } = (await answer.json()) as { pos?: PublishedReleases }
    return Array.isArray(pos?.history) && pos.history.length > 0 ? pos : null
  } catch {
    return null
  }
}

const isNumbered = (release: Partial<ApkRelease>): release is ApkRelease => typeof release.version_code === 'number'

/** Of two with the same code the later one counts. */
const newestOf = (releases: Partial<ApkRelease>[]) =>
  releases
    .filter(isNumbered)
    .reduce<ApkRelease | null>(
      (newest, release) => (newest && newest.version_code > release.version_code ? newest : release),
      null,
    )

export async function fetchLatestApkRelease(): Promise<ApkRelease | null> {
  return newestOf((await fetchReleases())?.history ?? [])
}

export interface ApkReleaseSummary {
  version: string
  versionCode?: number
  /** Empty where the list does not say it. */
  uploadedAt: string
  changelog: string
}

/** The release that is offered for download, also when the list numbers none. */
export async function fetchApkReleaseSummary(): Promise<ApkReleaseSummary | null> {
  const published = await fetchReleases()
  if (!published) return null
  const release = newestOf(published.history) ?? published.history.at(-1)!
  return {
    version: release.version ?? published.current_version ?? '?',
    versionCode: release.version_code,
    uploadedAt: release.uploaded_at ?? published.updated_at ?? '',
    changelog: release.changelog ?? '',
  }
}
