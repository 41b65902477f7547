/*
 * Writes expenses that are already paid, and then one item for each. An item finds its expense by
 * place: the id at position 2 belongs to the paper at position 2.
 */
import type { Sample } from '#backend/sample/sample'
import { netToGross, round2 } from '@/core/money'

const VAT = 23

/** Invoices of one line each, paid on their day. */
export async function addPaid(
  insert: Sample['insert'],
  papers: { what: string; net: number; expense: Record<string, unknown> & { expense_date: string } }[],
): Promise<string[]> {
  // The tax is the difference between gross and net, and both tables get the same three sums.
  const sums = papers.map(({ net }) => {
    const amount_gross = netToGross(net, VAT)
    return { amount_net: net, amount_vat: round2(amount_gross - net), amount_gross }
  })
  const ids = await insert(
    'expenses',
    papers.map(({ expense }, place) => ({
      ...expense,
      payment_status: 'tak_przelew',
      payment_method: 'przelew',
      payment_date: expense.expense_date,
      ...sums[place],
    })),
  )
  await insert(
    'expense_items',
    papers.map(({ what }, place) => ({ expense_id: ids[place], description: what, vat_rate: VAT, ...sums[place] })),
  )
  return ids
}
