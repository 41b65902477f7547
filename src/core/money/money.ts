/**
 * Whole grosze, halves up. Binary fractions fall short of some halves (1.005 is stored as 1.00499…); the fifteen digits
 * that a number holds exactly put that right.
 */
export const toGrosze = (amount: number): number => Math.round(Number((amount * 100).toPrecision(15))) + 0

/** An amount with its grosze and nothing behind them. */
export const round2 = (amount: number): number => toGrosze(amount) / 100

/** As round2, with halves away from zero: what is taken back comes to as much as what was given. */
export const roundBothWays = (amount: number): number => Math.sign(amount) * round2(Math.abs(amount)) + 0

/**
 * The per cents of a VAT rate in either of its forms: the numbers of the sales catalogue (-1 exempt, -2 not subject) and
 * the codes of invoices and stock ("8", "0 WDT", "zw", "np", "oo").
 */
export const vatPercent = (rate: number | string): number => Math.max(Number.parseFloat(String(rate)) || 0, 0)

/** The rate of what VAT does not concern: a voucher, a tip. It is no sale, and stands on no fiscal receipt. */
export const NOT_SUBJECT = -2

/** The rates of menus and of catering, the highest first: -1 is exempt, -2 is what VAT does not concern. */
export const VAT_RATE_OPTIONS: { value: 23 | 8 | 5 | 0 | -1 | -2; label: string }[] = [
  { value: 23, label: '23%' },
  { value: 8, label: '8%' },
  { value: 5, label: '5%' },
  { value: 0, label: '0%' },
  { value: -1, label: 'zw.' },
  { value: -2, label: 'np.' },
]

export const netToGross = (net: number, rate: number | string): number => round2((net * (100 + vatPercent(rate))) / 100)

export const grossToNet = (gross: number, rate: number | string): number =>
  round2((gross * 100) / (100 + vatPercent(rate)))
