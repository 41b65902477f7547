/*
 * Offers the products to buy under the given filters and puts them on a branch's shopping list.
 * ToBuy fetches the products and Loaded hands them to Listed, which shows each with its shortfall
 * and sends the ids of those same products to the chosen branch. The dialog closes after success
 * or cancel and stays open after an error, so that the user can try again.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import type { Branch } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Drawer, DrawerContent, Field, Loaded, notify, Row, Rows, Select } from '@/core/ui'
import { shortfallOf } from '../../shared/shortfall'
import { formatStock } from '../../shared/units'
import { fetchProductsToBuy, type StockFilters, type StockRow } from '../list/useStockList'
import { addLowStockToShoppingList } from './addLowStockToShoppingList'

export function ToShoppingListDialog({
  filters,
  branches,
  ...dialog
}: {
  filters: StockFilters
  branches: Branch[]
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  return (
    <Drawer {...dialog}>
      <DrawerContent title={t('warehouse.addAllMissingProducts')}>
        <ToBuy filters={filters} branches={branches} onDone={() => dialog.onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function ToBuy({ filters, branches, onDone }: { filters: StockFilters; branches: Branch[]; onDone: () => void }) {
  // Invalidating by the first part of the key alone reaches this list too, while the filters in it
  // keep the lists of different filters apart.
  const found = useQuery({
    queryKey: ['warehouse-products-paginated', 'to-buy', filters],
    queryFn: () => fetchProductsToBuy(filters),
  })
  return <Loaded from={found}>{(products) => <Listed {...{ products, filters, branches, onDone }} />}</Loaded>
}

function Listed({
  products,
  filters: { organizationId, branchId },
  branches,
  onDone,
}: {
  products: StockRow[]
  filters: StockFilters
  branches: Branch[]
  onDone: () => void
}) {
  const { t, count } = useLanguage()
  // The filter's branch is only the starting choice. Picking another changes where the products
  // go, not which ones are listed.
  const [target, setTarget] = useState(branchId)
  const add = useMutation({
    mutationFn: () => addLowStockToShoppingList(organizationId, target, products),
    onSuccess: (added) => {
      // An answer of 0 is a success as well: it gets a neutral message and the dialog still
      // closes.
      if (added) notify.success(count(added, 'warehouse.productsAddedToList'))
      else notify.info(t('warehouse.allProductsAlreadyOnList'), { duration: 4000 })
      onDone()
    },
    onError: (error) => notify.error(`${t('common.error')}: ${failureText(error)}`),
  })
  return (
    <>
      <div className="k-form">
        {branches.length > 1 && (
          <Field label={t('warehouse.selectBranch')}>
            <Select
              options={branches.map(({ id, name }) => ({ value: id, label: name }))}
              value={target}
              onValueChange={setTarget}
            />
          </Field>
        )}
        <Rows aria-label={t('warehouse.productsToAdd')}>
          {products.map((product) => {
            // A shortfall of 0 is falsy, so the row then says that the product is to be
            // replenished instead of showing "+ 0".
            const missing = shortfallOf(product)
            return (
              <Row
                key={product.product_id}
                title={product.name}
                value={missing ? `+ ${formatStock(missing, product.unit)}` : t('warehouse.toReplenish')}
              />
            )
          })}
        </Rows>
        <p className="k-soft">{t('warehouse.productsWillBeAdded')}</p>
      </div>
      <ActionBar>
        <Button onClick={onDone}>{t('common.cancel')}</Button>
        <Button variant="primary" busy={add.isPending} disabled={!products.length} onClick={() => add.mutate()}>
          {count(products.length, 'warehouse.addProductsButton')}
        </Button>
      </ActionBar>
    </>
  )
}
