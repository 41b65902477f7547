/*
 * Holds the state around the category tree and hands it down. The list from useCategoryManager is
 * grouped by parent for CategoryTree, whose rows report back through callbacks; these open one of
 * the two dialogs, ask before a deletion or save a new order. Both dialogs stay mounted and are
 * opened by setting `edited` or `source`, and closed by setting it back to null.
 */
import { Plus } from 'lucide-react'
import { useMemo, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Drawer, DrawerContent, Loaded } from '@/core/ui'
import type { TabDialogProps } from '../products/dialogs'
import { groupBy } from '@/core/groupBy'
import type { Category } from '../records/records'
import { CategoryDialog, type EditedCategory } from './CategoryDialog'
import { CategoryTree } from './CategoryTree'
import { CloneCategoryDialog } from './CloneCategoryDialog'
import { useCategoryManager } from './useCategoryManager'

/**
 * One shared array, because a fresh [] in each render would make useMemo group anew every time
 * until the list has arrived.
 */
const none: Category[] = []

/** The branch's categories as a tree: put in order, added, renamed, copied and deleted. */
export default function CategoryManagerSheet({ open, onOpenChange, branchId }: TabDialogProps) {
  const { t } = useLanguage()
  const { list, saveCategory, deleteCategory, reorderCategories, cloneCategory } = useCategoryManager(branchId, open)
  // Null keeps the dialog closed. { parent: null } adds a root, { parent: id } adds below that
  // category, and { category } edits.
  const [edited, setEdited] = useState<EditedCategory | null>(null)
  const [source, setSource] = useState<Category | null>(null)
  // Kept here and not in the rows: a list folds its rows while one of them is moved, and this set
  // lets them open again afterwards.
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set())
  const categories = list.data ?? none
  const tree = useMemo(() => groupBy(categories, ({ parent_category_id }) => parent_category_id), [categories])

  const toggle = (id: string) => {
    // A copy, since React would take the same set, changed in place, for no change at all.
    const next = new Set(expanded)
    // delete tells whether the id was there: from {a, b}, toggling a leaves {b}, and toggling it
    // again adds it back.
    if (!next.delete(id)) next.add(id)
    setExpanded(next)
  }
  const confirmDeletion = async (category: Category) => {
    // Counts only what stands directly below: two children with three each make 2, not 8.
    const count = tree.get(category.id)?.length ?? 0
    const isSure = await confirm({
      title: t(count ? 'posConfig.categories.deleteAllQuestion' : 'posConfig.categories.deleteQuestion', {
        name: category.name,
        count,
      }),
      text: t(count ? 'posConfig.categories.deleteAllNote' : 'posConfig.categories.deleteNote'),
      action: t('posConfig.categories.delete'),
    })
    // Uses the count from before the question, so what is deleted fits the text that was agreed
    // to.
    if (isSure) deleteCategory.mutate({ id: category.id, hasChildren: count > 0 })
  }

  // While an order is being saved, a layer covers the tree and `isSaving` stops its handles. The
  // hidden paragraph must keep its id, as the handles in CategoryTree point to it with
  // aria-describedby.
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('posConfig.categories.title')} className="md:w-[min(36rem,100vw)]">
        <div className="mb-3 flex items-center gap-4">
          <p className="flex-1 text-sm text-soft">{t('posConfig.categories.note')}</p>
          <Button icon={Plus} onClick={() => setEdited({ parent: null })}>
            {t('common.add')}
          </Button>
        </div>
        <Loaded from={list}>
          {() =>
            categories.length > 0 ? (
              <div className="relative" aria-busy={reorderCategories.isPending || undefined}>
                <p id="pos-categories-moving" hidden>
                  {t('posConfig.categories.moving')}
                </p>
                <CategoryTree
                  tree={tree}
                  expanded={expanded}
                  onToggle={toggle}
                  isSaving={reorderCategories.isPending}
                  onReorder={reorderCategories.mutate}
                  onAddBelow={({ id }) => setEdited({ parent: id })}
                  onClone={setSource}
                  onEdit={(category) => setEdited({ category })}
                  onDelete={(category) => void confirmDeletion(category)}
                />
                {reorderCategories.isPending && (
                  <div className="absolute inset-0 z-2 grid place-items-start justify-center bg-sheet/60 pt-16">
                    <span className="k-btn" aria-busy="true">
                      {t('posConfig.page.savingOrder')}
                    </span>
                  </div>
                )}
              </div>
            ) : (
              <p className="k-empty text-soft">{t('posConfig.categories.none')}</p>
            )
          }
        </Loaded>
        <CategoryDialog
          edited={edited}
          categories={categories}
          saveCategory={saveCategory}
          onClose={() => setEdited(null)}
        />
        <CloneCategoryDialog
          source={source}
          categories={categories}
          cloneCategory={cloneCategory}
          onClose={() => setSource(null)}
        />
      </DrawerContent>
    </Drawer>
  )
}
