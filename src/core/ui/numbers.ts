/**
 * Figures as Poland writes them: "1 234,50". By hand, since the browser's own formatter takes a till a tenth of a second to
 * wake up, before it shows its first sum.
 */
export function written(value: number, leastPlaces: number, mostPlaces: number): string {
  if (!Number.isFinite(value)) return String(value)
  // the fifteen digits that a number holds exactly put right that 1.005 is stored as 1.00499…
  const digits = BigInt(Math.round(Number((Math.abs(value) * 10 ** mostPlaces).toPrecision(15))))
    .toString()
    .padStart(mostPlaces + 1, '0')
  const whole = digits.slice(0, digits.length - mostPlaces).replace(/\B(?=(\d{3})+$)/g, '\u00a0')
  let places = digits.slice(digits.length - mostPlaces)
  while (places.length > leastPlaces && places.endsWith('0')) places = places.slice(0, -1)
  const sign = value < 0 && /[1-9]/.test(digits) ? '−' : ''
  return sign + whole + (places && `,${places}`)
}

/** "1 234,50", as tables and bills have it; below zero "−124,30". */
export const formatAmount = (value: number) => written(value, 2, 2)
/** "+200,00" and "−350,00", where an amount is added or taken away. */
export const formatSigned = (value: number) => (value > 0 ? '+' : '') + formatAmount(value)
/** "1 234,50 zł", as sums and sentences have it. */
export const formatMoney = (value: number) => `${formatAmount(value)} zł`
/** "13 010", for the one large figure of a screen. */
export const formatWhole = (value: number) => written(value, 0, 0)
/** "2,25": as many places as there are. */
export const formatNumber = (value: number) => written(value, 0, 3)
/** "4,2153": an exchange rate, as exact as banks give it. */
export const formatRate = (value: number) => written(value, 4, 6)
