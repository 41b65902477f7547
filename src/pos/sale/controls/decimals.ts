import { round2 } from '@/core/money'

/** The number that was typed, with a comma or a point; NaN for anything else. */
export const numberIn = (text: string): number => (text.trim() ? Number(text.trim().replace(',', '.')) : NaN)

/** An amount in whole grosze. */
export const moneyIn = (text: string): number => round2(numberIn(text))

/** Kilograms in whole grams. */
export const weightIn = (text: string): number => Number(numberIn(text).toFixed(3))
