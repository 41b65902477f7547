export { InstallPrompt } from './InstallPrompt'
