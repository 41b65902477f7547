/*
 * Draws one line of an order as a table row, with its cells chosen by the columns it is given. The
 * same row serves packing, reading and receiving: a tick goes out through onPack, while the taking
 * prop turns the received cell into a field and adds the product choice. Former values are struck
 * through beside the current ones. Received shows the count, marked by how it compares with what
 * was expected. The order of the cells has to match the head in OrderLines.
 */
import { Check } from 'lucide-react'
import { memo } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Checkbox, formatAmount, formatNumber } from '@/core/ui'
import { ProductChoice } from '../receipt/ProductChoice'
import { ReceivedField } from '../receipt/ReceivedField'
import { expectedOf, type Receipt } from '../receipt/receipt'
import type { BuyerProducts } from '../receipt/useBuyerProducts'
import type { TradeLine } from '../records/useTradeOrder'
import { countPackages, thousandths } from '../../shared/quantities'
import { amountOf, rateOf } from './amounts'
import { type FormerValues, writeValue } from './changes'
import type { LineColumns } from './columns'

/** What the buyer enters while he takes the goods in. */
export interface Taking {
  /**
   * Passed on to ReceivedField, which shares it with ProductChoice through the spread below.
   */
  receipt: Receipt
  buyer: BuyerProducts
}

/**
 * The memo compares props by identity, so a row is skipped only while line, columns, former,
 * taking and onPack stay the same objects. usePacking keeps the untouched line objects for this
 * reason.
 */
export const LineRow = memo(function LineRow({
  line,
  place,
  columns,
  former,
  taking,
  onPack,
}: {
  line: TradeLine
  place: number
  columns: LineColumns
  /**
   * Left out for a line whose quantity and price were never changed.
   */
  former?: FormerValues
  taking?: Taking
  onPack: (packed: { lineId: string; isPacked: boolean }) => void
}) {
  const { t } = useLanguage()
  const { product_name: name, ordered_quantity: ordered, unit, is_packed: isPacked, package_size: size } = line
  // Worked out from the unrounded price, not from the rounded one below: 3 pieces at 0.333 come to
  // 1.00 net, although the price cell reads 0.33.
  const { net, gross } = amountOf(line, ordered)
  // One unit's price, net and gross: 10.00 without a rate of its own gives 12.30 gross, as 23% is
  // then assumed.
  const price = amountOf(line, 1)
  // Undefined when the line has no product attached; the cell then shows a dash, whereas a stock
  // of 0 is shown as a number.
  const stock = line.product?.current_quantity
  // An entry is enough, even one whose old value is null: the badge then appears though nothing is
  // struck through.
  const isChanged = Boolean(former)
  return (
    <tr data-packed={isPacked && columns.packed ? '' : undefined}>
      {columns.packed === 'ticks' && (
        <td data-phone="pick">
          <span className="k-pick">
            <Checkbox
              aria-label={`${t('b2b.packedShort')}: ${name}`}
              value={isPacked}
              onValueChange={(on) => onPack({ lineId: line.id, isPacked: on })}
            />
          </span>
        </td>
      )}
      {columns.packed === 'reads' && (
        <td data-phone="state">{isPacked ? <Badge icon={Check}>{t('b2b.packedShort')}</Badge> : '—'}</td>
      )}
      <td className="k-soft">{place}</td>
      <td data-phone="title">
        <b>{name}</b> {line.product?.sku && <span className="k-soft">({line.product.sku})</span>}{' '}
        {isChanged && <Badge tone="wait">{t('b2b.modified')}</Badge>}
        {line.notes && <small title={line.notes}>{t('b2b.noteOf', { note: line.notes })}</small>}
        {taking && <ProductChoice line={line} {...taking} />}
      </td>
      {columns.stock && (
        <td className="k-money" data-phone="meta" data-before={t('b2b.colStock')}>
          {typeof stock === 'number' ? (
            <span data-diff={columns.stock === 'plain' ? undefined : stock < ordered ? 'less' : 'more'}>
              {formatNumber(stock)}
            </span>
          ) : (
            '—'
          )}
        </td>
      )}
      <td
        className="k-money"
        data-phone={columns.received ? 'meta' : 'sum'}
        data-before={columns.received ? t('b2b.shippedBefore') : undefined}
      >
        {former?.quantity && <s>{writeValue(former.quantity)}</s>}
        <span data-changed={former?.quantity ? '' : undefined}>
          <b>{formatNumber(ordered)}</b> {unit}
        </span>
        {line.shipped_quantity !== null && thousandths(line.shipped_quantity) !== thousandths(ordered) && (
          <small>{t('b2b.shippedQuantity', { quantity: formatNumber(line.shipped_quantity) })}</small>
        )}
      </td>
      <td
        className="k-money k-soft"
        data-phone="meta"
        data-before={t('b2b.colPacks')}
        data-none={size ? undefined : ''}
      >
        {size ? countPackages(ordered, size, unit, formatNumber) : '—'}
      </td>
      {columns.prices && (
        <>
          <td className="k-money">
            {former?.unitPrice && <s>{formatAmount(Number.parseFloat(former.unitPrice))}</s>}
            <span data-changed={former?.unitPrice ? '' : undefined}>{formatAmount(price.net)}</span>
            <small>{formatAmount(price.gross)}</small>
          </td>
          <td className="k-money k-soft" data-wide>
            {formatNumber(rateOf(line))}%
          </td>
          <td
            className="k-money"
            data-phone="meta"
            data-before={size || columns.stock || columns.received ? '·' : undefined}
          >
            {formatAmount(net)}
            <small>{formatAmount(gross)}</small>
          </td>
        </>
      )}
      {columns.received && (
        <td className="k-money" data-phone="sum">
          {taking ? <ReceivedField line={line} receipt={taking.receipt} /> : <Received line={line} />}
        </td>
      )}
    </tr>
  )
})

function Received({ line }: { line: TradeLine }) {
  const { received_quantity: received, unit } = line
  // Null means that nothing has been counted. A count of 0 goes on and is shown as a number.
  if (received === null) return '—'
  // An expected quantity of 0 also falls back to the ordered one, because of the || operator.
  const expected = expectedOf(line) || line.ordered_quantity
  // Compared in thousandths, so that floating-point remainders don't mark equal quantities as
  // different. 4.5 received of 5 gives 4500 - 5000 = -500, which is marked as less.
  const difference = thousandths(received) - thousandths(expected)
  return (
    <span data-diff={difference < 0 ? 'less' : difference > 0 ? 'over' : 'same'}>
      {formatNumber(received)} {unit}
    </span>
  )
}
