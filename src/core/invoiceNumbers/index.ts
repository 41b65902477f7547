export { InvoiceNumberCombobox } from './InvoiceNumberCombobox'
