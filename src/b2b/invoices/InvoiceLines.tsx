/*
 * Shows the lines of a future invoice as a table grouped by category, with the net sum and one VAT
 * row for each rate below. The sums come from totalsOf over the very lines in the table, so both
 * parts speak of the same data. The note on merging appears only when ofLines, the count before
 * merging, is larger than the number of lines: 4 order lines that became 3 give a note that names
 * 4.
 */
import { useLanguage } from '@/core/texts'
import { Account, formatNumber, Section, Table } from '@/core/ui'
import { totalsOf } from './totals'
import type { InvoicedLine } from './useSalesInvoice'

/** The lines as the invoice will have them. */
export function InvoiceLines({ lines, ofLines }: { lines: InvoicedLine[]; ofLines: number }) {
  const { t, count } = useLanguage()
  // The gross sum that totalsOf also returns is not taken here. The rates arrive in ascending
  // order, which is the order of the VAT rows.
  const { net, rates } = totalsOf(lines)
  return (
    <Section
      title={`${t('b2b.invoicePreview')} (${count(lines.length, 'b2b.items')})`}
      note={lines.length < ofLines && t('b2b.merged', { number: ofLines })}
    >
      <Table
        aria-label={t('b2b.invoicePreview')}
        rows={lines}
        rowKey={(line) => [line.name, line.price_net, line.vat_rate, line.unit].join('|')}
        groupBy={({ category }) => ({ key: category ?? '', title: category ?? t('b2b.otherCategory') })}
        columns={[
          { key: 'name', head: t('b2b.productName'), phone: 'title', cell: ({ name }) => name },
          {
            key: 'quantity',
            head: t('b2b.quantity'),
            number: true,
            phone: 'meta',
            cell: ({ quantity, unit }) => `${formatNumber(quantity)} ${unit}`,
          },
          { key: 'price', head: t('b2b.netPrice'), money: true, cell: ({ price_net }) => price_net },
          { key: 'vat', head: 'VAT', number: true, cell: ({ vat_rate }) => `${formatNumber(vat_rate)}%` },
          { key: 'net', head: t('b2b.netValue'), money: true, phone: 'sum', cell: ({ amount_net }) => amount_net },
        ]}
      />
      <Account
        lines={[
          { label: t('b2b.netSum'), value: net },
          ...rates.map(({ rate, vat }) => ({ label: `VAT ${formatNumber(rate)}%`, value: vat })),
        ]}
      />
    </Section>
  )
}
