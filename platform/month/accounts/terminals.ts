/*
 * Recounts card and BLIK payments for each of 31 days from the receipts and compares them with the
 * terminal report of the branch. A day without a row in the report counts as zeros.
 */
import { groszy, type Receipt, sum } from '../books'
import { dayOf } from '../clock'
import type { Branch } from '../company/branches'
import { given } from '../person'
import { besidesOf } from '../till/cardTerminal'
import type { World } from '../world'

const byCard = ({ paid }: Receipt) =>
  paid.filter(([method]) => method === 'card' || method === 'blik').map(([, amount]) => amount)

/** Each day, the card terminal's own report and the product's come to the same. */
export async function checkTerminals({ company, books }: World, branch: Branch, first: string): Promise<void> {
  const { client } = await company.owner.comesIn()
  const last = dayOf(first, 30)
  const found = await given(
    client.call('get_terminal_payments_report', { p_branch_id: branch.id, p_date_from: first, p_date_to: last }),
  )
  const here = books.receipts.filter((receipt) => receipt.branch === branch.id)
  for (let day = first; day <= last; day = dayOf(day, 1)) {
    // Receipts voided later stay in, since the terminal did take the money on that day; the
    // voiding counts on the day it happened.
    const sold = here.filter((receipt) => receipt.day === day)
    const taken = sum(sold.flatMap(byCard))
    const voided = sum(here.filter((receipt) => receipt.voidedOn === day).flatMap(byCard))
    const returned = voided + sum(sold.map(({ refunded = 0 }) => refunded))
    const told = found.find((row) => row.day === day)
    // With 10000 taken, 2000 voided, 500 refunded and 300 besides, 2500 were given back and 8300
    // charged: a refund does not lower the last figure, a voiding does.
    books.compare(
      `${branch.name}, card terminal on ${day}: taken, given back, all with tips`,
      [taken, returned, taken + besidesOf(sold) - voided],
      [told?.accepted_sum ?? 0, told?.refunded_sum ?? 0, told?.charged_sum ?? 0].map(groszy),
    )
  }
}
