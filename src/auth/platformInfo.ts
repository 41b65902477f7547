import { APP_BUILD_ID, APP_VERSION } from '@/core/build'
import { findPlugin, getPlatform } from '@/core/native'

export const APP_BUILD_NUMBER = APP_BUILD_ID.slice(0, 8)

export interface PlatformInfo {
  /** "web", "android", "ios" */
  platform: string
  appVersion: string
  buildNumber: string
  userAgent: string | null
}

/** Which build runs here, and in what. The native shell has a version of its own. */
export async function getPlatformInfo(): Promise<PlatformInfo> {
  const shell = await findPlugin('App')
    ?.getInfo()
    .catch(() => null)
  if (shell)
    return { platform: getPlatform(), appVersion: shell.version, buildNumber: String(shell.build), userAgent: null }
  return {
    platform: 'web',
    appVersion: APP_VERSION,
    buildNumber: APP_BUILD_NUMBER,
    userAgent: navigator.userAgent || null,
  }
}
