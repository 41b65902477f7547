import { round2 } from '@/core/money'

/** 1234567.891 is "1 234 567.89". The blanks hold a number together at the end of a line. */
export const paperAmount = (amount: number | null | undefined): string =>
  round2(amount ?? 0)
    .toFixed(2)
    .replace(/\B(?=(\d{3})+\.)/g, '\u00a0')
