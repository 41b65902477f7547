import { formatNumber } from '@/core/ui'

/** "4,0" */
export const formatTenths = (value: number): string => {
  const text = formatNumber(Math.round(value * 10) / 10)
  return text.includes(',') ? text : `${text},0`
}

/** "30,6%" */
export const formatPercent = (value: number): string => `${formatTenths(value)}%`

/** "+8,2%" and "−4,1%" */
export const formatPercentChange = (value: number): string => `${value > 0 ? '+' : ''}${formatTenths(value)}%`

/** A whole per cent, halves away from zero: "90%" */
export const formatShare = (value: number): string => `${formatNumber(Math.sign(value) * Math.round(Math.abs(value)))}%`

/** By how many per cent it is more or less than before; nothing where there was nothing before. */
export const changeSince = (before: number, now: number): number | null =>
  before > 0 ? ((now - before) / before) * 100 : null
