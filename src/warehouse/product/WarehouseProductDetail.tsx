/*
 * Shows a single stock product by the id in the address: a heading with its stock and state, and
 * below it tabs for its data, prices, movements, orders and removal. One query feeds both halves.
 * The heading copes with a product that has not come yet, while Loaded waits for the answer and
 * then shows either the tabs or a message that nothing was found. The rights of the user decide
 * which tabs are offered.
 */
import { Package } from 'lucide-react'
import { useState } from 'react'
import { useParams } from 'react-router'
import { useLanguage } from '@/core/texts'
import { Badge, ButtonLink, EmptyState, Loaded, PageHeader, type Tab, TabPanel, Tabs } from '@/core/ui'
import { StockBadge } from '../shared/StockBadge'
import { formatStock } from '../shared/units'
import { useStockRights } from '../shared/useStockRights'
import { BasicData } from './BasicData'
import { DangerZone } from './DangerZone'
import { MovementHistory } from './movements/MovementHistory'
import { ProductB2BOrders } from './orders/ProductB2BOrders'
import { PriceHistory } from './prices/PriceHistory'
import { type ProductDetail, useStockProduct, WAREHOUSE } from './useStockProduct'

type Part = 'basic' | 'price-history' | 'movements' | 'b2b' | 'danger'

export default function WarehouseProductDetail() {
  const { t } = useLanguage()
  const id = useParams().productId!
  // Parts is keyed by this id, so going from one product straight to another mounts it afresh: the
  // first tab is open again, and no entries of the former product are left in the form.
  const found = useStockProduct(id)
  const product = found.data
  return (
    <>
      <PageHeader
        title={product?.name ?? ''}
        note={product && <StockLine product={product} />}
        back={{ to: WAREHOUSE, label: t('warehouse.detail.back') }}
      >
        {product &&
          (product.is_active ? (
            <StockBadge product={product} />
          ) : (
            <Badge tone="wrong">{t('warehouse.detail.deleted')}</Badge>
          ))}
      </PageHeader>
      <Loaded from={found}>
        {(loaded) =>
          loaded ? (
            <Parts key={id} product={loaded} />
          ) : (
            <EmptyState
              icon={Package}
              title={t('warehouse.detail.notFound')}
              action={<ButtonLink to={WAREHOUSE}>{t('warehouse.detail.back')}</ButtonLink>}
            />
          )
        }
      </Loaded>
    </>
  )
}

function StockLine({ product }: { product: ProductDetail }) {
  const { t } = useLanguage()
  const { current_quantity, min_quantity, unit, inventory_categories: category } = product
  const stock = t('warehouse.detail.stock', { stock: formatStock(current_quantity, unit) })
  // Null means that no minimum was set and leaves the text out; a minimum of 0 is a real one and
  // is shown.
  const minimum = min_quantity !== null && t('warehouse.detail.minimum', { minimum: formatStock(min_quantity, unit) })
  // Stock and minimum are joined by a space, the category by a dot, and what is missing takes its
  // separator along. A stock below zero turns the line red and bold; exactly 0 does not.
  return (
    <span className={current_quantity < 0 ? 'font-bold text-red' : undefined}>
      {[[stock, minimum].filter(Boolean).join(' '), category?.name].filter(Boolean).join(' · ')}
    </span>
  )
}

function Parts({ product }: { product: ProductDetail }) {
  const { t } = useLanguage()
  const { canDelete, seesPurchasePrices } = useStockRights()
  const [part, open] = useState<Part>('basic')
  // A tab that is not allowed becomes `false` and is filtered out before Tabs gets the list.
  // Prices need the right to see purchase prices. Removal needs the right to delete and a product
  // that is still active, since one already deactivated has nothing left to remove.
  const tabs: (Tab<Part> | false)[] = [
    { value: 'basic', label: t('warehouse.detail.basic') },
    seesPurchasePrices && { value: 'price-history', label: t('warehouse.detail.prices') },
    { value: 'movements', label: t('warehouse.detail.movements') },
    { value: 'b2b', label: t('warehouse.detail.orders') },
    canDelete && product.is_active && { value: 'danger', label: t('warehouse.detail.danger') },
  ]
  return (
    <Tabs aria-label={product.name} tabs={tabs.filter((tab) => tab !== false)} value={part} onValueChange={open}>
      <TabPanel value="basic" keep>
        <BasicData product={product} />
      </TabPanel>
      <TabPanel value="price-history" className="pt-4">
        <PriceHistory product={product} />
      </TabPanel>
      <TabPanel value="movements" className="pt-4">
        <MovementHistory product={product} />
      </TabPanel>
      <TabPanel value="b2b" className="pt-4">
        <ProductB2BOrders productId={product.id} />
      </TabPanel>
      <TabPanel value="danger" className="pt-4">
        <DangerZone product={product} />
      </TabPanel>
    </Tabs>
  )
}
