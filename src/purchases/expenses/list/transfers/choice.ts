import type { Procedures } from '@/core/client/schema'
import { round2 } from '@/core/money'

export type UnpaidExpense = Procedures['get_unpaid_expenses_payment_data']['rows']['row']

/** Which invoices go into the transfers. What somebody has copied for one holds until he marks it as paid. */
export interface TransferChoice {
  leftOut: string[]
  /** By card, the invoices whose sum was copied, as they were then. */
  copied: Record<string, Record<string, { number: string | null; amount: number }>>
}
export const everything: TransferChoice = { leftOut: [], copied: {} }

export interface PaymentCard {
  key: string
  name: string
  account: string | null
  rows: UnpaidExpense[]
}

/** One card for each contractor, by name; expenses without one share a card. */
export function cardsOf(rows: UnpaidExpense[], nameless: string): PaymentCard[] {
  const cards = new Map<string, PaymentCard>()
  for (const row of rows) {
    const key = row.contractor_id ?? ''
    const card = cards.get(key)
    if (card) card.rows.push(row)
    else cards.set(key, { key, name: row.contractor_name || nameless, account: row.bank_account_number, rows: [row] })
  }
  return [...cards.values()].toSorted((a, b) => a.name.localeCompare(b.name))
}

const entriesOf = (rows: UnpaidExpense[]) =>
  Object.fromEntries(
    rows.map(({ expense_id, invoice_number, amount_gross }) => [
      expense_id,
      { number: invoice_number, amount: amount_gross },
    ]),
  )

export const isChosen = ({ leftOut, copied }: TransferChoice, card: string, row: UnpaidExpense): boolean =>
  !leftOut.includes(row.expense_id) && (!copied[card] || copied[card][row.expense_id]?.amount === row.amount_gross)

export const chosenOf = (choice: TransferChoice, { key, rows }: PaymentCard) =>
  rows.filter((row) => isChosen(choice, key, row))

/** Only these of the card's invoices go into its transfer. */
export function choose(choice: TransferChoice, { key, rows }: PaymentCard, ids: string[]): TransferChoice {
  const own = new Set(rows.map(({ expense_id }) => expense_id))
  const leftOut = [...own].filter((id) => !ids.includes(id))
  return {
    leftOut: [...choice.leftOut.filter((id) => !own.has(id)), ...leftOut],
    copied: choice.copied[key]
      ? { ...choice.copied, [key]: entriesOf(rows.filter(({ expense_id }) => ids.includes(expense_id))) }
      : choice.copied,
  }
}

/** From now on the card stands for what is copied: what joins it or changes its sum is not chosen by itself. */
export function holdCopied(choice: TransferChoice, card: PaymentCard): TransferChoice {
  const chosen = chosenOf(choice, card)
  const { leftOut, copied } = choose(
    choice,
    card,
    chosen.map(({ expense_id }) => expense_id),
  )
  return { leftOut, copied: { ...copied, [card.key]: entriesOf(chosen) } }
}

/** What came of marking the chosen ones: those that had changed meanwhile stay unticked, all others begin anew. */
export function afterPayment(choice: TransferChoice, card: PaymentCard, paid: string[]): TransferChoice {
  const own = new Set(card.rows.map(({ expense_id }) => expense_id))
  const { [card.key]: _, ...copied } = choice.copied
  const refused = chosenOf(choice, card).filter(({ expense_id }) => !paid.includes(expense_id))
  return {
    leftOut: [...choice.leftOut.filter((id) => !own.has(id)), ...refused.map(({ expense_id }) => expense_id)],
    copied,
  }
}

/** How the card differs from what was copied from it. */
export function sinceCopied({ leftOut, copied }: TransferChoice, { key, rows }: PaymentCard) {
  const before = copied[key]
  const now = new Set(rows.map(({ expense_id }) => expense_id))
  return {
    /** joined it, or has another sum */
    isNew: ({ expense_id, amount_gross }: UnpaidExpense) =>
      Boolean(before) && !leftOut.includes(expense_id) && before![expense_id]?.amount !== amount_gross,
    /** paid by somebody else, deleted, or not among the filters */
    gone: Object.entries(before ?? {}).flatMap(([id, entry]) => (now.has(id) || leftOut.includes(id) ? [] : [entry])),
  }
}

export const sumOf = (rows: UnpaidExpense[], amount: 'amount_net' | 'amount_vat' | 'amount_gross') =>
  round2(rows.reduce((sum, row) => sum + row[amount], 0))
