export { UpdateButton } from './UpdateButton'
export { readVersionFile } from './useNewWebVersion'
export { useReloadIntoNewest } from './useReloadIntoNewest'
