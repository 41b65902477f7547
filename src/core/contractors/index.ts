export { ContractorCombobox } from './ContractorCombobox'
export { findContractors, type PickedContractor } from './useContractorChoice'
