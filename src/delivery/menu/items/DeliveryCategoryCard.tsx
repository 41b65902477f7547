/*
 * Draws one category as a group of table bodies: a heading with its name, tools and switch, then
 * its dishes, then its sets or a note that it is empty. The parent decides which dishes a filter
 * leaves and which one is being edited; only folding and renaming are kept here. Moves and sorting
 * turn the complete list into a new list of ids and hand it to reorderMutation, which numbers rows
 * by place. For that reason ordering dishes is offered only while the category is shown whole.
 */
import { ArrowDown, ArrowDownAZ, ArrowUp, Check, ChevronRight, Pencil, Trash2, X } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Badge, Chunks, confirm, DropdownMenuItem, IconButton, Switch, TextInput } from '@/core/ui'
import type { HubriseCatalog } from '../catalogue/useHubriseCatalog'
import type { DeliveryCategory } from '../catalogue/useMenuReads'
import { categoryPlace } from '../CategoryIndex'
import { DeliverySetsSection } from '../sets/DeliverySetsSection'
import { DeliveryMenuItemRow } from './DeliveryMenuItemRow'
import { byName, type MenuRow, moved } from './menuRows'
import type { Place } from './PriceList'
import { takeFocus } from '../takeFocus'

/**
 * Has to match the cells of DeliveryMenuItemRow: switch, name, base price and state make 4, which
 * leaves 5 for the platforms.
 */
const columns = 9
const rowHeight = 57

export function DeliveryCategoryCard({
  category,
  index,
  rows,
  visible,
  isWhole,
  catalog,
  edited,
  onEdit,
  place,
}: {
  category: DeliveryCategory
  index: number
  /**
   * The dishes of the category with or without a filter. The count, the new orders and the offer
   * to delete go by this list, never by `visible`.
   */
  rows: readonly MenuRow[]
  /**
   * What the filter leaves; used for drawing only.
   */
  visible: readonly MenuRow[]
  /** nothing of it is filtered out, so that its order can be changed */
  isWhole: boolean
  catalog: HubriseCatalog
  /**
   * The id of the dish whose editor is open. It is a single value held by the parent, so opening
   * one dish closes another.
   */
  edited: string | null
  onEdit: (id: string | null) => void
  place: Place
}) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(true)
  const { id, name } = category
  const { categories, setsData, reorderMutation, updateCategoryMutation, deleteCategoryMutation } = catalog
  // Sets without a cfg belong to no category and are not counted. Before the sets have been read
  // the number is 0.
  const sets = (setsData?.sets ?? []).filter(({ cfg }) => cfg?.hubrise_category_id === id).length
  // Null means that there is nothing to reorder, and no request is sent.
  const order = (ids: string[] | null) => ids && reorderMutation.mutate({ table: 'hubrise_catalog_items', ids })
  // Sends the ids of the whole list, not just the two that change places, because the rows are
  // numbered from the list.
  const moveCategory = (by: -1 | 1) => {
    const ids = moved(
      categories.map((one) => one.id),
      id,
      by,
    )
    if (ids) reorderMutation.mutate({ table: 'hubrise_catalog_categories', ids })
  }
  // Offered when no dishes are left, which says nothing about sets: deleteCategory counts both
  // again and refuses with a message if it finds some.
  const remove = async () => {
    const isSure = await confirm({
      title: t('deliveryMenu.deleteCategoryAsk', { name }),
      action: t('deliveryMenu.deleteCategoryDo'),
    })
    if (isSure) deleteCategoryMutation.mutate(id)
  }
  // In the complete order, so that first and last are the true ends of the category.
  const ids = rows.map(({ item }) => item.id)
  // The mutation is shared, so one move blocks ordering in the other categories as well. It stays
  // pending until the lists are reread, and the next move therefore starts from the new order.
  const isOrdering = reorderMutation.isPending
  // One list feeds both the icon buttons and the menu shown below the lg width, so the two can't
  // differ. A tool that isn't offered is dropped by flatMap; a disabled one stays visible.
  const tools = [
    {
      isOffered: rows.length === 0,
      icon: Trash2,
      label: t('deliveryMenu.deleteCategory'),
      disabled: deleteCategoryMutation.isPending,
      act: remove,
    },
    {
      isOffered: rows.length > 1 && isWhole,
      icon: ArrowDownAZ,
      label: t('deliveryMenu.sortCategory'),
      disabled: isOrdering,
      // toSorted makes a copy; sorting in place would change the parent's array. The result is
      // saved as the new order, not just shown.
      act: () => order(rows.toSorted(byName).map(({ item }) => item.id)),
    },
    {
      isOffered: true,
      icon: ArrowUp,
      label: t('deliveryMenu.categoryUp'),
      disabled: index === 0 || isOrdering,
      // With 4 categories the way up is closed at index 0.
      act: () => moveCategory(-1),
    },
    {
      isOffered: true,
      icon: ArrowDown,
      label: t('deliveryMenu.categoryDown'),
      disabled: index === categories.length - 1 || isOrdering,
      // With the same 4 categories the way down is closed at index 3.
      act: () => moveCategory(1),
    },
  ].flatMap(({ isOffered, ...tool }) => (isOffered ? tool : []))

  return (
    <>
      <tbody id={categoryPlace(id)} className="scroll-mt-13">
        <tr className="k-table__group">
          <th colSpan={columns} scope="rowgroup">
            <div>
              <IconButton
                icon={ChevronRight}
                label={t(isOpen ? 'deliveryMenu.fold' : 'deliveryMenu.unfold', { name })}
                aria-expanded={isOpen}
                onClick={() => setOpen(!isOpen)}
              />
              <CategoryName category={category} update={updateCategoryMutation} count={rows.length + sets} />
              {category.is_delivery_only && <Badge>{t('deliveryMenu.deliveryOnly')}</Badge>}
              <span className="k-prices__tools">
                {tools.map(({ act, ...tool }) => (
                  <IconButton key={tool.label} onClick={act} {...tool} />
                ))}
                <span className="lg:hidden">
                  <ActionMenu label={t('deliveryMenu.categoryTools', { name })}>
                    {tools.map(({ label, act, ...tool }) => (
                      <DropdownMenuItem key={label} onClick={act} {...tool}>
                        {label}
                      </DropdownMenuItem>
                    ))}
                  </ActionMenu>
                </span>
                <Switch
                  aria-label={t('deliveryMenu.categoryOn', { name })}
                  value={category.is_active}
                  onValueChange={(is_active) =>
                    updateCategoryMutation.mutate({ categoryId: id, updates: { is_active } })
                  }
                />
              </span>
            </div>
          </th>
        </tr>
      </tbody>
      {isOpen && (
        <Chunks rows={visible} columns={columns} rowHeight={rowHeight} late>
          {(row) => (
            <DeliveryMenuItemRow
              key={row.item.id}
              row={row}
              catalog={catalog}
              isEdited={edited === row.item.id}
              onEdit={onEdit}
              organizationId={place.organizationId}
              move={
                isWhole
                  ? {
                      isFirst: ids[0] === row.item.id,
                      isLast: ids.at(-1) === row.item.id,
                      // Moves within the full list of ids. As nothing is hidden here, the
                      // neighbour it passes is the one seen on screen.
                      by: (by) => order(moved(ids, row.item.id, by)),
                    }
                  : null
              }
            />
          )}
        </Chunks>
      )}
      <tbody>
        {isOpen && isWhole && sets > 0 && (
          <tr className="k-prices__choices">
            <td colSpan={columns} data-phone="all">
              <DeliverySetsSection {...place} setsData={setsData} catalog={catalog} categoryFilter={id} bare />
            </td>
          </tr>
        )}
        {isOpen && rows.length === 0 && sets === 0 && (
          <tr data-still="">
            <td colSpan={columns} data-phone="all" className="!text-left text-soft">
              {t('deliveryMenu.emptyCategory')}
            </td>
          </tr>
        )}
      </tbody>
    </>
  )
}

