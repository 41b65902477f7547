/*
 * Draws one section of the shopping list: a heading with its filled count, then its items. One
 * piece of state decides whether the rename form or the add form is open, and both need a real
 * category, so the section of items without one shows neither. Typed names go out through
 * `writes`, while what is shown comes from `section`, so a change appears once the parent passes
 * new data. People who manage the list get rows they can reorder; others get a plain list with the
 * same row content.
 */
import { PackagePlus, Pencil } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { IconButton, OrderedRows } from '@/core/ui'
import { NameForm } from '../NameForm'
import { ListRow } from './ListRow'
import { type ListItem, type ListSection, missingIn } from './sections'
import type { ListWrites } from './useListWrites'

export function ListCategory({
  section,
  branchName,
  isWide,
  canFill,
  canManage,
  writes,
  onOpenItem,
}: {
  section: ListSection
  branchName: string
  isWide: boolean
  canFill: boolean
  canManage: boolean
  writes: ListWrites
  onOpenItem: (item: ListItem) => void
}) {
  const { t } = useLanguage()
  // One value stands for both forms, so opening one closes the other. While it is 'name' the form
  // takes the place of the heading and its buttons; 'item' leaves the heading and puts the form
  // below it.
  const [opened, open] = useState<'name' | 'item' | null>(null)
  const close = () => open(null)
  const { category, items, filled } = section
  // Tests the category, not its name: the rename form accepts an empty name, and such a category
  // must not be labelled as coming from stock.
  const name = category ? category.name : t('shoppingLists.fromStock')
  // Worked out once for the section, so that each row needs only a lookup by id. With amounts 2,
  // null and 0, `filled` is 2 and only the null item is in the set. With nothing but nulls the set
  // is empty and no row is marked.
  const missing = new Set(missingIn(section).map(({ id }) => id))
  // Both kinds of list use this number, so rows keep the same least height whether or not they can
  // be reordered.
  const rowHeight = isWide ? 52 : 64
  const row = (item: ListItem) => (
    <ListRow
      key={item.id}
      item={item}
      isMissing={missing.has(item.id)}
      onOpen={() => onOpenItem(item)}
      {...{ isWide, canFill, canManage, writes }}
    />
  )
  return (
    <section className="mb-5" aria-label={name}>
      <header className="flex min-h-13 items-center border-b border-line">
        {opened === 'name' && category ? (
          <NameForm
            label={t('shoppingLists.categoryName')}
            action={t('shoppingLists.save')}
            start={category.name}
            mayBeEmpty
            isFocused
            onSave={(typed) => writes.renameListCategory(category.id, typed)}
            onClose={close}
          />
        ) : (
          <>
            <h2 className="flex min-w-0 flex-1 items-center gap-2 text-lg">
              <span className="truncate">
                {name}
                <span className="sr-only"> — {branchName}</span>
              </span>
              <span className="k-count">
                {filled}/{items.length}
              </span>
            </h2>
            {canManage && category && (
              <>
                <IconButton
                  icon={Pencil}
                  label={`${t('shoppingLists.rename')}: ${name}`}
                  onClick={() => open('name')}
                />
                <IconButton
                  icon={PackagePlus}
                  label={`${t('shoppingLists.addProduct')}: ${name}`}
                  aria-expanded={opened === 'item'}
                  onClick={() => open(opened === 'item' ? null : 'item')}
                />
              </>
            )}
          </>
        )}
      </header>
      {opened === 'item' && category && (
        <NameForm
          label={t('shoppingLists.productName')}
          action={t('common.add')}
          placeholder={t('shoppingLists.newProduct')}
          isFocused
          onSave={(typed, id) => writes.addListItem(id, category.id, typed, items)}
          onClose={close}
        />
      )}
      {items.length === 0 ? (
        <p className="k-soft py-3 text-sm">{t('shoppingLists.noCategoryProducts')}</p>
      ) : canManage ? (
        <OrderedRows
          aria-label={name}
          items={items}
          rowHeight={rowHeight}
          nameOf={(item) => item.name}
          onReorder={writes.saveListItemOrder}
        >
          {row}
        </OrderedRows>
      ) : (
        <ul aria-label={name}>
          {items.map((item) => (
            <li key={item.id} className="flex items-center gap-3 border-b border-line" style={{ minHeight: rowHeight }}>
              {row(item)}
            </li>
          ))}
        </ul>
      )}
    </section>
  )
}
