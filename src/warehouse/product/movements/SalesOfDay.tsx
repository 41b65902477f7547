/*
 * Opens a drawer with the single till sales behind one summed line of the movements. The day is
 * worked out from the line's `created_at`, and the inner table fetches the sales of that day.
 * Picking a sale passes its order id to the parent.
 */
import { toPolishDay, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, Table, useLast } from '@/core/ui'
import { useStockRights } from '../../shared/useStockRights'
import type { ProductDetail } from '../useStockProduct'
import { useSaleColumns } from './columns'
import { type StockMovement, useSalesOfDay } from './useMovements'

/** What the till sold of the product in a day; a sale opens its order. */
export function SalesOfDay({
  line,
  product,
  onClose,
  onOrder,
}: {
  line: StockMovement | null
  product: ProductDetail
  onClose: () => void
  onOrder: (orderId: string) => void
}) {
  const { t, locale } = useLanguage()
  // The content is drawn from `shown` while `open` follows `line`, so the drawer still has its
  // text when `line` turns null and it closes.
  const shown = useLast(line)
  if (!shown) return null
  const day = toPolishDay(shown.created_at)
  return (
    <Drawer open={line !== null} onOpenChange={onClose}>
      <DrawerContent
        size="large"
        title={t('warehouse.movements.kinds.sale')}
        description={`${product.name}, ${writeDay(day, locale)}`}
      >
        <Sales day={day} product={product} onOrder={onOrder} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * A component of its own, because its query needs a day and hooks may not follow the early return
 * above. Rows open only for users who may edit or delete, and a sale without a `reference_id` does
 * nothing when picked.
 */
function Sales({ day, product, onOrder }: { day: string; product: ProductDetail; onOrder: (orderId: string) => void }) {
  const { t } = useLanguage()
  const { canEdit, canDelete } = useStockRights()
  const found = useSalesOfDay(product.id, day)
  const columns = useSaleColumns(product)
  return (
    <Table
      aria-label={t('warehouse.movements.kinds.sale')}
      rows={found.data}
      from={found}
      columns={columns}
      onOpen={canEdit || canDelete ? ({ reference_id }) => reference_id && onOrder(reference_id) : undefined}
    />
  )
}
