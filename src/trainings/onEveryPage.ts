export { keepSendingSteps as default } from './player/steps/unsentSteps'
