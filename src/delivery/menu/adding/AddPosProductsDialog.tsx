/*
 * Offers the till's products, grouped by category, for adding to the delivery menu. Categories and
 * products are read separately, narrowed by the search text, built into a tree and turned into the
 * nodes that `TreeChoice` draws. `TreeChoice` keeps the ticks and passes the chosen product ids to
 * `onConfirm`.
 */
import { Image, Package } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, type CheckNode, formatMoney, SearchInput } from '@/core/ui'
import { buildPosProductTree, type ProductNode } from './buildPosProductTree'
import { AddingDialog, type AddingProps, TreeChoice } from './TreeChoice'
import { useOfferedCategories, useOfferedProducts } from './useOffered'

/** Takes further products of the till into the delivery menu. */
export const AddPosProductsDialog = (props: AddingProps) => (
  <AddingDialog {...props}>
    <Products {...props} />
  </AddingDialog>
)

/**
 * Kept apart from the wrapper so that the search text and the reads belong to the dialog's
 * content.
 */
function Products({ branchId, isImporting, onConfirm, onOpenChange }: AddingProps) {
  const { t, count } = useLanguage()
  const categories = useOfferedCategories(branchId)
  const products = useOfferedProducts(branchId)
  const [search, setSearch] = useState('')
  const wanted = search.trim().toLowerCase()
  // An empty search matches every name, so the same filter also gives the whole list.
  const found = (products.data ?? []).filter(({ name }) => name.toLowerCase().includes(wanted))

  // The note counts all products of the branch, but ticking it takes just those not yet in the
  // menu: of five with two already added, it says five and selects three. Subcategories go through
  // the same function and stand after the category's own products.
  const toNode = ({ category, children, products: own, branchProducts }: ProductNode): CheckNode => ({
    id: category.id,
    name: category.name,
    note: count(branchProducts.length, 'deliveryMenu.products'),
    selectable: branchProducts.filter(({ already_imported }) => !already_imported).map(({ id }) => id),
    children: [
      ...own.map((product): CheckNode => ({
        id: product.id,
        name: product.name,
        icon: <Package className="size-4 text-soft" aria-hidden />,
        note: (
          <>
            {product.has_image && <Image className="size-4" aria-label={t('deliveryMenu.adding.hasPicture')} />}
            {product.price !== null && formatMoney(product.price)}
            {product.already_imported && <Badge>{t('deliveryMenu.adding.inMenu')}</Badge>}
          </>
        ),
        selectable: product.already_imported ? [] : [product.id],
        isDisabled: product.already_imported,
      })),
      ...children.map(toNode),
    ],
  })
  const field = <SearchInput placeholder={t('deliveryMenu.adding.search')} value={search} onValueChange={setSearch} />
  // Both reads must be over before the tree is shown, because without the categories every product
  // would fall under the group without one. Typing changes the nodes but not the ticks, so a
  // product ticked earlier stays chosen while the search hides it.
  return (
    <TreeChoice
      title={t('deliveryMenu.adding.title')}
      description={t('deliveryMenu.adding.text')}
      search={{ field, isOn: wanted !== '' }}
      nodes={buildPosProductTree(categories.data ?? [], found, t('deliveryMenu.adding.noCategory')).map(toNode)}
      isLoading={categories.isLoading || products.isLoading}
      none={t(wanted ? 'deliveryMenu.adding.notFound' : 'deliveryMenu.adding.none')}
      action={t('deliveryMenu.adding.do')}
      isImporting={isImporting}
      onConfirm={onConfirm}
      onClose={() => onOpenChange(false)}
    />
  )
}
