import type { DishName, Good } from './company/menu'
import { Comparison } from './Comparison'
import type { Person } from './person'

/** Online is paid before anybody at the till hears of it. */
export type Method = 'cash' | 'card' | 'blik' | 'delivery' | 'online'

/** A paid bill as the cashier saw it; money is in groszy. */
export interface Receipt {
  order: string
  branch: string
  day: string
  /** when it was sold, in milliseconds */
  at: number
  /** of a table's bill: when the guests began to order, which is the hour that reports count it in */
  opened?: number
  seller: string
  dishes: [dish: DishName, quantity: number][]
  /** with packaging, without deposits */
  amount: number
  /** the same before the discount */
  full: number
  /** the amount without VAT, which is rounded for each rate */
  net: number
  /** cups, contained in the amount */
  packaging: number
  deposits: number
  /** deposits included */
  paid: [method: Method, amount: number][]
  platform?: string
  voidedOn?: string
  /** of a card payment, what the guest got back on the same day; the bill stands */
  refunded?: number
}

/** What somebody else has billed the company for; money is in groszy. */
export interface Expense {
  id: string
  branch: string
  day: string
  category: string
  net: number
  vat: number
  /** of a bill that branches share: the whole one stands in the list of the first, and in no other's */
  document?: { net: number; vat: number } | null
  /** by transfer, in cash, or not yet */
  paid: 'tak_przelew' | 'tak_gotowka' | 'nie_oplacone'
}

/** What another company has ordered; quantities in the good's unit. */
export interface Order {
  id: string
  goods: Map<Good, number>
  /** what the buyer has counted */
  came?: Map<Good, number>
  state: 'sent' | 'cancelled' | 'shipped' | 'delivered' | 'billed'
}

/** What the company has billed others for, corrections included; money is in groszy. */
export interface Invoice {
  id: string
  number: string
  branch: string
  day: string
  net: number
  vat: number
  buyer: string
  /** the company that has issued it, when it is not the bakery's first */
  seller?: string
  /** other than an ordinary one */
  type?: string
  /** what it bills another company for */
  goods?: ReadonlyMap<Good, number>
  /** złoty for one unit of the currency in which it was issued */
  rate?: number
  isCorrection?: true
  /** the till has sold the same already */
  isOfReceipt?: true
}

/** Somebody's work from coming to going, in milliseconds. */
export interface Hours {
  id: string
  branch: string
  user: string
  day: string
  from: number
  until: number | null
  paid?: 'cash'
}

/** What somebody gets for a month, in groszy, from one day to another. */
export interface Salary {
  user: string
  month: number
  from: string
  until: string | null
}

/**
 * What was done, written down by hand while the month is played. None of it comes from the product, and none of the product's
 * code counts it.
 */
export class Books extends Comparison {
  readonly receipts: Receipt[] = []
  readonly expenses: Expense[] = []
  readonly orders: Order[] = []
  readonly invoices: Invoice[] = []
  /** numbers that the company has given before it came */
  formerNumbers: readonly string[] = []
  readonly hours: Hours[] = []
  readonly salaries: Salary[] = []
  /** what people get for an hour, in groszy */
  readonly rates = new Map<string, number>()
  /** what the daily reports say that each branch sold on a day */
  readonly reports: { branch: string; day: string; amount: number }[] = []
  /** what lies in each drawer and safe, in groszy */
  readonly cash = new Map<string, number>()
  /** what stands on the shelves, by the goods of each branch, in thousandths */
  readonly stock = new Map<string, number>()
  /** when the shelves of each branch were last counted, in milliseconds */
  readonly counted = new Map<string, number>()
  /** of the loyalty card */
  member: { guest: Person; code: string; collected: number; visits: number } | null = null
  /** what the loyalty card counts */
  collects: 'points' | 'stamps' = 'points'
  /** so often the newspaper's coupon was used */
  coupons = 0
  /** what became of the guests who booked a table */
  readonly bookings = new Map<string, string>()
  /** whether each evening's list was ticked to the end, and each task done */
  readonly checklists: boolean[] = []
  readonly tasks = new Map<string, boolean>()
  /** how people did in the quiz, by name; the attempt that counts */
  readonly trained = new Map<string, { training: string; score: number; status: 'completed' | 'failed' }>()
  /** what the oven's repairs and the van's fuel have cost, in groszy */
  readonly repairs: number[] = []
  fuel = 0
  /** stars of guests who were not content */
  readonly complaints: number[] = []
  /** stars of those who were, and how many of them the owner has thanked; the connection by which he does */
  readonly praise: number[] = []
  thanked = 0
  google = ''
  network: { id: string; membership: string } | null = null
  /** of food safety: fridges that were too warm, and what was left to cool */
  alerts = 0
  answeredAlerts = 0

  moveCash(register: string, amount: number): void {
    this.cash.set(register, (this.cash.get(register) ?? 0) + amount)
  }

  moveStock(branch: string, good: Good, quantity: number): void {
    const shelf = `${branch} ${good}`
    this.stock.set(shelf, (this.stock.get(shelf) ?? 0) + Math.round(quantity * 1000))
  }

  /** In the good's unit. */
  inStock(branch: string, good: Good): number {
    return (this.stock.get(`${branch} ${good}`) ?? 0) / 1000
  }

  minutesOf({ from, until }: Hours): number {
    // by the clock on the wall, which shows no seconds
    return Math.floor((until ?? from) / 60_000) - Math.floor(from / 60_000)
  }

  /** In groszy. */
  wageOf(entry: Hours): number {
    return Math.round((this.minutesOf(entry) * (this.rates.get(entry.user) ?? 0)) / 60)
  }
}

export const sum = (amounts: readonly number[]): number => amounts.reduce((total, amount) => total + amount, 0)

/** Złoty as the product gives them, in groszy. */
export const groszy = (zloty: unknown): number => Math.round(Number(zloty) * 100)

/** What was paid in one of these ways, in groszy. */
export const paidBy = (receipts: readonly Receipt[], ...methods: Method[]): number =>
  sum(receipts.flatMap(({ paid }) => paid.filter(([method]) => methods.includes(method)).map(([, part]) => part)))
