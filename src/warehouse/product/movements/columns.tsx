/*
 * Builds the table columns that the list of movements and the sales of one day have in common. Two
 * of the hooks read the texts, rights and product, then return a generic function; the caller
 * passes it a rule for the sign, or for what counts as a sale, in its own row type. The third
 * combines both for plain sales, where each row is a sale and goes out of stock.
 */
import { formatClock } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { type Column, cx, formatAmount, formatNumber } from '@/core/ui'
import { useStockRights } from '../../shared/useStockRights'
import { formatStock } from '../../shared/units'
import type { ProductDetail } from '../useStockProduct'
import { earnedBy } from './money'
import type { Sale } from './useMovements'

/**
 * Leaves out two fields that these columns do not read, so summed lines, which have no id, fit as
 * well.
 */
type Moved = Omit<Sale, 'id' | 'reference_id'>

/** How much moved, with its sign, and what was in stock then. */
export function useAmountColumns({ unit }: ProductDetail) {
  const { t } = useLanguage()
  return <Row extends Moved>(sign: (row: Row) => '+' | '−'): Column<Row>[] => [
    {
      key: 'quantity',
      head: t('warehouse.quantity'),
      phone: 'sum',
      number: true,
      // The sign comes from the caller and the number loses its own, so a stored -3 reads "−3" and
      // not a doubled minus.
      cell: (row) => (
        <>
          <b>
            {sign(row)}
            {formatNumber(Math.abs(row.quantity))}
          </b>{' '}
          {unit}
        </>
      ),
    },
    {
      key: 'after',
      head: t('warehouse.movements.after'),
      phone: 'meta',
      before: t('warehouse.movements.stock'),
      number: true,
      cell: ({ quantity_after }) => formatStock(quantity_after, unit),
    },
  ]
}

/** What sales brought in, what the goods cost and what was earned, as far as the prices behind them may be seen. */
export function useMoneyColumns({ purchase_vat_rate }: ProductDetail) {
  const { t } = useLanguage()
  const { seesPurchasePrices, seesSellPrices } = useStockRights()
  return <Row extends Moved>(isSale: (row: Row) => boolean): Column<Row>[] => {
    const earned = (row: Row) => earnedBy(row, purchase_vat_rate)
    const revenue: Column<Row> = {
      key: 'revenue',
      head: t('warehouse.movements.revenue'),
      money: true,
      cell: (row) => (isSale(row) ? earned(row).revenue : null),
    }
    const cost: Column<Row> = {
      key: 'cost',
      head: t('warehouse.movements.cost'),
      money: true,
      // Unlike revenue, the cost is shown for movements that are not sales too. A cost of zero
      // leaves the cell empty.
      cell: (row) => earned(row).cost || null,
    }
    const profit: Column<Row> = {
      key: 'profit',
      head: t('warehouse.movements.profit'),
      money: true,
      cell: (row) => {
        // Without this check a receipt worth 100 net at 23% VAT would read as a loss of 123, since
        // it has a cost but brings no revenue.
        if (!isSale(row)) return null
        const sum = earned(row).profit
        return <b className={cx(sum < 0 && 'text-red')}>{formatAmount(sum)}</b>
      },
    }
    // Profit needs both rights, because together with one of the prices it would give away the
    // other.
    return [
      ...(seesSellPrices ? [revenue] : []),
      ...(seesPurchasePrices ? [cost] : []),
      ...(seesSellPrices && seesPurchasePrices ? [profit] : []),
    ]
  }
}

export function useSaleColumns(product: ProductDetail): Column<Sale>[] {
  const { t } = useLanguage()
  const amounts = useAmountColumns(product)
  const money = useMoneyColumns(product)
  return [
    {
      key: 'time',
      head: t('common.time'),
      phone: 'title',
      cell: ({ created_at }) => formatClock(created_at),
    },
    ...amounts<Sale>(() => '−'),
    ...money<Sale>(() => true),
  ]
}
