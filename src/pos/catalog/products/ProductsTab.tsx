/*
 * Shows a branch's products with search, category filter, bulk editing and an editor for the
 * chosen one. BranchProducts owns the state; the parts around it only receive values and
 * callbacks. Products and categories come from hooks, are narrowed to the shown list, and a press
 * there either selects a product or, in bulk editing, ticks it. On narrow screens the list and the
 * editor take turns, on wide ones they stand side by side. Deleting and price changes clear the
 * selection or the ticks only once they have succeeded.
 */
import { ArrowLeft, Plus } from 'lucide-react'
import { useCallback, useMemo, useRef, useState } from 'react'
import { usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, confirm, cx, notify, SkeletonLines, useLeaving } from '@/core/ui'
import { ProductHierarchyEditor } from '../menu/ProductHierarchyEditor'
import { useCategories } from '../records/categories'
import { BulkPanel } from './bulk/BulkPanel'
import { BulkPriceDialog } from './bulk/BulkPriceDialog'
import { POSProductFormDialog } from './form/POSProductFormDialog'
import { CategoryIndex } from './list/CategoryIndex'
import { type CategoryView, inCategory, settleView, UNCATEGORIZED } from './list/categoryFilter'
import { ProductList } from './list/ProductList'
import { useListOrPane } from './list/useListOrPane'
import { ProductTools } from './ProductTools'
import { TabDialogs } from './TabDialogs'
import type { TabDialog } from './dialogs'
import {
  type ListedProduct,
  useChangePrices,
  useDeleteProducts,
  useDuplicateProduct,
  useProducts,
  useReorderProducts,
} from './useProducts'

/** The menu of the branch that is chosen for the till: a list of products, and the chosen one beside it. */
export function ProductsTab() {
  const { selectedBranch, branches } = usePosContext()
  // The key makes another branch start afresh: search, selection, ticks and open dialog all belong
  // to the old one and would otherwise stay. Copying a menu needs at least two branches.
  return <BranchProducts key={selectedBranch} branchId={selectedBranch} canCopy={branches.length > 1} />
}

/**
 * An empty branchId means that no branch is chosen: the tools are then locked and an empty list
 * asks for a branch.
 */
