/*
 * Sums up the invoice in a small table of net, VAT and gross. The lines are added up per rate and
 * put in the usual order; a correction gets two rows before them, for the state before and after,
 * and advances follow them, one row for each advance invoice. The last row is taken from the
 * invoice itself, not added up from the rows above.
 */
import { groupBy } from '@/core/groupBy'
import { useLanguage } from '@/core/texts'
import { formatAmount } from '@/core/ui'
import { invoiceTotals, sumByVatRate } from '../../shared/amounts'
import type { LineAmounts } from '../../shared/invoiceLine'
import type { ShownInvoice } from '../useInvoice'
import { formatInvoiceVatRate, inOrderOfRates } from './rates'

/** What the invoice comes to for each rate; a correction begins with what was and what is, a final invoice ends with its advances. */
export function VatRates({ invoice }: { invoice: ShownInvoice }) {
  const { t } = useLanguage()
  const { items, annotations } = invoice
  // The lines as they stand now; on an invoice that corrects nothing these are all of them.
  const now = items.filter((item) => !item.before_correction)
  // Fewer current lines than lines in all means that some describe the state before a correction.
  const isDifference = now.length < items.length
  // Copies with the flag cleared, so that invoiceTotals takes the old lines as ordinary ones. The
  // originals keep their flag, which sumByVatRate gets below.
  const before = items.filter((item) => item.before_correction).map((item) => ({ ...item, before_correction: false }))
  return (
    <table className="mt-4 mb-8 ml-auto w-full text-sm md:w-auto md:min-w-104">
      <thead>
        <tr className="text-xs text-soft">
          {(['rate', 'net', 'vat', 'gross'] as const).map((name, place) => (
            <th key={name} className={place ? 'pl-4 text-right font-medium' : 'text-left font-medium'}>
              {t(`invoiceDetails.${name}`)}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {isDifference && (
          <>
            <Line name={t('invoiceDetails.beforeCorrection')} amounts={invoiceTotals({ items: before })} />
            <Line name={t('invoiceDetails.afterCorrection')} amounts={invoiceTotals({ items: now })} />
          </>
        )}
        {inOrderOfRates(sumByVatRate({ items })).map((sum) => {
          // The written rate is the row's key as well, so two sums must not come out under the
          // same name.
          const rate = formatInvoiceVatRate(sum.vat_rate, annotations)
          return (
            <Line key={rate} name={isDifference ? `${t('invoiceDetails.difference')} ${rate}` : rate} amounts={sum} />
          )
        })}
        {[...groupBy(invoice.advances, (advance) => advance.invoice_number)].map(([number, rates]) => (
          <Line
            key={number}
            name={t('invoiceDetails.advance', { number })}
            amounts={invoiceTotals({ items: [], advances: rates })}
          />
        ))}
      </tbody>
      <tfoot className="border-t-2 border-ink font-semibold">
        <Line
          name={
            isDifference
              ? `${t('invoiceDetails.difference')} (${invoice.currency_code})`
              : t('invoiceDetails.total', { currency: invoice.currency_code })
          }
          amounts={invoice}
        />
      </tfoot>
    </table>
  )
}

/**
 * The amounts stand in the order of the heads: net, VAT, gross. Anything with these three fields
 * will do, which is why the invoice itself can be passed for the last row.
 */
const Line = ({ name, amounts }: { name: string; amounts: LineAmounts }) => (
  <tr className="h-8">
    <td>{name}</td>
    {([amounts.amount_net, amounts.amount_vat, amounts.amount_gross] as const).map((amount, place) => (
      <td key={place} className="k-money pl-4 text-right">
        {formatAmount(amount)}
      </td>
    ))}
  </tr>
)
