/*
 * A drawer for the categories of one branch: they are listed, put in order and deleted here, and
 * added, edited or copied in views that replace the list. One mode in the manager decides which
 * view is shown, and each view leads back to the list through the same callback. Writes go through
 * useCategoryWrites, which renews the queries afterwards, so the list is never changed by hand
 * here.
 */
import { Copy, Pencil, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Dot, Drawer, DrawerContent, EmptyState, IconButton, Loaded, OrderedRows } from '@/core/ui'
import { type StockCategory, useStockCategories } from '../../shared/useStockCategories'
import { CategoryForm } from './CategoryForm'
import { CopyCategories } from './CopyCategories'
import { useCategoryWrites } from './useCategoryWrites'

/**
 * Name and description are cut to one line each, so that a row does not outgrow this height.
 */
const rowHeight = 60

/**
 * The remaining props, open and onOpenChange, go to the Drawer as they are. With a single branch
 * the description is false, so no branch name is shown.
 */
export function WarehouseCategoryManager({
  branch,
  branches,
  ...dialog
}: {
  branch: Branch
  branches: Branch[]
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  return (
    <Drawer {...dialog}>
      <DrawerContent
        title={t('warehouse.manageCategories')}
        description={branches.length > 1 && `${t('warehouse.currentBranch')}: ${branch.name}`}
      >
        <Manager branch={branch} others={branches.filter(({ id }) => id !== branch.id)} />
      </DrawerContent>
    </Drawer>
  )
}

/** What covers the list: the copy to other branches, or the form of a category, which is null for a new one. */
type Mode = 'list' | 'copy' | { category: StockCategory | null }

function Manager({ branch, others }: { branch: Branch; others: Branch[] }) {
  const { t } = useLanguage()
  const found = useStockCategories(branch.id)
  const { deleteCategory, reorderWarehouseCategories } = useCategoryWrites(branch.id)
  const [mode, setMode] = useState<Mode>('list')
  const [isOrdering, setOrdering] = useState(false)
  const back = () => setMode('list')
  // Also an empty array while no data has arrived, which does not mean that the branch has no
  // categories. The empty state therefore stands inside Loaded, which gets the query itself.
  const categories = found.data ?? []

  // The early returns must stay below the hooks, as React needs the same hooks in the same order
  // in every render.
  if (mode === 'copy')
    return <CopyCategories branchId={branch.id} categories={categories} targets={others} onDone={back} />
  if (mode !== 'list') {
    // The highest place is taken and not the length, since places may have gaps: 0, 1 and 5 give
    // 5, and the new category is saved at 6. Without the −1, Math.max would give -Infinity for an
    // empty list; with it the first category gets place 0.
    const last = Math.max(-1, ...categories.map(({ sort_order }) => sort_order))
    return <CategoryForm branchId={branch.id} category={mode.category} last={last} onDone={back} />
  }

  const remove = async (category: StockCategory) => {
    const isMeant = await confirm({
      title: t('warehouse.categoryDeleteConfirm', { name: category.name }),
      action: t('warehouse.categoryDelete'),
    })
    // The result is not needed: deleteCategory notifies of success and failure itself, and the
    // list stays in view either way.
    if (isMeant) await deleteCategory(category)
  }
  const reorder = async (moved: StockCategory[]) => {
    // Disables the rows until the order is saved and the categories are renewed, so that a second
    // order is not sent while the first is under way.
    setOrdering(true)
    await reorderWarehouseCategories(moved)
    setOrdering(false)
  }
  // Used in two places, the empty state and the buttons below the list. A null category opens the
  // form for a new one.
  const add = (
    <Button icon={Plus} onClick={() => setMode({ category: null })}>
      {t('warehouse.addCategory')}
    </Button>
  )
  return (
    <Loaded from={found}>
      {() =>
        categories.length === 0 ? (
          <EmptyState title={t('warehouse.noCategories')} action={add}>
            {t('warehouse.manageCategoriesDesc')}
          </EmptyState>
        ) : (
          <>
            <OrderedRows
              aria-label={t('warehouse.manageCategories')}
              items={categories}
              rowHeight={rowHeight}
              nameOf={({ name }) => name}
              disabled={isOrdering}
              onReorder={reorder}
            >
              {(category) => (
                <>
                  <Dot colour={category.color} />
                  <span className="min-w-0 flex-1">
                    <b className="block truncate font-semibold">{category.name}</b>
                    {category.description && (
                      <span className="block truncate text-xs text-soft">{category.description}</span>
                    )}
                  </span>
                  <IconButton
                    icon={Pencil}
                    label={`${t('common.edit')}: ${category.name}`}
                    onClick={() => setMode({ category })}
                  />
                  <IconButton
                    icon={Trash2}
                    label={`${t('common.delete')}: ${category.name}`}
                    onClick={() => remove(category)}
                  />
                </>
              )}
            </OrderedRows>
            <div className="mt-4 flex flex-wrap gap-2">
              {add}
              {others.length > 0 && (
                <Button variant="plain" icon={Copy} onClick={() => setMode('copy')}>
                  {t('warehouse.copyToOtherBranches')}
                </Button>
              )}
            </div>
          </>
        )
      }
    </Loaded>
  )
}
