/*
 * Shows what stands on one price list, grouped by category and narrowed by a search, together with
 * the ways to put more on it. The rows read for the scope are filtered by product name, passed
 * through `inCategories` and drawn as one section per category. Reading and changing are given the
 * same scope, so what is changed here is the list that is shown. Without a source branch the list
 * can still be read and searched, but the controls that add to it are disabled.
 */
import { Copy, ListPlus, Plus, Tags } from 'lucide-react'
import { useMemo, useState } from 'react'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Button, DropdownMenuItem, EmptyState, Loaded, matches, PageTools, SearchInput } from '@/core/ui'
import { usePriceChanges } from '../../prices/usePriceChanges'
import { type PriceScope, usePrices } from '../../prices/usePrices'
import type { Partner } from '../../shared/usePartners'
import { inCategories } from './categories'
import { PriceListCategorySection } from './PriceListCategorySection'

/**
 * The module is imported only when the function is called, and the named export is picked from it.
 * The second function reads `open` from the props, the same prop that `dialog` below hands over.
 */
const AddProduct = afterPage(
  async () => (await import('./AddProduct')).AddProduct,
  ({ open }) => open,
)
const CopyPrices = afterPage(
  async () => (await import('../copy/CopyPrices')).CopyPrices,
  ({ open }) => open,
)

/** The products of a price list by category, and the ways to more of them. */
export function PriceListProducts({
  scope,
  sourceBranchId,
  others,
}: {
  scope: PriceScope
  /**
   * Null disables filling, the menu with copying in it, and adding a single product.
   */
  sourceBranchId: string | null
  /** from whose prices these can be copied */
  others: Partner[]
}) {
  const { t, count } = useLanguage()
  const prices = usePrices(scope)
  const changes = usePriceChanges(scope)
  const [search, setSearch] = useState('')
  // One state names the open dialog, so the two can't be open at the same time; null means that
  // both are closed.
  const [opened, open] = useState<'product' | 'copy' | null>(null)
  // Builds the pair of props that a dialog needs to be controlled from here. Closing sets null
  // whichever name was given.
  const dialog = (name: 'product' | 'copy') => ({
    open: opened === name,
    onOpenChange: (isOpen: boolean) => open(isOpen ? name : null),
  })
  // Groups are made after the filter, so a category with no match gets no section. A row without a
  // product is matched as an empty name, and missing data gives an empty list.
  const categories = useMemo(
    () => inCategories((prices.data ?? []).filter((row) => matches(row.partner_products?.name ?? '', search))),
    [prices.data, search],
  )
  const { fill } = changes
  // A running fill counts as unready too, so a second one can't be started from these controls
  // before the first has ended.
  const isUnready = !sourceBranchId || fill.isPending
  // With false only products that have a selling price are taken, with true also those without
  // one. The null case of the branch is kept out by `isUnready` on the controls that call this.
  const load = (withoutPrice: boolean) => fill.mutate({ branchId: sourceBranchId, withoutPrice })
  // Taken from all rows and not from the filtered ones: if a search finds none of 12 products, the
  // size is still 12, so the search field stays and can be cleared. The dialogs get the same set.
  const listed = useMemo(() => new Set(prices.data?.map(({ product_id }) => product_id)), [prices.data])
  // One button for two places: among the tools once the list has products, and inside the empty
  // state while it has none.
  const standard = (
    <Button icon={Tags} disabled={isUnready} busy={fill.isPending} onClick={() => load(false)}>
      {t('b2b.loadStandardPriceList')}
    </Button>
  )
  return (
    <>
      <PageTools
        search={
          listed.size > 0 && (
            <SearchInput
              aria-label={t('b2b.searchProduct')}
              placeholder={t('b2b.searchProduct')}
              value={search}
              onValueChange={setSearch}
            />
          )
        }
        tools={
          <>
            {listed.size > 0 && (
              <span className="self-center text-soft">{count(listed.size, 'b2b.productsCount')}</span>
            )}
            {listed.size > 0 && standard}
            <ActionMenu label={t('b2b.moreWays')} disabled={isUnready}>
              <DropdownMenuItem icon={ListPlus} onClick={() => load(true)}>
                {t('b2b.addAllProducts')}
              </DropdownMenuItem>
              {others.length > 0 && (
                <DropdownMenuItem icon={Copy} onClick={() => open('copy')}>
                  {t('b2b.copyFromPriceList')}
                </DropdownMenuItem>
              )}
            </ActionMenu>
          </>
        }
        action={
          <Button variant="primary" icon={Plus} disabled={!sourceBranchId} onClick={() => open('product')}>
            {t('b2b.addProduct')}
          </Button>
        }
      />
      <Loaded from={prices}>
        {(all) =>
          all.length === 0 ? (
            <EmptyState icon={Tags} title={t('b2b.noPriceListItems')} action={standard}>
              {t('b2b.noPriceListItemsDesc')}
            </EmptyState>
          ) : categories.length === 0 ? (
            <p className="k-soft py-6">{t('b2b.noProductsFound')}</p>
          ) : (
            categories.map((category, index) => (
              <PriceListCategorySection key={category.id} category={category} changes={changes} isFirst={index === 0} />
            ))
          )
        }
      </Loaded>
      <AddProduct {...dialog('product')} {...{ listed, sourceBranchId }} add={changes.addProduct} />
      <CopyPrices {...dialog('copy')} {...{ listed, sourceBranchId, others }} copy={changes.copy} />
    </>
  )
}
