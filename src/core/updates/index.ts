export {
  APK_ADDRESS,
  type ApkReleaseSummary,
  fetchApkReleaseSummary,
  fetchLatestApkRelease,
  NATIVE_RELEASES_ADDRESS,
} from './apkRelease'
export { isGuestScreen } from './guestPages'
export { NativeUpdateDialog } from './NativeUpdateDialog'
export { NativeUpdateProvider, useNativeUpdate } from './NativeUpdateProvider'
export { ServiceWorkerUpdateProvider, useServiceWorkerUpdate } from './ServiceWorkerUpdateProvider'
export { UpdateBanner } from './UpdateBanner'
export { noteSaved } from './unfinishedWork'
