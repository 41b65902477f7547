/*
 * Shows the products a branch is short of and lets people with `canAdd` put them on its shopping
 * list one at a time. The products come from `useLowStock`, and adding goes through the same
 * function that the stock pages supply. Afterwards the cached shopping list is marked as outdated,
 * which is how the new item reaches the list on the same screen.
 */
import { useQueryClient } from '@tanstack/react-query'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, formatNumber, Loaded, notify, Row, Rows, Section } from '@/core/ui'
import { formatStock } from '../../shared/units'
import { shortfallOf } from '../../shared/shortfall'
import { addLowStockToShoppingList } from '../../stock/toBuy/addLowStockToShoppingList'
import { type ListPlace, partKey } from '../list/useShoppingList'
import { type LowProduct, useLowStock } from './useLowStock'

/** What the branch has too little of, to be put on its list. */
export function LowStock({ organizationId, branchId, canAdd }: ListPlace & { canAdd: boolean }) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  // Used twice: `Loaded` draws the products, while the heading reads the count directly. The
  // heading turns the length into a boolean first, because React would print a bare 0 for an empty
  // list.
  const found = useLowStock({ organizationId, branchId })
  const add = async (product: LowProduct) => {
    const { name } = product
    try {
      // The function takes several products, hence the array of one. A falsy answer is not an
      // error: the product was on the list already, and people are told so in a neutral notice.
      const added = await addLowStockToShoppingList(organizationId, branchId, [product])
      if (added) notify.success(t('shoppingLists.successProductAddedToList', { name }))
      else notify.info(t('shoppingLists.infoProductAlreadyOnList', { name }), { duration: 4000 })
    } catch (error) {
      notify.error(`${t('shoppingLists.errorAddingProduct')}: ${failureText(error)}`)
    }
    // Reached after a failure too, since errors are caught above. Only the shopping list is
    // fetched again; the low-stock query is left alone, because putting a product on the list does
    // not change its stock.
    await cache.invalidateQueries({ queryKey: partKey(branchId, 'list') })
  }
  // Puts the stock with its unit first, then the minimum in brackets without a unit. The category
  // follows after a dot, and is left out together with the dot when there is none.
  const noteOf = ({ current_quantity, min_quantity, unit, category_name }: LowProduct) => {
    const stock = `${t('shoppingLists.stock')}: ${formatStock(current_quantity, unit)}`
    const least = `(${t('shoppingLists.min')} ${formatNumber(min_quantity)})`
    return `${stock} ${least}${category_name ? ` • ${category_name}` : ''}`
  }
  return (
    <div className="mb-5 rounded-lg bg-paper px-5 py-3 max-lg:-mx-4 max-lg:rounded-none max-lg:px-4">
      <Section
        title={
          <>
            {t('shoppingLists.productsToReplenish')}{' '}
            {Boolean(found.data?.length) && <span className="k-count">{found.data?.length}</span>}
          </>
        }
      >
        <Loaded from={found}>
          {(products) =>
            products.length === 0 ? (
              <p className="k-soft">
                {t('shoppingLists.allProductsSufficient')} {t('shoppingLists.goToInventory')}
              </p>
            ) : (
              <Rows
                className="*:break-inside-avoid lg:columns-2 lg:gap-x-12"
                aria-label={t('shoppingLists.productsToReplenish')}
              >
                {products.map((product) => {
                  // The amount to buy is shown with a plus sign only when it is above zero. A
                  // shortfall of 3 gives "+" and 3 in the product's unit; 0 leaves the value
                  // empty, though the product stays in the list and can still be added.
                  const missing = shortfallOf(product)
                  return (
                    <Row
                      key={product.product_id}
                      title={product.name}
                      note={noteOf(product)}
                      value={missing > 0 ? `+${formatStock(missing, product.unit)}` : ''}
                      heavy
                    >
                      {canAdd && (
                        <Button
                          variant="plain"
                          className="text-herb"
                          aria-label={`${t('common.add')}: ${product.name}`}
                          onClick={() => add(product)}
                        >
                          {t('common.add')}
                        </Button>
                      )}
                    </Row>
                  )
                })}
              </Rows>
            )
          }
        </Loaded>
      </Section>
    </div>
  )
}
