import { readNumber } from '@/core/ui'

/** What somebody typed as a quantity: nothing, 0 or no number is one piece. */
export const parseQuantity = (text: string): number => readNumber(text) || 1
