/*
 * Edits the lines of an event as a controlled table: the form owns the array, and editing, adding,
 * removing or picking from stock passes a new array to onChange. The only state kept here is
 * whether the stock picker is open. Lines are found by their id, so that each must be unique
 * within the array. Amounts are counted again at each edit, which keeps net, VAT and gross in step
 * with quantity, price and rate.
 */
import { Package } from 'lucide-react'
import { useState } from 'react'
import { round2, VAT_RATE_OPTIONS } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Button, formatNumber, Ledger, MoneyInput, NumberInput, Select, TextInput } from '@/core/ui'
import { type PickedLine, WarehouseProductPicker } from '@/warehouse'
import { calculateEventItemAmounts, createEmptyEventItem, rateLabel } from '../records/event'
import type { EventLine } from './eventForm'

/**
 * A fresh id lets the same product stand in two lines that are edited apart. It also cannot clash
 * with lines loaded from a stored event, whose ids are their places, such as "0" and "1".
 */
const withId = (item: Omit<EventLine, 'id'>): EventLine => ({ ...item, id: crypto.randomUUID() })

/** A stock product with its own rate, as far as events know it. */
function lineOfProduct({ id, name, unit, price, quantity, vat_rate }: PickedLine): EventLine {
  // Events keep rates as numbers, so the text rates get negative codes: "zw" becomes -1, "np I"
  // and "oo" become -2. Others are parsed, so "8" becomes 8, and text without leading digits
  // becomes NaN.
  const known = vat_rate === 'zw' ? -1 : vat_rate === 'np I' || vat_rate === 'oo' ? -2 : Number.parseInt(vat_rate)
  // A rate that is not among the options falls back to 23. This catches NaN too, which equals
  // nothing.
  const rate = VAT_RATE_OPTIONS.some(({ value }) => value === known) ? known : 23
  // Rounded before the amounts are counted, so that they follow from the very price the line
  // keeps.
  const price_net = round2(price)
  return withId({
    product_id: id,
    name,
    description: null,
    quantity,
    unit: unit || 'szt.',
    price_net,
    vat_rate: rate,
    ...calculateEventItemAmounts(quantity, price_net, rate),
  })
}

export function EventItemsTable({
  items,
  onChange,
  branchId,
}: {
  items: EventLine[]
  onChange: (items: EventLine[]) => void
  /** Whose stock products may be picked. */
  branchId: string | undefined
}) {
  const { t } = useLanguage()
  const [isPicking, setPicking] = useState(false)
  // Puts an edit into one line and counts its amounts again, leaving the other lines and their
  // order alone. Raising the quantity from 1 to 2 at a price of 300 and a rate of 8 turns 324
  // gross into 648.
  const change = (line: EventLine, changes: Partial<EventLine>) => {
    const next = { ...line, ...changes }
    // Counts from the merged line, not the old one, or the amounts would lag one edit behind. They
    // are spread last to overwrite the former ones.
    const counted = { ...next, ...calculateEventItemAmounts(next.quantity, next.price_net, next.vat_rate) }
    onChange(items.map((one) => (one.id === line.id ? counted : one)))
  }
  // Without a branch neither the stock button nor the picker is drawn, as the picker needs to know
  // whose products to offer. A line with no name is titled by its place counted from 1, so the
  // third reads as number 3.
  return (
    <section>
      <h2>
        {t('events.items')} {items.length > 0 && <small className="k-soft">{items.length}</small>}
      </h2>
      {items.length === 0 && <p className="k-soft">{t('events.howToAdd')}</p>}
      <Ledger
        aria-label={t('events.items')}
        lines={items}
        columns={[
          {
            key: 'name',
            head: t('events.itemName'),
            cell: (line) => (
              <TextInput
                aria-label={t('events.itemName')}
                placeholder={t('events.itemPlaceholder')}
                value={line.name}
                onValueChange={(name) => change(line, { name })}
              />
            ),
          },
          {
            key: 'quantity',
            head: t('events.quantity'),
            money: true,
            width: '6rem',
            cell: (line) => (
              <NumberInput
                aria-label={t('events.quantity')}
                placeholder="0"
                value={line.quantity}
                onValueChange={(quantity) => change(line, { quantity })}
              />
            ),
          },
          {
            key: 'unit',
            head: t('events.unit'),
            width: '5rem',
            // A unit may be null in the data, while the input is given an empty text.
            cell: (line) => (
              <TextInput
                aria-label={t('events.unit')}
                value={line.unit ?? ''}
                onValueChange={(unit) => change(line, { unit })}
              />
            ),
          },
          {
            key: 'price',
            head: t('events.priceNet'),
            money: true,
            width: '7.5rem',
            cell: (line) => (
              <MoneyInput
                aria-label={t('events.priceNet')}
                placeholder="0,00"
                value={line.price_net}
                onValueChange={(price_net) => change(line, { price_net })}
              />
            ),
          },
          {
            key: 'vat',
            head: t('events.vat'),
            width: '6rem',
            cell: (line) => (
              <Select
                aria-label={t('events.vat')}
                options={VAT_RATE_OPTIONS as { value: number; label: string }[]}
                value={line.vat_rate}
                onValueChange={(vat_rate) => change(line, { vat_rate })}
              />
            ),
          },
          {
            key: 'gross',
            head: t('events.itemGross'),
            computed: true,
            money: true,
            width: '8rem',
            // Has no input, for the gross follows from the other columns through change.
            cell: (line) => line.amount_gross,
          },
        ]}
        paper={(line) => ({
          title: line.name || t('events.line', { n: items.indexOf(line) + 1 }),
          sum: line.amount_gross,
          note: `${formatNumber(line.quantity ?? 0)} ${line.unit ?? ''}, VAT ${rateLabel(line.vat_rate)}`,
        })}
        addLabel={t('events.addItem')}
        onAdd={() => onChange([...items, withId(createEmptyEventItem())])}
        onRemove={(line) => onChange(items.filter((one) => one.id !== line.id))}
        tools={
          branchId && (
            <Button variant="plain" icon={Package} onClick={() => setPicking(true)}>
              {t('events.fromStock')}
            </Button>
          )
        }
      />
      {branchId && (
        <WarehouseProductPicker
          open={isPicking}
          onOpenChange={setPicking}
          branchId={branchId}
          onProductsSelected={(products) => onChange([...items, ...products.map(lineOfProduct)])}
        />
      )}
    </section>
  )
}
