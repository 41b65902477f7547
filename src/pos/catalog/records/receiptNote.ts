import { NOT_SUBJECT } from '@/core/money'
import { translate } from '@/core/texts'

/** What a VAT rate means for the guest's receipt, where that is not what one expects. */
export const receiptNoteOf = (rate: number): string | undefined =>
  rate === NOT_SUBJECT ? translate('pos.noFiscalReceipt') : undefined
