import { readNumber } from '@/core/ui/fields/decimal'

/** What somebody typed, as a number; 0 when it is none. */
export const parseCalculatorInput = (typed: string): number => readNumber(typed) ?? 0

/** Two decimals and a comma; an exact half goes away from zero. */
export function formatCalculatorValue(value: number): string {
  const hundredths = Math.round(Number(`${Math.abs(value)}e2`) || Math.abs(value) * 100)
  const [whole, rest] = [Math.floor(hundredths / 100), hundredths % 100]
  return `${value < 0 && hundredths > 0 ? '−' : ''}${whole},${String(rest).padStart(2, '0')}`
}

export const inZloty = (value: number) => `${formatCalculatorValue(value)} zł`
export const inPercent = (value: number) => `${formatCalculatorValue(value)}%`

/** Sums that may be long: thousands are parted. */
export const inLongZloty = (value: number) =>
  `${value.toLocaleString('pl-PL', { minimumFractionDigits: 2, maximumFractionDigits: 2 })} zł`

/** Whole złoty, for what is only estimated. */
export const inWholeZloty = (value: number) => `${Math.round(value).toLocaleString('pl-PL')} zł`
