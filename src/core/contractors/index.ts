export { ContractorCombobox } from './ContractorCombobox'
