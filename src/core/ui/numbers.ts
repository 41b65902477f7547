const amounts = (digits: Intl.NumberFormatOptions) =>
  new Intl.NumberFormat('pl-PL', { ...digits, useGrouping: 'always' } as Intl.NumberFormatOptions)
const grosze = amounts({ minimumFractionDigits: 2, maximumFractionDigits: 2 })
const whole = amounts({ maximumFractionDigits: 0 })
const plain = amounts({ maximumFractionDigits: 3 })

/** "1 234,50", as tables and bills have it; below zero "−124,30". */
export const formatAmount = (value: number) => minus(grosze.format(value))
/** "1 234,50 zł", as sums and sentences have it. */
export const formatMoney = (value: number) => `${formatAmount(value)} zł`
/** "13 010", for the one large figure of a screen. */
export const formatWhole = (value: number) => minus(whole.format(value))
/** "2,25": as many places as there are. */
export const formatNumber = (value: number) => minus(plain.format(value))

const minus = (text: string) => text.replace('-', '−')
