/*
 * Fetches the offered Android release together with details of the installed application, and
 * tells whether the offer is newer.
 */
import { useQuery } from '@tanstack/react-query'
import { findPlugin } from '@/core/native'
import { type ApkReleaseSummary, fetchApkReleaseSummary } from '@/core/updates'
import { isNewerApk } from './releases'

/** The Android application that the operator offers, beside the one that runs here. */
export function useApkRelease() {
  const { data } = useQuery({
    queryKey: ['apk-release'],
    queryFn: async () => {
      // Both are asked at once. With no App plugin, or when getInfo fails, installed is null and
      // the release still counts; a failure to fetch the release fails the whole query.
      const [release, installed] = await Promise.all([
        fetchApkReleaseSummary(),
        findPlugin('App')
          ?.getInfo()
          .catch(() => null) ?? null,
      ])
      return { release, installed }
    },
    staleTime: 0,
  })
  // Before the first answer both are null, so isNewer is false.
  const { release = null, installed = null } = data ?? {}
  return { release, installed, isNewer: isNewer(release, installed) }
}

/**
 * Without both sides there is nothing to compare. With them, versionCode 120 against build "118"
 * is newer.
 */
const isNewer = (release: ApkReleaseSummary | null, installed: { version: string; build: string } | null) =>
  release !== null && installed !== null && isNewerApk(release, installed)
