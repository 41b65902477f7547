export { ContractAttachmentsPopover } from './contracts/ContractAttachmentsPopover'
