export { isHeldOn } from './holders/holder'
