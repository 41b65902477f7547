export { HaccpAlertBanner } from './HaccpAlertBanner'
export { NewTaskBanner } from './NewTaskBanner'
