import { round2, roundBothWays as rounded } from '@/core/money'

export interface ExpenseLine {
  id: string
  description: string
  amount_net: number | null
  amount_vat: number | null
  amount_gross: number | null
  /** one of the usual ones, "zw", "np", or per cents such as "7.5" */
  vat_rate: string
}
export type Amount = 'amount_net' | 'amount_vat' | 'amount_gross'
export type VatMode = 'rate' | 'amount'

export const EXPENSE_VAT_RATE_OPTIONS = [
  ['23', '23%'],
  ['8', '8%'],
  ['5', '5%'],
  ['0', '0%'],
  ['zw', 'zw.'],
  ['np', 'np.'],
] as const
const USUAL_RATES = [23, 8, 5, 0]

export const newLine = (line: Partial<ExpenseLine> = {}): ExpenseLine => ({
  id: crypto.randomUUID(),
  description: '',
  amount_net: null,
  amount_vat: null,
  amount_gross: null,
  vat_rate: '23',
  ...line,
})

/** The per cents as they are stored; "zw" and "np" are 0. */
export const percentOf = (rate: string): number => Number(rate) || 0

export function fromNet(net: number, rate: string) {
  const vat = rounded((net * percentOf(rate)) / 100)
  return { amount_net: net, amount_vat: vat, amount_gross: rounded(net + vat) }
}

function fromGross(gross: number, rate: string) {
  const net = rounded((gross * 100) / (100 + percentOf(rate)))
  return { amount_net: net, amount_vat: rounded(gross - net), amount_gross: gross }
}

/** The rate that gives this VAT: a usual one, also where it was rounded elsewhere by a grosz, else what divides them. */
export function rateOf(net: number, vat: number): number {
  const isNear = (most: number) => (rate: number) => Math.abs(rounded((net * rate) / 100) - vat) < most
  return (
    USUAL_RATES.find(isNear(0.005)) ??
    USUAL_RATES.find((rate) => rate > 0 && isNear(0.015)(rate)) ??
    Math.min(Math.max(rounded((vat / net) * 100), 0), 100)
  )
}

/** Entered by rate: VAT follows from the net amount, or both from the gross, also where that is all there is. */
function byRate(line: ExpenseLine, changed: keyof ExpenseLine): ExpenseLine {
  const [from, amounts] =
    changed === 'amount_gross' || (changed === 'vat_rate' && line.amount_net === null)
      ? [line.amount_gross, fromGross]
      : ([line.amount_net, fromNet] as const)
  return from === null
    ? { ...line, amount_net: null, amount_vat: null, amount_gross: null }
    : { ...line, ...amounts(from, line.vat_rate) }
}

/** Entered by the amounts on the paper: what was typed stays, and the missing one is worked out. */
function byAmount(line: ExpenseLine, changed: Amount, typed: ReadonlySet<Amount>, isCorrection: boolean): ExpenseLine {
  const { amount_net: net, amount_vat: vat, amount_gross: gross } = line
  if (line[changed] === null) return line
  const lessThanGross = (amount: number) => {
    const rest = rounded(gross! - amount)
    return isCorrection || gross! < 0 ? rest : Math.max(rest, 0)
  }
  const isGrossFree = gross === null || !typed.has('amount_gross')
  if (changed === 'amount_net') {
    if (vat !== null && (isGrossFree || typed.has('amount_vat'))) return { ...line, amount_gross: rounded(net! + vat) }
    if (gross !== null && typed.has('amount_gross')) return { ...line, amount_vat: lessThanGross(net!) }
  } else if (changed === 'amount_vat') {
    if (net !== null && isGrossFree) return { ...line, amount_gross: rounded(net + vat!) }
    if (gross !== null) return { ...line, amount_net: lessThanGross(vat!) }
  } else {
    if (vat !== null && (net === null || !typed.has('amount_net') || typed.has('amount_vat')))
      return { ...line, amount_net: lessThanGross(vat) }
    if (net !== null && typed.has('amount_net')) return { ...line, amount_vat: lessThanGross(net) }
  }
  return line
}

/** A line after one of its entries was changed. `typed` are the amounts that somebody has typed into it, this one included. */
export function changeLine(
  line: ExpenseLine,
  change: Partial<ExpenseLine>,
  { mode, typed, isCorrection }: { mode: VatMode; typed: ReadonlySet<Amount>; isCorrection: boolean },
): ExpenseLine {
  const next = { ...line, ...change }
  const changed = Object.keys(change)[0] as keyof ExpenseLine
  if (changed === 'description') return next
  if (mode === 'rate') return byRate(next, changed)
  const settled = byAmount(next, changed as Amount, typed, isCorrection)
  const { amount_net: net, amount_vat: vat } = settled
  return net && vat !== null ? { ...settled, vat_rate: String(rateOf(net, vat)) } : settled
}

export const isEmptyLine = ({ amount_net, amount_vat, amount_gross }: ExpenseLine) =>
  !amount_net && !amount_vat && !amount_gross

/** What keeps a line from being saved. */
export function faultOf(line: ExpenseLine): 'missing' | 'unequal' | null {
  if (isEmptyLine(line)) return null
  const { amount_net, amount_vat, amount_gross } = line
  if (amount_net === null || amount_vat === null || amount_gross === null) return 'missing'
  return rounded(amount_net + amount_vat) === amount_gross ? null : 'unequal'
}

export function totalsOf(lines: readonly ExpenseLine[]) {
  const sum = (amount: Amount) => round2(lines.reduce((total, line) => total + (line[amount] ?? 0), 0))
  return { net: sum('amount_net'), vat: sum('amount_vat'), gross: sum('amount_gross') }
}
