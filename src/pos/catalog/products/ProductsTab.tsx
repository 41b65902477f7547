import { ArrowLeft } from 'lucide-react'
import { useCallback, useMemo, useState } from 'react'
import { usePosContext } from '@/core/organisation'
import { Button, confirm, cx, notify, SearchInput, SkeletonLines } from '@/core/ui'
import { useCategories } from '../records/categories'
import { BulkPanel } from './bulk/BulkPanel'
import { BulkPriceDialog } from './bulk/BulkPriceDialog'
import { POSProductFormDialog } from './form/POSProductFormDialog'
import { CategoryBars } from './list/CategoryBars'
import { type CategoryView, inCategory, settleView, UNCATEGORIZED } from './list/categoryFilter'
import { ProductList } from './list/ProductList'
import { type ProductDialog, ProductTools } from './ProductTools'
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
  return <BranchProducts key={selectedBranch} branchId={selectedBranch} canCopy={branches.length > 1} />
}

function BranchProducts({ branchId, canCopy }: { branchId: string; canCopy: boolean }) {
  const { categories, isLoading: isLoadingCategories } = useCategories(branchId)
  const { products, isLoading } = useProducts(branchId)
  const [search, setSearch] = useState('')
  const [chosenView, setView] = useState<CategoryView>({ filter: null, expanded: null })
  const [selectedId, setSelectedId] = useState<string | null>(null)
  const [isPaneOpen, setPaneOpen] = useState(false)
  const [ticked, setTicked] = useState<ReadonlySet<string> | null>(null)
  const [dialog, setDialog] = useState<ProductDialog | null>(null)
  const [edited, setEdited] = useState<ListedProduct | null>(null)

  const reorder = useReorderProducts(branchId)
  const removal = useDeleteProducts()
  const duplicate = useDuplicateProduct(branchId)
  const changePrices = useChangePrices()

  const view = useMemo(() => settleView(categories, chosenView), [categories, chosenView])
  const changeView = useCallback((next: CategoryView) => {
    setView(next)
    setSelectedId(null)
    setPaneOpen(false)
  }, [])
  const sought = search.toLowerCase()
  const shown = useMemo(() => {
    const isInCategory = inCategory(categories, view.filter)
    return products.filter((product) => isInCategory(product) && product.name.toLowerCase().includes(sought))
  }, [products, categories, view.filter, sought])
  const selected = products.find(({ id }) => id === selectedId)

  const toggleBulk = useCallback(() => setTicked((now) => (now ? null : new Set())), [])
  const openDialog = useCallback((opened: ProductDialog, product: ListedProduct | null = null) => {
    setEdited(product)
    setDialog(opened)
  }, [])
  const closeDialog = useCallback(() => setDialog(null), [])

  const select = (id: string | null) => {
    setSelectedId(id)
    setPaneOpen(id !== null)
  }
  const tick = (id: string) => {
    const next = new Set(ticked)
    if (!next.delete(id)) next.add(id)
    setTicked(next)
  }

  const deleteProduct = async ({ id, name }: ListedProduct) => {
    const text = 'Czy na pewno chcesz usunąć ten produkt? Usunięte zostaną też wszystkie warianty i dodatki.'
    if (!(await confirm({ title: `Usunąć: ${name}?`, text, action: 'Usuń produkt' }))) return
    removal.mutate([id], {
      onSuccess: () => {
        notify.success('Produkt usunięty')
        select(null)
      },
    })
  }
  const deleteTicked = async () => {
    const ids = [...ticked!]
    const text = `Czy na pewno chcesz usunąć ${ids.length} produktów? Usunięte zostaną też wszystkie ich warianty i dodatki. Tej operacji nie można cofnąć.`
    if (!(await confirm({ title: 'Usunąć zaznaczone produkty?', text, action: 'Usuń produkty' }))) return
    removal.mutate(ids, {
      onSuccess: (count) => {
        notify.success(`Usunięto ${count} produktów`)
        setTicked(null)
        if (selectedId && ids.includes(selectedId)) select(null)
      },
    })
  }

  return (
    <>
      <div className="mb-3 flex flex-wrap items-center gap-x-1 gap-y-2">
        <div className="min-w-44 flex-1 max-sm:basis-full sm:mr-1 xl:max-w-72">
          <SearchInput value={search} onValueChange={setSearch} placeholder="Szukaj produktów..." />
        </div>
        <ProductTools
          hasBranch={branchId !== ''}
          canCopy={canCopy}
          isBulk={ticked !== null}
          canBulk={products.length > 0}
          onBulk={toggleBulk}
          onOpen={openDialog}
        />
      </div>
      {categories.length > 0 && (
        <CategoryBars categories={categories} products={products} view={view} onViewChange={changeView} />
      )}
      <div className="gap-8 lg:grid lg:grid-cols-3 min-[100rem]:grid-cols-4">
        <div className={cx('min-w-0', isPaneOpen && 'max-lg:hidden')}>
          {ticked && shown.length > 0 && (
            <BulkPanel
              ticked={ticked.size}
              shown={shown.length}
              isDeleting={removal.isPending}
              onTickAll={() => setTicked(new Set(shown.map(({ id }) => id)))}
              onTickNone={() => setTicked(new Set())}
              onChangePrices={() => setDialog('prices')}
              onDelete={deleteTicked}
            />
          )}
          {isLoading || isLoadingCategories ? (
            <SkeletonLines lines={8} />
          ) : shown.length > 0 ? (
            <ProductList
              products={shown}
              selectedId={selectedId}
              ticked={ticked ?? undefined}
              onSelect={ticked ? tick : select}
              isSaving={reorder.isPending}
              onReorder={(order) => reorder.mutate(order.map(({ id }) => id))}
            />
          ) : (
            <p className="k-empty text-soft">
              {!branchId
                ? 'Wybierz lokal, aby zobaczyć produkty.'
                : search || view.filter
                  ? 'Brak pasujących produktów'
                  : 'Brak produktów POS. Dodaj pierwszy produkt.'}
            </p>
          )}
        </div>
        <div className={cx('min-w-0 lg:col-span-2 min-[100rem]:col-span-3', !isPaneOpen && 'max-lg:hidden')}>
          <Button variant="plain" icon={ArrowLeft} className="lg:hidden" onClick={() => setPaneOpen(false)}>
            Wróć do listy
          </Button>
          {selected ? (
            <div className="lg:sticky lg:top-0 lg:max-h-dvh lg:overflow-y-auto">
              <h2>{selected.name}</h2>
              <Button onClick={() => openDialog('form', selected)}>Pełny formularz produktu</Button>
              <Button
                busy={duplicate.isPending}
                onClick={() => duplicate.mutate(selected, { onSuccess: (copy) => copy && setSelectedId(copy) })}
              >
                Duplikuj
              </Button>
              <Button onClick={() => deleteProduct(selected)}>Usuń produkt</Button>
            </div>
          ) : (
            <p className="k-empty text-soft">Wybierz produkt z listy, aby zobaczyć szczegóły</p>
          )}
        </div>
      </div>

      <POSProductFormDialog
        open={dialog === 'form'}
        onOpenChange={closeDialog}
        branchId={branchId}
        product={edited}
        defaultCategoryId={view.filter === UNCATEGORIZED ? null : view.filter}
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
                onSuccess: () => {
                  setDialog(null)
                  setTicked(null)
                },
              },
            )
          }
        />
      )}
    </>
  )
}
