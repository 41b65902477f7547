export { FiscalConfirmationsList } from './fiscalConfirmations/FiscalConfirmationsList'
