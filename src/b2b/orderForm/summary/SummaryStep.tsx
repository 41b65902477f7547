/*
 * Shows the whole order before it is sent: supplier, branch and day, then the lines by category
 * with their totals, and last a message to the partner. Lines and totals come in ready from the
 * caller, and what is computed here is for display. Two things can still be changed, the note of a
 * line through the cart and the message through the form.
 */
import { writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Account, Facts, Field, formatAmount, formatNumber, Section, Table, Textarea } from '@/core/ui'
import { netOf, type OrderFormLine, type totalsOf } from '../order/line'
import type { OrderForm } from '../order/useOrderForm'
import { countPackages } from '../../shared/quantities'
import { useDeliveryBranch } from './useDeliveryBranch'
import { BuyerNote } from '../products/BuyerNote'
import { byCategory } from '../products/byCategory'

export function SummaryStep({
  order: { form, cart, change, scheduleAutoSave },
  lines,
  totals,
}: {
  order: OrderForm
  lines: OrderFormLine[]
  totals: ReturnType<typeof totalsOf>
}) {
  const { t, locale } = useLanguage()
  // Until the branch's details are there, or if it has no legal name, the name kept in the form
  // stands in the first row. With a legal name, the branch's name moves to the second row and the
  // address follows in brackets.
  const branch = useDeliveryBranch(form.selectedBranchId)
  // Leaving out empty parts avoids a stray comma when only the street or only the city is known.
  const address = [branch?.address_street, branch?.address_city].filter(Boolean).join(', ')
  // Numbers are given after sorting and run on through the categories: if the first holds three
  // products, the second begins at 4. The lines themselves keep their order, as sorting and
  // numbering work on copies.
  const sorted = byCategory(lines, ({ productName }) => productName).map((line, place) => ({
    ...line,
    place: place + 1,
  }))
  return (
    <>
      <Section title={t('b2b.orderDetails')}>
        <Facts
          facts={[
            [t('b2b.supplier'), form.selectedPartnerName],
            [
              t('b2b.deliveryBranch'),
              <>
                {branch?.company_legal_name || form.selectedBranchName}
                <span className="block text-sm text-soft">
                  {branch?.company_legal_name ? form.selectedBranchName + (address && ` (${address})`) : address}
                </span>
              </>,
            ],
            Boolean(form.expectedDeliveryDate) && [
              t('b2b.expectedDeliveryDate'),
              writeDay(form.expectedDeliveryDate!, locale, { weekday: true }),
            ],
          ]}
        />
      </Section>
      <Section title={`${t('b2b.orderedProducts')} (${lines.length})`}>
        <Table
          aria-label={t('b2b.orderedProducts')}
          rows={sorted}
          rowKey={({ productId }) => productId}
          groupBy={({ categoryId, categoryName }) => ({
            key: categoryId ?? '',
            title: categoryName ?? t(categoryId ? 'b2b.unknownCategory' : 'b2b.noCategory'),
            count: lines.filter((other) => other.categoryId === categoryId).length,
          })}
          columns={[
            { key: 'place', head: '#', cell: ({ place }) => String(place) },
            {
              key: 'name',
              head: t('b2b.productName'),
              phone: 'title',
              cell: ({ productName }) => <b>{productName}</b>,
              // The note is shown under the name to be read; the last column holds the control
              // that edits it.
              second: ({ buyerNote }) => buyerNote,
            },
            {
              key: 'price',
              head: t('b2b.priceNet'),
              money: true,
              cell: ({ unitPrice }) => unitPrice,
              // Taken from one unit's net price, so 20 at a rate of 5 shows as 21 with VAT.
              second: ({ unitPrice, vatRate }) =>
                `${formatAmount(unitPrice * (1 + vatRate / 100))} ${t('b2b.withVat', { rate: vatRate })}`,
            },
            {
              key: 'units',
              head: t('b2b.colUnits'),
              number: true,
              phone: 'meta',
              cell: ({ quantity, unit }) => `${formatNumber(quantity)} ${unit}`,
            },
            {
              key: 'packs',
              head: t('b2b.colPacks'),
              number: true,
              // A line without a package size leaves this cell empty, as there is nothing to
              // divide by.
              cell: ({ quantity, packageSize, unit }) =>
                packageSize && countPackages(quantity, packageSize, unit, formatNumber),
            },
            {
              key: 'net',
              head: t('b2b.colTotalNet'),
              money: true,
              phone: 'sum',
              cell: netOf,
              // The line's gross is its net value raised by its own VAT rate, since rates may
              // differ between lines: 100 at 8 makes 108.
              second: (line) =>
                `${formatAmount(netOf(line) * (1 + line.vatRate / 100))} ${t('b2b.gross').toLowerCase()}`,
            },
            {
              key: 'note',
              head: t('b2b.colBuyerNote'),
              tools: true,
              phone: 'tools',
              // The message below works in two stages: typing changes the form at once, and
              // leaving the field schedules the save.
              cell: (line) => <BuyerNote line={line} cart={cart} />,
            },
          ]}
        />
        <Account
          lines={[
            { label: t('b2b.totalNet'), value: totals.net },
            { label: t('b2b.totalVat'), value: totals.vat },
          ]}
          sum={{ label: t('b2b.totalGross'), value: totals.gross }}
        />
      </Section>
      <Section title={t('b2b.messageToPartner')}>
        <Field help={t('b2b.messageToPartnerInfo')}>
          <Textarea
            aria-label={t('b2b.messageToPartner')}
            placeholder={t('b2b.messageToPartnerPlaceholder')}
            rows={3}
            value={form.message}
            onValueChange={(message) => change({ message })}
            onBlur={scheduleAutoSave}
          />
        </Field>
      </Section>
    </>
  )
}
