export { hasWaiting, markWaiting } from './mark'
export { WaitingSales } from './WaitingSales'
