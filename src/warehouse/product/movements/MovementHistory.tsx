/*
 * Lists the movements of a product for a chosen period, page by page, and opens what belongs to a
 * line: the sales behind it, the dialog to correct it or the question before removing it.
 * usePeriod supplies the days and the page, useMovements turns them into rows and a profit
 * summary. The table only reports clicks; which dialog is open is kept here.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { confirm, Pages, PageTools } from '@/core/ui'
import { POSOrderDetailsDialog } from '@/pos/orderDetails'
import { useStockRights } from '../../shared/useStockRights'
import { formatStock } from '../../shared/units'
import { DETAIL_PAGE_SIZE, usePeriod } from '../usePeriod'
import type { ProductDetail } from '../useStockProduct'
import { EditMovementDialog } from './EditMovementDialog'
import { kindOf } from './kinds'
import { MovementsTable } from './MovementsTable'
import { ProfitSummaryCards } from './ProfitSummaryCards'
import { SalesOfDay } from './SalesOfDay'
import { type StockMovement, useMovements } from './useMovements'
import { useRemoveMovement } from './useMovementWrites'

/** All that changed the stock of a product, and the way to correct it. */
export function MovementHistory({ product }: { product: ProductDetail }) {
  const { t } = useLanguage()
  const { seesPurchasePrices, seesSellPrices } = useStockRights()
  const { days, page, openPage, period } = usePeriod()
  // The profit is asked for only if the user may see both purchase and sell prices, since it would
  // give away the one he may not see.
  const { found, profit } = useMovements(product.id, days, page, seesPurchasePrices && seesSellPrices)
  const [edited, edit] = useState<StockMovement | null>(null)
  const [sales, showSales] = useState<StockMovement | null>(null)
  // Kept apart from `sales`: an order opened from the sales of a day leaves that list open, and
  // closing the order leads back to it.
  const [order, openOrder] = useState<string | null>(null)
  const remove = useRemoveMovement()

  const askToRemove = async (movement: StockMovement) => {
    // The question names the kind and the amount, so that the right line can be recognized before
    // it goes.
    const moved = `${t(kindOf(movement).label)}, ${formatStock(movement.quantity, product.unit)}`
    const isSure = await confirm({
      title: t('warehouse.movements.removeQuestion', { movement: moved }),
      text: t('warehouse.movements.removeText'),
      action: t('warehouse.movements.remove'),
    })
    if (isSure) remove.mutate(movement.id!)
  }
  // The total for the page buttons is read from the first row, so a list that is empty or still
  // loading counts as 0. The profit cards need at least some sales in the period.
  return (
    <>
      <PageTools period={period} />
      {profit && profit.sales > 0 && <ProfitSummaryCards product={product} sold={profit} />}
      <MovementsTable
        product={product}
        movements={found.data}
        from={found}
        onSales={showSales}
        onEdit={edit}
        onRemove={(movement) => void askToRemove(movement)}
      />
      <Pages
        from={found}
        page={page}
        pageSize={DETAIL_PAGE_SIZE}
        total={found.data?.[0]?.total_count ?? 0}
        onPageChange={openPage}
      />
      <SalesOfDay line={sales} product={product} onClose={() => showSales(null)} onOrder={openOrder} />
      <EditMovementDialog movement={edited} product={product} onClose={() => edit(null)} />
      {order && <POSOrderDetailsDialog orderId={order} onClose={() => openOrder(null)} />}
    </>
  )
}
