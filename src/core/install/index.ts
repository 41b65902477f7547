export { isIos } from './device'
export { InstallPrompt } from './InstallPrompt'
export { IosSteps } from './IosSteps'
export { useInstallPrompt } from './useInstallPrompt'
