export { ContractorCombobox } from './ContractorCombobox'
export { type CompanyData, lookUpCompany } from './lookUpCompany'
export { findContractors, type PickedContractor } from './useContractorChoice'
