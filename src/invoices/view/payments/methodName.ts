import { translate } from '@/core/texts'

/** What a way of payment is called; one that nobody knows any more, as it is stored. */
export const methodName = (code: string | null): string => (code ? translate('invoiceCodes.methods', code) : '-')
