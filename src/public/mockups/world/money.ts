/*
 * Works out July's result and margin and the cash in the venues' tills. Wages come from the work
 * hours, so a change there moves the result.
 */
import { lipowa, rynek, wodna } from './company'
import { workMonth } from './workHours'

/**
 * Net and VAT make 231 460; the gross is rounded to two decimals to drop floating-point residue.
 */
const net = 210_418.18
const vat = 21_041.82
/** All purchases of July. */
export const purchases = { count: 64, net, vat, gross: Math.round((net + vat) * 100) / 100 }

const revenue = 412_600
const result = revenue - purchases.gross - workMonth.wages
/** July in one line, for the owner. */
export const month = { invoices: 186, revenue, result, margin: (result / revenue) * 100 }

const tills = [
  { venue: lipowa, registers: [{ name: 'Kasa przy barze', balance: 4218.4 }] },
  { venue: wodna, registers: [{ name: 'Kasa główna', balance: 2905.1 }] },
  { venue: rynek, registers: [{ name: 'Kasa w ogródku', balance: 1764.8 }] },
]
/**
 * Each branch is rounded before the grand total adds them, so the parts match it: 4218 + 2905 +
 * 1765 = 8888.
 */
const byBranch = tills.map(({ venue, registers }) => ({
  name: venue.name,
  total: Math.round(registers.reduce((sum, { balance }) => sum + balance, 0)),
  registers,
}))
export const cash = {
  total: byBranch.reduce((sum, { total }) => sum + total, 0),
  count: byBranch.flatMap(({ registers }) => registers).length,
  byBranch,
}
