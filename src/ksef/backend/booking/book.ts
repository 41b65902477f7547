/*
 * Turns purchase invoices fetched from KSeF into expenses. book reads the stored XML again,
 * settles the rate, the payment and the lines, and hands everything to one database function.
 * bookByItself makes the choices that a person would otherwise make, from the supplier's mapping
 * or the credential, and then goes through the same book. The two differ in failure: book throws
 * through stop, while bookByItself logs a warning and returns false.
 */
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import type { Row } from '@/core/client/tables'
import { round2 } from '@/core/money'
import { parseKsefInvoiceXml } from '../../reader/parseKsefInvoiceXml'
import type { ExpenseShare, MappingShare } from '../../serverFunctions'
import { stop } from '../document/problem'
import { rateOf } from '../fetching/purchase'
import { findMapping } from './mapping'
import { expenseItems, paymentOf, settledIn, signalsOf } from './reading'

export type Purchase = Row<'ksef_invoices'>

/**
 * What was decided about the booking. A null payment_status or payment_date leaves the matter to
 * what the invoice states, and exchange_rate counts only if the invoice gives no rate of its own.
 */
export interface Choice {
  branch_id: string
  category_id: string | null
  payment_status: Row<'expenses'>['payment_status'] | null
  payment_date: string | null
  splits: readonly ExpenseShare[] | null
  exchange_rate?: number
}

export interface Booked {
  expense_id: string
  was_linked: boolean
}

export async function readPurchase(backend: Backend, id: string): Promise<Purchase> {
  const [row] = await backend.database.run<{ purchase: Purchase }>(
    service,
    'select to_jsonb(known) as purchase from ksef_invoices known where id = $1',
    [id],
  )
  return row?.purchase ?? stop('Tej faktury już nie ma.')
}

/** Makes an expense of a purchase invoice; whoever asks again gets the same one. */
export async function book(backend: Backend, purchase: Purchase, choice: Choice, by: string | null): Promise<Booked> {
  const read =
    parseKsefInvoiceXml(purchase.raw_xml) ??
    stop('Brakuje treści tej faktury. Otwórz jej podgląd i spróbuj jeszcze raz.')
  // The invoice's own rate comes first, then the one typed in, then the one stored with the
  // purchase; rateOf is called only when all three are absent. A zero isn't absent for "??", so it
  // gets through here and is refused by the next check.
  const rate =
    read.invoice.exchangeRate ?? choice.exchange_rate ?? purchase.exchange_rate ?? (await rateOf(backend, read))
  if (!rate || !(rate > 0))
    return stop(`Faktura jest w ${read.invoice.currency} i nie podaje kursu. Wpisz kurs, po którym ją zaksięgować.`)
  const stated = paymentOf(read)
  const status = choice.payment_status ?? stated.payment_status ?? 'nie_wiem'
  // Paid statuses share the prefix "tak_", as in tak_przelew. Only these keep a payment date,
  // taken from the choice, the invoice or, failing both, the issue date.
  const isPaid = status.startsWith('tak_')
  // One call carries the expense, its lines and its splits, so they are stored together or not at
  // all.
  const [booked] = await backend.database.run<{ booked: Booked }>(
    service,
    'select access.book_ksef_invoice($1, $2::jsonb, $3::jsonb, $4::jsonb) as booked',
    [
      purchase.id,
      JSON.stringify({
        branch_id: choice.branch_id,
        category_id: choice.category_id,
        expense_type: read.invoice.invoiceType.startsWith('KOR') ? 'korekta' : 'faktura',
        payment_status: status,
        payment_date: isPaid ? (choice.payment_date ?? stated.payment_date ?? purchase.issue_date) : null,
        payment_due_date: stated.payment_due_date,
        notes:
          read.invoice.currency === 'PLN'
            ? null
            : `${read.invoice.grossTotal} ${read.invoice.currency} po kursie ${rate}`,
        created_by: by,
        seller: {
          company_name: read.seller.name || purchase.seller_nip,
          address: read.seller.addressLine1,
          city: read.seller.addressLine2,
        },
      }),
      JSON.stringify(expenseItems(read, rate)),
      JSON.stringify(choice.splits ?? []),
    ],
  )
  return booked!.booked
}

/** Books an invoice where its supplier's mapping or its integration says; without a place it waits for somebody. */
export async function bookByItself(backend: Backend, id: string): Promise<boolean> {
  // Anything thrown below, even a stop inside book for want of a rate, ends as a warning and
  // false, so the caller doesn't have to catch it.
  try {
    const purchase = await readPurchase(backend, id)
    const read = parseKsefInvoiceXml(purchase.raw_xml)
    if (!read) return false
    const mapping = await findMapping(backend, purchase, signalsOf(read))
    const [credential] = await backend.database.run<{ branch: string | null }>(
      service,
      'select default_expense_branch_id as branch from ksef_credentials where id = $1',
      [purchase.ksef_credential_id],
    )
    // expenseItems adds deposits on top of the invoice's total, so the sum to be divided has to
    // include them too. Charges of 10 and deductions of 2.50 at a rate of 1 add 7.50.
    const settled = round2(settledIn(read) * (purchase.exchange_rate ?? 1))
    const shares = mapping?.default_branch_splits as MappingShare[] | null
    // The mapping's own branch comes first, then the branch of its first share, then the
    // credential's default.
    const branch = mapping?.default_branch_id ?? shares?.[0]?.branch_id ?? credential?.branch
    if (!branch) return false
    const { was_linked } = await book(
      backend,
      purchase,
      {
        branch_id: branch,
        category_id: mapping?.default_category_id ?? null,
        payment_status: mapping?.default_payment_status ?? null,
        payment_date: null,
        splits:
          shares && shares.length > 1
            ? divide(
                shares,
                round2((purchase.gross_amount ?? 0) + settled),
                await sameCategories(backend, mapping!.default_category_id),
              )
            : null,
      },
      null,
    )
    // True only if this call made the expense; one that was already linked gives false.
    return !was_linked
  } catch (error) {
    backend.log('warning', `A purchase invoice was not booked by itself: ${(error as Error).message}`)
    return false
  }
}

/** Each branch has categories of its own; those of one name are the same. */
async function sameCategories(backend: Backend, category: string | null): Promise<Map<string, string>> {
  // The join also pairs the category with itself, so its own branch is in the map. A null category
  // matches no row and leaves the map empty, which gives the shares a null category.
  const same = await backend.database.run<{ branch_id: string; id: string }>(
    service,
    `select same.branch_id, same.id from expense_categories known join expense_categories same using (organization_id, name)
     where known.id = $1`,
    [category],
  )
  return new Map(same.map(({ branch_id, id }) => [branch_id, id]))
}

/** The last share takes what is left; all bear the total's sign. */
function divide(shares: MappingShare[], total: number, categories: Map<string, string>): ExpenseShare[] {
  // Three shares of 33.33% of 100 give 33.33, 33.33 and, as what is left, 33.34. The amounts
  // therefore add up to the total even if the percentages don't reach 100. Rounding after each
  // subtraction keeps floating-point remains out of the last share.
  let left = total
  return shares.map(({ branch_id, percentage }, place) => {
    const amount_gross = place === shares.length - 1 ? left : round2((total * percentage) / 100)
    left = round2(left - amount_gross)
    return {
      branch_id,
      percentage,
      amount_gross,
      attributed_month: null,
      category_id: categories.get(branch_id) ?? null,
    }
  })
}