function BranchProducts({ branchId, canCopy }: { branchId: string; canCopy: boolean }) {
  const { t } = useLanguage()
  const { categories, isLoading: isLoadingCategories } = useCategories(branchId)
  const { products, isLoading } = useProducts(branchId)
  const [search, setSearch] = useState('')
  // What was last asked for; the list and the index read the settled view below instead.
  const [chosenView, setView] = useState<CategoryView>({ filter: null, expanded: null })
  // Only the id is kept, so what is shown of the product comes from the current products and not
  // from an old copy.
  const [selectedId, setSelectedId] = useState<string | null>(null)
  // Null means bulk editing is off; an empty set means it is on with nothing ticked yet.
  const [ticked, setTicked] = useState<ReadonlySet<string> | null>(null)
  // One value for all dialogs, so no two of them are open at once.
  const [dialog, setDialog] = useState<TabDialog | 'form' | 'prices' | null>(null)
  // The product the form is opened with, or null for a new one.
  const [edited, setEdited] = useState<ListedProduct | null>(null)
  // Spans list and editor; the switching between the two and the question before leaving both work
  // on this element.
  const root = useRef<HTMLDivElement>(null)
  const { isPaneOpen, openPane, closePane, backToList } = useListOrPane(root)

  const reorder = useReorderProducts(branchId)
  const removal = useDeleteProducts()
  const duplicate = useDuplicateProduct(branchId)
  const changePrices = useChangePrices()

  // Worked out anew when the categories change, not just when the user chooses, so the view in use
  // is always settled against the current ones.
  const view = useMemo(() => settleView(categories, chosenView), [categories, chosenView])
  const sought = search.toLowerCase()
  // A product must pass both the category and the search. Case does not matter: "PIZ" becomes
  // "piz" and finds "Pizza". An empty search is contained in every name, so it leaves the category
  // alone to decide.
  const shown = useMemo(() => {
    const isInCategory = inCategory(categories, view.filter)
    return products.filter((product) => isInCategory(product) && product.name.toLowerCase().includes(sought))
  }, [products, categories, view.filter, sought])
  // Looked up in all products, not in the shown ones, so the editor stays when a search hides its
  // product from the list. Undefined once the product is gone.
  const selected = products.find(({ id }) => id === selectedId)

  // what stands around the list is not drawn anew with every letter of a search
  const changeView = useCallback(
    (next: CategoryView) => {
      // Another filter drops the selection; a change of the expanded category alone keeps it.
      setView(next)
      if (next.filter !== view.filter) setSelectedId(null)
    },
    [view.filter],
  )
  // Works from the current value, so the callback needs no dependencies and stays the same for the
  // memoised tools. Ending bulk editing throws the ticks away.
  const toggleBulk = useCallback(() => setTicked((now) => (now ? null : new Set())), [])
  // Without a product the form is for a new one. The product is set on each opening, as the one
  // edited before would otherwise still be in the form.
  const openDialog = useCallback((opened: TabDialog | 'form', product: ListedProduct | null = null) => {
    setEdited(product)
    setDialog(opened)
  }, [])
  const closeDialog = useCallback(() => setDialog(null), [])

  const mayLeave = useLeaving()
  const select = async (id: string) => {
    // Another product gives the editor another key and so replaces it, with whatever was entered
    // there; that is why leaving is asked about first. Pressing the product already chosen asks
    // nothing and just opens the pane.
    if (id !== selectedId && !(await mayLeave(root.current))) return
    setSelectedId(id)
    openPane()
  }
  // Clears the selection and closes the pane together, so that a narrow screen goes back to the
  // list.
  const forget = () => {
    setSelectedId(null)
    closePane()
  }
  const tick = (id: string) => {
    // A new set is made because React skips an update that hands back the same object. delete
    // returns false when the id was not there, which is when it is added: with a and b ticked,
    // pressing b leaves a, pressing c gives a, b and c.
    const next = new Set(ticked)
    if (!next.delete(id)) next.add(id)
    setTicked(next)
  }

  const deleteProduct = async ({ id, name }: ListedProduct) => {
    const text = t('posConfig.products.deleteNote')
    if (
      !(await confirm({
        title: t('posConfig.products.deleteQuestion', { name }),
        text,
        action: t('posConfig.page.deleteProduct'),
      }))
    )
      return
    // The same mutation as for the ticked products, here with a list of one.
    removal.mutate([id], {
      onSuccess: () => {
        notify.success(t('posConfig.products.deleted'))
        forget()
      },
    })
  }
  const deleteTicked = async () => {
    // The ids are taken before the question, so exactly the products it counts are deleted. ticked
    // is not null here, because the panel that calls this is drawn only during bulk editing.
    const ids = [...ticked!]
    const text = t('posConfig.products.deleteTickedNote', {
      products: t('posConfig.page.products', { count: ids.length }),
    })
    if (
      !(await confirm({
        title: t('posConfig.products.deleteTicked'),
        text,
        action: t('posConfig.products.deleteProducts'),
      }))
    )
      return
    removal.mutate(ids, {
      // The count in the message is the one the mutation returns, not the number of ids sent.
      onSuccess: (count) => {
        notify.success(t('posConfig.products.deletedSome', { products: t('posConfig.page.products', { count }) }))
        setTicked(null)
        // The product in the editor is let go only if it was among the deleted ones.
        if (selectedId && ids.includes(selectedId)) forget()
      },
    })
  }

  // Matters below the lg width, where only one of list and editor is visible. An open pane without
  // a product counts as the list, so a narrow screen is not left with just the hint to choose one.
  const hasList = !isPaneOpen || !selected
  // True while the categories load as well, which keeps their column free and spares the list a
  // jump when they arrive. A branch without categories then loses the column.
  const hasIndex = isLoadingCategories || categories.length > 0
  return (
    <div ref={root}>
      <div className={cx(!hasList && 'max-lg:hidden')}>
        <ProductTools
          search={search}
          onSearch={setSearch}
          hasBranch={branchId !== ''}
          canCopy={canCopy}
          isBulk={ticked !== null}
          canBulk={products.length > 0}
          onBulk={toggleBulk}
          onOpen={openDialog}
        />
        {ticked && shown.length > 0 && (
          <BulkPanel
            ticked={ticked.size}
            shown={shown.length}
            isDeleting={removal.isPending}
            onTickAll={() => setTicked(new Set(shown.map(({ id }) => id)))}
            onTickNone={() => setTicked(new Set())}
            onChangePrices={() => setDialog('prices')}
            onDelete={() => void deleteTicked()}
          />
        )}
      </div>
      <div
        className={cx(
          'gap-5 pt-1 lg:grid',
          hasIndex
            ? 'lg:grid-cols-[10rem_minmax(16rem,1fr)_minmax(0,1.55fr)] min-[85rem]:grid-cols-[10rem_minmax(0,1fr)_minmax(0,2.1fr)]'
            : 'lg:grid-cols-[minmax(16rem,1fr)_minmax(0,2fr)]',
        )}
      >
        {hasIndex && (
          <div
            className={cx(
              'min-w-0 self-start [scrollbar-width:none] lg:sticky lg:top-0 lg:max-h-dvh lg:overflow-y-auto',
              !hasList && 'max-lg:hidden',
            )}
          >
            {categories.length > 0 && (
              <CategoryIndex categories={categories} products={products} view={view} onViewChange={changeView} />
            )}
          </div>
        )}
        <div className={cx('min-w-0', !hasList && 'max-lg:hidden')}>
          {isLoading || isLoadingCategories ? (
            <SkeletonLines lines={8} />
          ) : shown.length > 0 ? (
            <ProductList
              products={shown}
              within={categories.find(({ id }) => id === view.filter)?.name}
              selectedId={selectedId}
              ticked={ticked ?? undefined}
              onSelect={ticked ? tick : (id) => void select(id)}
              isSaving={reorder.isPending}
              onReorder={(order) => reorder.mutate(order.map(({ id }) => id))}
            />
          ) : (
            <div className="k-empty text-soft">
              {!branchId
                ? t('posConfig.products.chooseBranch')
                : search || view.filter
                  ? t('posConfig.products.noneFound')
                  : t('posConfig.products.none')}
              {/* at the top a phone shows only its sign */}
              {branchId && products.length === 0 && (
                <Button icon={Plus} className="mt-4 flex sm:hidden" onClick={() => openDialog('form')}>
                  {t('pos.addProduct')}
                </Button>
              )}
            </div>
          )}
        </div>
        <div className={cx('min-w-0', hasList && 'max-lg:hidden')}>
          {selected ? (
            <div className="lg:sticky lg:top-0 lg:max-h-dvh lg:overflow-y-auto lg:pt-3">
              <Button variant="plain" icon={ArrowLeft} className="-ml-4 mb-2 lg:hidden" onClick={backToList}>
                {t('posConfig.products.backToList')}
              </Button>
              <ProductHierarchyEditor
                key={selected.id}
                productId={selected.id}
                branchId={branchId}
                isDuplicating={duplicate.isPending}
                onDuplicate={() => duplicate.mutate(selected, { onSuccess: (copy) => copy && setSelectedId(copy) })}
                onEditMore={() => openDialog('form', selected)}
                onDeleteProduct={() => void deleteProduct(selected)}
              />
            </div>
          ) : (
            products.length > 0 && <p className="k-empty text-soft">{t('posConfig.products.chooseProduct')}</p>
          )}
        </div>
      </div>

      <TabDialogs
        branchId={branchId}
        opened={dialog === 'form' || dialog === 'prices' ? null : dialog}
        onClose={closeDialog}
      />
      <POSProductFormDialog
        open={dialog === 'form'}
        onOpenChange={closeDialog}
        branchId={branchId}
        product={edited}
        defaultCategoryId={view.filter === UNCATEGORIZED ? null : view.filter}
        // a new one gets its picture, variants and add-ons next
        onSuccess={setSelectedId}
      />
      {ticked && (
        <BulkPriceDialog
          open={dialog === 'prices'}
          onOpenChange={closeDialog}
          count={ticked.size}
          isChanging={changePrices.isPending}
          onChange={(change) =>
            changePrices.mutate(
              { ids: [...ticked], change },
              {
                // Bulk editing ends only on success; after a failure the dialog and the ticks are
                // still there for another try.
                onSuccess: () => {
                  setDialog(null)
                  setTicked(null)
                },
              },
            )
          }
        />
      )}
    </div>
  )
}
