export { keepSendingEntries as default } from './unsent/entries'
