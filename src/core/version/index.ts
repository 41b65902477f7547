export { UpdateButton } from './UpdateButton'
export { useNightlyRenewal } from './useNightlyRenewal'
export { readVersionFile } from './useNewWebVersion'
export { useReloadIntoNewest } from './useReloadIntoNewest'
