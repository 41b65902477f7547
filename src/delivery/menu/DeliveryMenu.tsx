/*
 * Puts together the menu page of one connected branch: header, category index, price list, the
 * sections below it and the two adding dialogs. All catalogue data and mutations come from one
 * `useHubriseCatalog` call and are handed down. This component itself keeps just which dialog is
 * open, whether the list is whole or narrowed to modified items, and the ref of the scrolling
 * element. The index and the price list share `shown`, so either can change what the other
 * displays.
 */
import { useLayoutEffect, useRef, useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { AsksToLeave, EmptyState, ErrorState, SkeletonLines } from '@/core/ui'
import { AddPosProductsDialog } from './adding/AddPosProductsDialog'
import { HubriseImportCategoriesDialog } from './adding/HubriseImportCategoriesDialog'
import { useHubriseCatalog } from './catalogue/useHubriseCatalog'
import { CategoryIndex } from './CategoryIndex'
import { rowsByCategory } from './items/menuRows'
import { PriceList, type Shown } from './items/PriceList'
import { MenuHeader } from './MenuHeader'
import { DeliveryPromotions } from './promotions/DeliveryPromotions'
import { AvailabilityRulesEditor } from './rules/AvailabilityRulesEditor'
import { toItemOptions } from './rules/itemOptions'
import { DeliverySetsSection } from './sets/DeliverySetsSection'

/** Notices stand where they cover none of the buttons above the menu. */
const useNoticesBelow = () =>
  useLayoutEffect(() => {
    // A layout effect sets this before the browser paints, so notices do not first appear in their
    // usual place. The cleanup takes the attribute off the root element again, since it would
    // otherwise outlive this page.
    const { dataset } = document.documentElement
    dataset.notices = 'below'
    return () => {
      delete dataset.notices
    }
  }, [])

/** The menu of a connected branch: one price list, and below it what holds for all of it. */
export function DeliveryMenu({ connectionId, branchId }: { connectionId: string; branchId: string }) {
  const { t } = useLanguage()
  useNoticesBelow()
  const organizationId = useOrganization().currentOrganization?.id ?? ''
  const catalog = useHubriseCatalog(connectionId, branchId)
  // One value for both dialogs means that they cannot be open together. They are closed from the
  // mutation's `onSuccess`, so a failed import or addition leaves the dialog open with its ticks.
  const [dialog, setDialog] = useState<'import' | 'add' | null>(null)
  const [shown, setShown] = useState<Shown>('all')
  // Filled by the scrolling element below and read by `CategoryIndex`, which listens to its scroll
  // events.
  const list = useRef<HTMLDivElement>(null)
  const { categories, items, productItems, setsData, initFromPosMutation, addProductsMutation } = catalog
  // Grouped once for both the index and the price list, so that the counts on the buttons come
  // from the same rows as the list.
  const rows = rowsByCategory(items)
  const place = { connectionId, organizationId, branchId }
  // A category without products is enough to count as filled here, whereas `MenuHeader` looks at
  // products alone.
  const isEmpty = categories.length === 0 && productItems.length === 0

  // The order of the cases matters: a failure comes before loading, and loading before empty, so
  // that a menu not yet read is not called empty. Rules and promotions appear as soon as loading
  // is over, even for an empty menu, but sets need a filled one. A set without a `cfg` is counted
  // in no category of the index.
  return (
    <div className="k-offer">
      <AsksToLeave />
      <MenuHeader catalog={catalog} onImport={() => setDialog('import')} onAdd={() => setDialog('add')} />
      <CategoryIndex
        categories={categories}
        rows={rows}
        setsIn={(id) => setsData?.sets.filter(({ cfg }) => cfg?.hubrise_category_id === id).length ?? 0}
        modified={catalog.modifiedCount}
        shown={shown}
        onShow={setShown}
        list={list}
      />
      <div className="k-offer__list" ref={list}>
        {catalog.failed ? (
          <ErrorState onRetry={() => catalog.failed?.refetch()} />
        ) : catalog.isLoading ? (
          <SkeletonLines lines={8} />
        ) : isEmpty ? (
          <EmptyState title={t('deliveryMenu.empty')}>{t('deliveryMenu.emptyText')}</EmptyState>
        ) : (
          <PriceList catalog={catalog} rows={rows} shown={shown} onShow={setShown} place={place} />
        )}
        {!catalog.isLoading && (
          <>
            {!isEmpty && <DeliverySetsSection {...place} setsData={setsData} catalog={catalog} categoryFilter={null} />}
            <AvailabilityRulesEditor
              rules={catalog.rules}
              isLoading={catalog.rulesLoading}
              options={toItemOptions(items, categories, t)}
              onSave={catalog.saveRuleMutation.mutateAsync}
              onDelete={catalog.deleteRuleMutation.mutateAsync}
              isSaving={catalog.saveRuleMutation.isPending}
            />
            <DeliveryPromotions {...place} />
          </>
        )}
      </div>
      <HubriseImportCategoriesDialog
        open={dialog === 'import'}
        onOpenChange={(open) => setDialog(open ? 'import' : null)}
        branchId={branchId}
        isImporting={initFromPosMutation.isPending}
        onConfirm={(ids) => initFromPosMutation.mutate(ids, { onSuccess: () => setDialog(null) })}
      />
      <AddPosProductsDialog
        open={dialog === 'add'}
        onOpenChange={(open) => setDialog(open ? 'add' : null)}
        branchId={branchId}
        isImporting={addProductsMutation.isPending}
        onConfirm={(ids) => addProductsMutation.mutate(ids, { onSuccess: () => setDialog(null) })}
      />
    </div>
  )
}
