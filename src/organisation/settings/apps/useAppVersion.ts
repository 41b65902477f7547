import { useQuery } from '@tanstack/react-query'
import { getPlatformInfo } from '@/auth'
import { APP_BUILD_ID } from '@/core/build'
import { isNativeShell } from '@/core/native'
import { useNativeUpdate } from '@/core/updates'
import { readVersionFile } from '@/core/version'

/** Which build runs here, and whether there is a newer one. */
export function useAppVersion() {
  const isNative = isNativeShell()
  const { available } = useNativeUpdate()
  const { data: platform } = useQuery({ queryKey: ['platform-info'], queryFn: getPlatformInfo })
  const { data: served, isFetchedAfterMount } = useQuery({
    queryKey: ['version-file'],
    queryFn: readVersionFile,
    staleTime: 0,
  })
  // a server that cannot be asked offers nothing newer
  const newerOnWeb = served && served.version !== APP_BUILD_ID ? (served.appVersion ?? '') : null
  return {
    isNative,
    platform,
    builtAt: served?.buildTime,
    isChecking: !isNative && !isFetchedAfterMount,
    /** for people; empty when it has no name, null when this version is the newest */
    newer: isNative ? (available?.version ?? null) : newerOnWeb,
  }
}
