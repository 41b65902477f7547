/*
 * Lets somebody reorder, delete and add the categories of a shopping list. It keeps no state of
 * its own: categories and items come in with the list, and changes go out through writes. A new
 * category is sent together with the current categories, and its id comes from the name form.
 */
import { Trash2 } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { confirm, IconButton, OrderedRows, Section } from '@/core/ui'
import type { ListCategory, ShoppingList } from '../list/sections'
import type { ListWrites } from '../list/useListWrites'
import { NameForm } from '../NameForm'

export function CategoryManager({ list: { categories, items }, writes }: { list: ShoppingList; writes: ListWrites }) {
  const { t, count } = useLanguage()
  const remove = async ({ id, name }: ListCategory) => {
    // Counted from the list as it is shown, and used both to decide whether to ask and to tell how
    // many products are concerned.
    const own = items.filter(({ category_id }) => category_id === id).length
    // An empty category is deleted without a question, because own === 0 ends the expression
    // before confirm is called. With 3 products the dialog opens and names that number, and
    // anything but a yes leaves the category alone.
    const isMeant =
      own === 0 ||
      (await confirm({
        title: t('shoppingLists.deleteCategoryTitle', { name }),
        text: t('shoppingLists.deleteCategoryText', { products: count(own, 'shoppingLists.products') }),
        action: t('shoppingLists.deleteCategory'),
      }))
    if (isMeant) await writes.deleteListCategory(id)
  }
  return (
    <>
      <Section title={t('shoppingLists.existingCategories')} note={t('shoppingLists.dragToReorder')}>
        <OrderedRows
          aria-label={t('shoppingLists.existingCategories')}
          items={categories}
          rowHeight={52}
          nameOf={({ name }) => name}
          onReorder={writes.saveListCategoryOrder}
        >
          {(category) => (
            <>
              <b className="min-w-0 flex-1 truncate font-semibold">{category.name}</b>
              <IconButton
                icon={Trash2}
                label={`${t('common.delete')}: ${category.name}`}
                onClick={() => remove(category)}
              />
            </>
          )}
        </OrderedRows>
      </Section>
      <Section title={t('shoppingLists.addNewCategory')}>
        <NameForm
          label={t('shoppingLists.categoryName')}
          action={t('common.add')}
          onSave={(name, id) => writes.addListCategory(id, name, categories)}
        />
      </Section>
    </>
  )
}
