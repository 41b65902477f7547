/*
 * Renders the sums beside an invoice as one table, in either of two shapes. Without a line flagged
 * before_correction, Rates lists net, VAT and gross for each rate; with one, Difference sets the
 * state before against the state after. Both work the figures out anew at each render through
 * sumByVatRate and invoiceTotals, and keep no state of their own. Line is the foot row that both
 * share, for amounts that stand outside the columns.
 */
import { useLanguage } from '@/core/texts'
import { formatAmount } from '@/core/ui'
import { type InvoiceParts, invoiceTotals, sumByVatRate } from '../shared/amounts'
import type { LineAmounts } from '../shared/invoiceLine'

/** What the lines come to for each rate of VAT; of a correction before it, after it, and the difference. */
export function VatSummary({ parts, deposits }: { parts: InvoiceParts; deposits: number }) {
  // One flagged line is enough to switch to the comparison. Only the table by rates is given the
  // deposits.
  const before = parts.items.filter((item) => item.before_correction)
  return (
    <aside className="k-invoice__sums">
      {before.length > 0 ? <Difference parts={parts} /> : <Rates parts={parts} deposits={deposits} />}
    </aside>
  )
}

function Rates({ parts, deposits }: { parts: InvoiceParts; deposits: number }) {
  const { t } = useLanguage()
  // An invoice without advances counts as an empty list. The sum is shown negated, as something
  // taken off, and the row is left out when it is zero.
  const taken = invoiceTotals({ items: parts.advances ?? [] }).amount_gross
  return (
    <table className="k-rates">
      <thead>
        <tr>
          <th>{t('invoiceForm.rate')}</th>
          <th>{t('invoiceForm.net')}</th>
          <th>VAT</th>
          <th>{t('invoiceForm.gross')}</th>
        </tr>
      </thead>
      <tbody>
        {sumByVatRate({ items: parts.items }).map((sum) => (
          <tr key={sum.vat_rate}>
            <th>{sum.label}</th>
            <td>{formatAmount(sum.amount_net)}</td>
            <td>{formatAmount(sum.amount_vat)}</td>
            <td>{formatAmount(sum.amount_gross)}</td>
          </tr>
        ))}
      </tbody>
      <tfoot>
        <Line label={t('invoiceForm.grossOfItems')} amount={invoiceTotals({ items: parts.items }).amount_gross} />
        {taken !== 0 && <Line label={t('invoiceForm.advancesTaken')} amount={-taken} />}
        {deposits !== 0 && <Line label={t('invoiceForm.deposits')} amount={deposits} />}
      </tfoot>
    </table>
  )
}

const Line = ({ label, amount }: { label: string; amount: number }) => (
  <tr>
    <th colSpan={3}>{label}</th>
    <td>{formatAmount(amount)}</td>
  </tr>
)

function Difference({ parts }: { parts: InvoiceParts }) {
  const { t } = useLanguage()
  const is = { items: parts.items.filter((item) => !item.before_correction) }
  // The flag is cleared on copies, so that the old lines add up like ordinary ones and the items
  // in the form stay untouched.
  const was = {
    items: parts.items.filter((item) => item.before_correction).map((item) => ({ ...item, before_correction: false })),
  }
  const taken = invoiceTotals({ items: parts.advances ?? [] }).amount_gross
  // The label is also the React key, so labels within one part of the table must differ.
  const row = (label: string, amount: keyof LineAmounts, rate?: string) => {
    // Without a rate every line counts, as in the net and gross rows; with one, only lines whose
    // vat_rate equals it.
    const of = (some: InvoiceParts) =>
      invoiceTotals({ items: some.items.filter(({ vat_rate }) => rate === undefined || vat_rate === rate) })[amount]
    // Takes the whole list with the flags still on, and so relies on invoiceTotals to count
    // flagged lines against the others.
    const difference = of({ items: parts.items })
    return (
      <tr key={label}>
        <th>{label}</th>
        <td>{formatAmount(of(was))}</td>
        <td>{formatAmount(of(is))}</td>
        <td>{difference === 0 ? '—' : formatAmount(difference)}</td>
      </tr>
    )
  }
  return (
    <table className="k-rates">
      <thead>
        <tr>
          <th aria-label={t('common.amount')} />
          <th>{t('invoiceForm.before')}</th>
          <th>{t('invoiceForm.after')}</th>
          <th>{t('invoiceForm.difference')}</th>
        </tr>
      </thead>
      <tbody>
        {row(t('invoiceForm.net'), 'amount_net')}
        {sumByVatRate({ items: parts.items }).map(({ vat_rate, label }) => row(`VAT ${label}`, 'amount_vat', vat_rate))}
      </tbody>
      <tfoot>
        {row(t('invoiceForm.gross'), 'amount_gross')}
        {taken !== 0 && <Line label={t('invoiceForm.advancesChanged')} amount={-taken} />}
      </tfoot>
    </table>
  )
}
