/*
 * Shows a drawer with the set menus of a branch on one side and the steps of the selected set on
 * the other. The parent component holds which set is selected and which one is being edited, and
 * hands the same `changes` object to the step panel and the dialog. Below the `md` width only one
 * side is visible: the list gives way once a set is selected, and going back clears the selection.
 * `SetSteps` is keyed by the set's id, so its own state starts afresh whenever another set is
 * selected.
 */
import { Pencil, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Button, confirm, cx, Drawer, DrawerContent, IconButton, Loaded } from '@/core/ui'
import type { TabDialogProps } from '../products/dialogs'
import { useProducts } from '../products/useProducts'
import { useCategories } from '../records/categories'
import { formatPln } from '../records/values'
import { categoryName } from './categoryName'
import { SetDialog } from './SetDialog'
import { SetSteps } from './SetSteps'
import { emptySteps } from './stepOffer'
import { type ProductSet, useSetChanges, useSets } from './useSets'

/** The branch's set menus, and the steps in which a guest chooses what is in one. */
export default function ProductSetsSheet({ open, onOpenChange, branchId }: TabDialogProps) {
  const { t } = useLanguage()
  const sets = useSets(branchId, open)
  const { categories } = useCategories(branchId, open)
  // also what is sold out today: the till offers that, too
  const { data: products } = useProducts(branchId)
  // Products may still be loading when the sets are there. The list then passes no empty steps to
  // its entries, so that no set is marked as unsellable before the products are known.
  const changes = useSetChanges(branchId)
  // Only the id is kept. The set itself is looked up in the loaded list at each render, so the
  // step panel gets the current data of the set and not a copy from the time of the click.
  const [selectedId, setSelectedId] = useState<string | null>(null)
  // Null keeps the dialog closed, `'new'` opens it blank, and a set opens it with that set's
  // values. This is independent of the selection: a set can be edited while another one's steps
  // are shown.
  const [edited, setEdited] = useState<ProductSet | 'new' | null>(null)
  // Undefined while the list is loading or when it no longer holds the id; the hint to choose a
  // set then takes the place of the steps.
  const selected = sets.data?.find(({ id }) => id === selectedId)

  const deleteSet = async ({ id, name }: ProductSet) => {
    const title = t('posConfig.sets.deleteQuestion')
    if (!(await confirm({ title, text: name, action: t('posConfig.sets.delete') }))) return
    // The selection is cleared only after the deletion has succeeded and only if it was this set
    // that was selected. A failed deletion leaves the steps on the screen.
    changes.deleteSet.mutate(id, { onSuccess: () => id === selectedId && setSelectedId(null) })
  }

  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('posConfig.sets.title')} size="large">
        <div className="items-start gap-6 md:grid md:grid-cols-[2fr_3fr]">
          <div className={cx('min-w-0', selected && 'max-md:hidden')}>
            <Button icon={Plus} className="mb-2 w-full" onClick={() => setEdited('new')}>
              {t('posConfig.sets.new')}
            </Button>
            <Loaded from={sets}>
              {(list) =>
                list.length > 0 ? (
                  <ul className="divide-y divide-line">
                    {list.map((set) => (
                      <SetEntry
                        key={set.id}
                        set={set}
                        place={categoryName(categories, set.category_id, ' › ')}
                        empty={products ? emptySteps(set.steps, categories, products) : []}
                        isSelected={set.id === selectedId}
                        onSelect={() => setSelectedId(set.id)}
                        onEdit={() => setEdited(set)}
                        onDelete={() => deleteSet(set)}
                      />
                    ))}
                  </ul>
                ) : (
                  <p className="k-empty text-soft">{t('posConfig.sets.none')}</p>
                )
              }
            </Loaded>
          </div>
          {selected ? (
            <SetSteps
              key={selected.id}
              set={selected}
              branchId={branchId}
              categories={categories}
              changes={changes}
              onBack={() => setSelectedId(null)}
            />
          ) : (
            <p className="k-empty text-soft max-md:hidden">{t('posConfig.sets.choose')}</p>
          )}
        </div>
        <SetDialog
          edited={edited}
          categories={categories}
          changes={changes}
          onSaved={(id) => {
            // A new set is selected at once so that its steps can be added next; saving an
            // existing one leaves the selection alone. Until the list holds the new id, `selected`
            // stays undefined.
            if (edited === 'new') setSelectedId(id)
            setEdited(null)
          }}
          onClose={() => setEdited(null)}
        />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * One row of the list. The buttons for editing and deleting stand beside the large select button,
 * not inside it, so a click on them does not select the set as well.
 */
function SetEntry({
  set: { name, is_active, sell_price_gross, steps },
  place,
  empty,
  isSelected,
  onSelect,
  onEdit,
  onDelete,
}: {
  set: ProductSet
  /**
   * Null, for a set without a known category, leaves the line out.
   */
  place: string | null
  /** required steps with nothing to choose: the set cannot be sold */
  empty: { name: string }[]
  /**
   * False is turned into undefined for `aria-current`, which drops the attribute from the button.
   */
  isSelected: boolean
  onSelect: () => void
  onEdit: () => void
  onDelete: () => void
}) {
  const { t } = useLanguage()
  return (
    <li className="flex items-center py-1">
      <button
        type="button"
        aria-current={isSelected || undefined}
        className={cx(
          'min-h-control min-w-0 flex-1 rounded-md px-3 py-2 text-left text-sm wrap-anywhere',
          isSelected ? 'bg-ink text-sheet' : 'hover:bg-paper',
        )}
        onClick={onSelect}
      >
        <span className="block font-semibold">
          {name}{' '}
          {!is_active && (
            <Badge className={cx('font-normal', isSelected && 'text-sheet')}>{t('common.inactive')}</Badge>
          )}
        </span>
        {place && <span className="block text-xs">{place}</span>}
        <span className="block">
          {formatPln(sell_price_gross)} · {t('posConfig.sets.stepCount', { count: steps.length })}
        </span>
        {empty.length > 0 && (
          <Badge tone="wrong" className="mt-1 h-auto py-0.5 whitespace-normal">
            {t('posConfig.sets.unsellable')} {empty.map((step) => `„${step.name}”`).join(', ')}
          </Badge>
        )}
      </button>
      <IconButton icon={Pencil} label={t('posConfig.sets.editOne', { name })} onClick={onEdit} />
      <IconButton icon={Trash2} label={t('posConfig.sets.deleteOne', { name })} onClick={onDelete} />
    </li>
  )
}
