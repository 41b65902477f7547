export { getBrowserId } from './browserId'
export { NativeRoutePersistence, StartPage } from './NativeRoutePersistence'
export { onReturn } from './onReturn'
export {
  consumeRestoredPhoto,
  initPickPhotoRestore,
  peekRestoredPhoto,
  pickPhoto,
  PICKPHOTO_RESTORED_EVENT,
} from './photos'
export { findPlugin, plugin } from './plugin'
export { getPlatform, isNativeShell, reachesDevices } from './shell'
