import { Plus } from 'lucide-react'
import { useMemo, useState } from 'react'
import { Button, confirm, Drawer, DrawerContent, Loaded } from '@/core/ui'
import type { TabDialogProps } from '../products/dialogs'
import { groupBy } from '@/core/groupBy'
import type { Category } from '../records/records'
import { CategoryDialog, type EditedCategory } from './CategoryDialog'
import { CategoryTree } from './CategoryTree'
import { CloneCategoryDialog } from './CloneCategoryDialog'
import { useCategoryManager } from './useCategoryManager'

const none: Category[] = []

/** The branch's categories as a tree: put in order, added, renamed, copied and deleted. */
export default function CategoryManagerSheet({ open, onOpenChange, branchId }: TabDialogProps) {
  const { list, saveCategory, deleteCategory, reorderCategories, cloneCategory } = useCategoryManager(branchId, open)
  const [edited, setEdited] = useState<EditedCategory | null>(null)
  const [source, setSource] = useState<Category | null>(null)
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set())
  const categories = list.data ?? none
  const tree = useMemo(() => groupBy(categories, ({ parent_category_id }) => parent_category_id), [categories])

  const toggle = (id: string) => {
    const next = new Set(expanded)
    if (!next.delete(id)) next.add(id)
    setExpanded(next)
  }
  const confirmDeletion = async (category: Category) => {
    const count = tree.get(category.id)?.length ?? 0
    const below = count ? ` wraz z ${count} subkategori${count === 1 ? 'ą' : 'ami'}` : ''
    const isSure = await confirm({
      title: `Czy na pewno chcesz usunąć kategorię "${category.name}"${below}?`,
      text: `Produkty nie zostaną usunięte, ale stracą ${count ? 'przypisane kategorie' : 'przypisaną kategorię'}.`,
      action: 'Usuń kategorię',
    })
    if (isSure) deleteCategory.mutate({ id: category.id, hasChildren: count > 0 })
  }

  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title="Zarządzanie kategoriami" className="md:w-[min(36rem,100vw)]">
        <div className="mb-3 flex items-center gap-4">
          <p className="flex-1 text-sm text-soft">Kategorie i subkategorie do grupowania produktów</p>
          <Button icon={Plus} onClick={() => setEdited({ parent: null })}>
            Dodaj
          </Button>
        </div>
        <Loaded from={list}>
          {() =>
            categories.length > 0 ? (
              <div className="relative" aria-busy={reorderCategories.isPending || undefined}>
                <p id="pos-categories-moving" hidden>
                  Spacja podnosi kategorię, strzałki ją przenoszą, spacja odkłada, Escape cofa.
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
                      Zapisuję kolejność
                    </span>
                  </div>
                )}
              </div>
            ) : (
              <p className="k-empty text-soft">Brak kategorii. Dodaj pierwszą kategorię, aby grupować produkty.</p>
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
