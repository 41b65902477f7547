/*
 * Lets staff pick the till categories with which the delivery menu begins. The categories are
 * built into a tree, each is turned into a checkable node, and `TreeChoice` returns the chosen
 * category ids, not product ids.
 */
import { Download } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge, type CheckNode } from '@/core/ui'
import { buildCategoryTree, type CategoryNode, selectableIn } from './categoryTree'
import { AddingDialog, type AddingProps, TreeChoice } from './TreeChoice'
import { useOfferedCategories } from './useOffered'

/** Which parts of the till's menu the platforms shall show at first. */
export const HubriseImportCategoriesDialog = (props: AddingProps) => (
  <AddingDialog {...props}>
    <Categories {...props} />
  </AddingDialog>
)

function Categories({ branchId, isImporting, onConfirm, onOpenChange }: AddingProps) {
  const { t, count } = useLanguage()
  const { data = [], isLoading } = useOfferedCategories(branchId)
  // Works down the tree, so each category carries its subcategories as nested nodes.
  const toNode = (node: CategoryNode): CheckNode => {
    const { category, children, totalProducts } = node
    const hasChildren = children.length > 0
    // A category with children shows the total of its branch, one without shows its own count. If
    // Menu has no products itself but holds Pizza with 4 and Makarony with 3, it shows 7, and
    // ticking it selects those two ids without its own. Categories already imported get a badge
    // but can still be ticked.
    return {
      id: category.id,
      name: category.name,
      note: (
        <>
          {category.already_imported && <Badge>{t('deliveryMenu.importing.done')}</Badge>}
          {hasChildren
            ? t('deliveryMenu.importing.inBranch', { products: count(totalProducts, 'deliveryMenu.products') })
            : count(category.product_count, 'deliveryMenu.products')}
        </>
      ),
      selectable: selectableIn(node),
      ...(hasChildren && { children: children.map(toNode) }),
    }
  }
  return (
    <TreeChoice
      title={t('deliveryMenu.importing.title')}
      description={
        <>
          {t('deliveryMenu.importing.text')} <b>{t('deliveryMenu.importing.textOnly')}</b>.
        </>
      }
      nodes={buildCategoryTree(data).map(toNode)}
      isLoading={isLoading}
      none={t('deliveryMenu.importing.none')}
      action={t('deliveryMenu.importing.do')}
      icon={Download}
      isImporting={isImporting}
      onConfirm={onConfirm}
      onClose={() => onOpenChange(false)}
    />
  )
}
