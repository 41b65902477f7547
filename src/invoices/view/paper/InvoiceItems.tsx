/*
 * Draws the table of an invoice's lines. A correction holds its old and new lines in one list,
 * told apart by before_correction; they are numbered separately, sorted with the old ones first
 * and drawn as two groups. Other invoices go through the same table without groups.
 */
import { useLanguage } from '@/core/texts'
import { formatAmount, formatNumber, Section, Table } from '@/core/ui'
import type { ShownInvoice } from '../useInvoice'
import { formatInvoiceVatRate } from './rates'

type Item = ShownInvoice['items'][number]

/** In per cents of the price before it. */
function discountOf({ rabat_kwota: discount, price_net: price, quantity }: Item): string | false {
  // The discount is an amount for the whole line, so it is measured against price times quantity:
  // 10 off 4 pieces at 25 is 10 of 100, thus 10%.
  const full = price * quantity
  // A line without a discount, or one whose full value is zero or negative, gives false. The check
  // also keeps the division from having a zero below it.
  return Boolean(discount) && full > 0 && `−${formatAmount((discount! / full) * 100)}%`
}

/** The lines; of a correction, how they stood and how they stand now. */
export function InvoiceItems({ invoice }: { invoice: ShownInvoice }) {
  const { t } = useLanguage()
  // One old line is enough to make the table a comparison.
  const isDifference = invoice.items.some((item) => item.before_correction)
  // Numbers start from 1 in each group: two old and three new lines are numbered 1, 2 and 1, 2, 3.
  // They follow the order of invoice.items, and sorting the rows keeps that order within a group,
  // so the numbers run on without gaps.
  const places = new Map(
    [true, false].flatMap((isBefore) =>
      invoice.items
        .filter((item) => item.before_correction === isBefore)
        .map((item, index): [string, number] => [item.id, index + 1]),
    ),
  )
  return (
    <Section title={t('invoiceDetails.items')}>
      <Table
        aria-label={t('invoiceDetails.items')}
        rows={invoice.items.toSorted((one, other) => Number(other.before_correction) - Number(one.before_correction))}
        groupBy={
          isDifference
            ? ({ before_correction: isBefore }) => ({
                key: String(isBefore),
                title: t(`invoiceDetails.${isBefore ? 'before' : 'after'}Correction`),
              })
            : undefined
        }
        empty=""
        columns={[
          {
            key: 'name',
            head: t('invoiceDetails.name'),
            phone: 'title',
            className: 'min-w-40 whitespace-normal',
            // The number is looked up by the line's id, because a position in the sorted rows
            // would count on from the old lines into the new ones.
            cell: ({ id, name }) => `${places.get(id)}. ${name}`,
            // PKWiU goes before CN when a line has both; the GTU code follows either. A line with
            // none of them gives null rather than an empty string.
            second: ({ pkwiu, cn, gtu }) =>
              [pkwiu ? `PKWiU ${pkwiu}` : cn && `CN ${cn}`, gtu].filter(Boolean).join(', ') || null,
          },
          {
            key: 'quantity',
            head: t('invoiceDetails.quantity'),
            number: true,
            phone: 'meta',
            cell: ({ quantity, unit }) => `${formatNumber(quantity)} ${unit ?? ''}`,
          },
          {
            key: 'price',
            head: t('invoiceDetails.priceNet'),
            money: true,
            phone: 'meta',
            before: '×',
            cell: ({ price_net }) => price_net,
            second: discountOf,
          },
          {
            key: 'rate',
            head: t('invoiceDetails.vat'),
            phone: 'state',
            className: 'whitespace-normal',
            // a long list of countries goes on in the next line
            cell: ({ vat_rate }) => formatInvoiceVatRate(vat_rate, invoice.annotations).replaceAll('/', '/\u200b'),
          },
          { key: 'net', head: t('invoiceDetails.itemNet'), money: true, cell: ({ amount_net }) => amount_net },
          {
            key: 'gross',
            head: t('invoiceDetails.itemGross'),
            money: true,
            phone: 'sum',
            cell: ({ amount_gross }) => <b>{formatAmount(amount_gross)}</b>,
          },
        ]}
      />
    </Section>
  )
}
