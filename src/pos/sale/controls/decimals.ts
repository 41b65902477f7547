import { round2 } from '@/core/money'
import { readNumber } from '@/core/ui'

/** The number that was typed; NaN for what is none. */
export const numberIn = (text: string): number => readNumber(text) ?? NaN

/** An amount in whole grosze. */
export const moneyIn = (text: string): number => round2(numberIn(text))

/** Kilograms in whole grams. */
export const weightIn = (text: string): number => Number(numberIn(text).toFixed(3))
