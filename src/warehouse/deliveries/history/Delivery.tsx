/*
 * Draws one received delivery as a heading that folds open over its product lines. The caller
 * holds the open state and passes it through `isOpen` and `onOpenChange`, so nothing is remembered
 * here. The notes and the lines sit inside the fold, and the lines are fetched by delivery id
 * through their own query, apart from the page of deliveries.
 */
import { formatClock, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { formatMoney, formatNumber, Loaded, More, Row, Rows } from '@/core/ui'
import { type ReceiptDelivery, useDeliveryLines } from './useReceiptHistory'

/** One delivery in a line; its products when it is opened. */
export function Delivery({
  delivery,
  isOpen,
  onOpenChange,
}: {
  delivery: ReceiptDelivery
  isOpen: boolean
  onOpenChange: (isOpen: boolean) => void
}) {
  const { t, count, locale } = useLanguage()
  const { contractor_name, creator_name, invoice_number, total_value, notes } = delivery
  // The day is that of the delivery, the clock that of its entry: goods dated 3 May and written
  // down on 5 May at 14:10 show 3 May with 14:10. The slice keeps the ten characters of the date,
  // should a time follow them.
  const day = `${writeDay(delivery.movement_date.slice(0, 10), locale, { brief: true })}, ${formatClock(delivery.created_at)}`
  const kind = t(delivery.batch_id ? 'warehouse.receiptHistory.bulk' : 'warehouse.receiptHistory.single')
  // The day goes here only when a contractor's name has taken the title; otherwise it is the title
  // itself and must not appear twice. Missing parts drop out with their separator.
  const who = [contractor_name && day, invoice_number, creator_name ?? '—', kind].filter(Boolean).join(' · ')
  return (
    <More
      late
      open={isOpen}
      onOpenChange={onOpenChange}
      title={
        <span className="flex min-w-0 flex-1 items-start justify-between gap-4">
          <span className="min-w-0">
            {contractor_name ?? day}
            <small className="block truncate font-normal text-soft">{who}</small>
          </span>
          <span className="flex-none text-right">
            {total_value ? formatMoney(total_value) : '—'}
            <small className="block font-normal text-soft">
              {count(delivery.item_count, 'warehouse.receiptHistory.products')}
            </small>
          </span>
        </span>
      }
    >
      {notes && <p className="pb-2 text-soft">{notes}</p>}
      <Lines deliveryId={delivery.delivery_id} />
    </More>
  )
}

function Lines({ deliveryId }: { deliveryId: string }) {
  const { t } = useLanguage()
  return (
    <Loaded from={useDeliveryLines(deliveryId)}>
      {(lines) => (
        <Rows aria-label={t('warehouse.bulkReceipt.products')}>
          {lines.map(({ id, quantity, unit_price, total_value, inventory_products: product }) => {
            // A line without its product is still listed, with a dash for the name and no unit. A
            // price of 0 is shown, and only null leaves it out.
            const unit = product?.unit ?? ''
            return (
              <Row
                key={id}
                title={product?.name ?? '—'}
                note={[
                  `${formatNumber(quantity)} ${unit}`,
                  unit_price !== null && `${formatMoney(unit_price)} / ${unit}`,
                ]
                  .filter(Boolean)
                  .join(' · ')}
                value={total_value === null ? '—' : formatMoney(total_value)}
              />
            )
          })}
        </Rows>
      )}
    </Loaded>
  )
}
