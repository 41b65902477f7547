export { ContractAttachmentsPopover } from './contracts/ContractAttachmentsPopover'
export { ContractorCombobox } from './contractors/picker/ContractorCombobox'
export { InvoiceNumberCombobox } from './invoiceNumbers/InvoiceNumberCombobox'
