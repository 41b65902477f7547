import { APP_BUILD_ID, APP_VERSION } from '@/core/build'

export const APP_BUILD_NUMBER = APP_BUILD_ID.slice(0, 8)

export interface PlatformInfo {
  platform: string
  appVersion: string
  buildNumber: string
  userAgent: string | null
}

/** Which build runs here, and in what. */
export const getPlatformInfo = (): Promise<PlatformInfo> =>
  Promise.resolve({
    platform: 'web',
    appVersion: APP_VERSION,
    buildNumber: APP_BUILD_NUMBER,
    userAgent: navigator.userAgent,
  })