function CategoryName({
  category: { id, name },
  update,
  count,
}: {
  /**
   * Only id and name are taken from it: the id addresses the update, the name is the starting text
   * and the fallback.
   */
  category: DeliveryCategory
  update: HubriseCatalog['updateCategoryMutation']
  count: number
}) {
  const { t } = useLanguage()
  // Null means that the name is shown, a string that it is being edited. An emptied field is ''
  // and so keeps the form open.
  const [typed, setTyped] = useState<string | null>(null)
  if (typed === null)
    return (
      <>
        <h2>{name}</h2> <span className="k-count">{count}</span>
        <IconButton icon={Pencil} label={t('deliveryMenu.renameCategory')} onClick={() => setTyped(name)} />
      </>
    )
  return (
    <form
      className="flex items-center gap-2"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page.
        event.preventDefault()
        // Spaces at the ends are cut, and a name of nothing but spaces falls back to the old one.
        // The form closes on success only, so a failed save keeps the typed text. By then the
        // categories have been reread, and the heading doesn't flash the old name.
        update.mutate({ categoryId: id, updates: { name: typed.trim() || name } }, { onSuccess: () => setTyped(null) })
      }}
    >
      <TextInput ref={takeFocus} aria-label={t('deliveryMenu.categoryName')} value={typed} onValueChange={setTyped} />
      <IconButton type="submit" icon={Check} label={t('deliveryMenu.saveName')} busy={update.isPending} />
      <IconButton icon={X} label={t('deliveryMenu.cancel')} onClick={() => setTyped(null)} />
    </form>
  )
}
