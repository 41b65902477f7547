/** What was wrong with a command, for each printer to say in its own language. */
export type Fault =
  | 'noSale'
  | 'saleOpen'
  | 'noPaper'
  | 'busy'
  | 'name'
  | 'rate'
  | 'risenRate'
  | 'price'
  | 'quantity'
  | 'value'
  | 'discount'
  | 'payment'
  | 'total'
  | 'nip'

export class Refusal extends Error {
  constructor(readonly fault: Fault) {
    super(`The printer refuses: ${fault}`)
  }
}

export const RATES = { A: '23%', B: '8%', C: '5%', D: '0%', E: 'ZW', F: 'NP', G: '3%' } as const
export type Rate = keyof typeof RATES
/** The others are given to rates that few sell at. */
const ACTIVE = 'ABCDEG'

/** Amounts are whole grosze, quantities whole thousandths. */
export interface SaleLine {
  name: string
  rate: string
  price: number
  quantity: number
  unit?: string
  /** Price times quantity as the till worked it out, where the language carries it. */
  value?: number
  discount?: number
  /** Takes back what was sold before. */
  isCorrection?: boolean
  description?: string
}

export interface Payment {
  name: string
  amount: number
}

export interface Buyer {
  name: string
  nip: string
  address?: string
}

const refuseUnless = (isRight: boolean, fault: Fault) => {
  if (!isRight) throw new Refusal(fault)
}

const valueOf = ({ price, quantity }: SaleLine) => Math.floor((price * quantity + 500) / 1000)
const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

/** A receipt or an invoice from its first line to its total; nothing is kept of what it refuses. */
export class Sale {
  readonly lines: (SaleLine & { rate: Rate; value: number })[] = []
  readonly payments: Payment[] = []
  /** Above 0 what the whole bill was raised by, below what it was lowered by. */
  change = 0
  nip?: string
  number?: string
  codes: string[] = []

  constructor(public buyer?: Buyer | 'awaited') {}

  add(line: SaleLine): void {
    refuseUnless(this.payments.length === 0, 'payment')
    refuseUnless(line.rate.length === 1 && ACTIVE.includes(line.rate), 'rate')
    refuseUnless(line.price > 0, 'price')
    refuseUnless(line.quantity > 0, 'quantity')
    const value = valueOf(line)
    refuseUnless(value > 0 && (line.value ?? value) === value, 'value')
    refuseUnless((line.discount ?? 0) <= value, 'discount')
    const added = { ...line, rate: line.rate as Rate, value }
    if (line.isCorrection) refuseUnless(value <= this.takenIn(added.rate), 'value')
    this.lines.push(added)
  }

  takenIn(rate: Rate): number {
    return sum(
      this.lines
        .filter((line) => line.rate === rate)
        .map(({ value, discount = 0, isCorrection }) => (isCorrection ? -value : value - discount)),
    )
  }

  get subtotal(): number {
    return sum((Object.keys(RATES) as Rate[]).map((rate) => this.takenIn(rate)))
  }

  get total(): number {
    return this.subtotal + this.change
  }

  get paid(): number {
    return sum(this.payments.map(({ amount }) => amount))
  }

  changeBy(amount: number): void {
    refuseUnless(this.lines.length > 0 && this.payments.length === 0, 'discount')
    refuseUnless(this.total + amount >= 0, 'discount')
    this.change += amount
  }

  pay(payment: Payment): void {
    refuseUnless(this.lines.length > 0 && payment.amount > 0, 'payment')
    this.payments.push(payment)
  }

  setNip(nip: string): void {
    refuseUnless(/^\d{10}$/.test(nip.replaceAll('-', '')), 'nip')
    this.nip = nip
  }

  /** Everything that must hold before the total is printed. */
  check(total: number): void {
    refuseUnless(this.lines.length > 0 && total === this.total, 'total')
    refuseUnless((this.buyer && this.payments.length === 0) || this.paid >= this.total, 'payment')
  }
}
