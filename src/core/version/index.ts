export { UpdateButton } from './UpdateButton'
