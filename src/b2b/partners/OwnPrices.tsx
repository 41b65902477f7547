/*
 * Shows the prices one partner gets and, to those who may sell, the tools for changing them. The
 * parent passes in the prices and their scope; discounts and changes are obtained here for the
 * same scope and handed down. One usePriceChanges serves the discount fields, the table and the
 * dialog for adding products, so they share its pending states.
 */
import { Plus, Tags } from 'lucide-react'
import { useState } from 'react'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, PageTools, type QueryLike } from '@/core/ui'
import { usePriceLists } from '../priceLists/lists/usePriceLists'
import { DiscountField } from '../prices/DiscountField'
import { usePriceChanges } from '../prices/usePriceChanges'
import { type PriceRow, type PriceScope, useDiscounts } from '../prices/usePrices'
import { useTradeRights } from '../shared/useTradeRights'
import { CategoryDiscounts } from './CategoryDiscounts'
import { PartnerPrices } from './PartnerPrices'

/**
 * The dialog comes through a dynamic import, so its code is kept out of this page's bundle.
 */
const AddProduct = afterPage(
  async () => (await import('../priceLists/products/AddProduct')).AddProduct,
  ({ open }) => open,
)

/** All that the partner is offered, whatever the price list, with the discounts on it. */
export function OwnPrices({ scope, prices }: { scope: PriceScope; prices: QueryLike<PriceRow[]> }) {
  const { t } = useLanguage()
  const { canSell } = useTradeRights()
  // Until the lists arrive the table shows its prices without list names.
  const lists = usePriceLists().data ?? []
  const discounts = useDiscounts(scope).data
  const changes = usePriceChanges(scope)
  const [isAdding, setAdding] = useState(false)
  const { fill, setDiscount } = changes
  // A set, since a product in two price lists has two rows but counts once. It tells the dialog
  // what is already offered.
  const listed = new Set(prices.data?.map(({ product_id }) => product_id))
  // One button with two places: among the tools once something is listed, otherwise in the empty
  // table. PartnerPrices shows it there only if changes are allowed, so it can be passed on
  // without a check.
  const standard = (
    <Button icon={Tags} busy={fill.isPending} onClick={() => fill.mutate({ branchId: null })}>
      {t('b2b.loadStandardPriceList')}
    </Button>
  )
  return (
    <>
      {canSell && (
        <>
          <div className="mt-4 mb-6 grid items-start gap-x-12 gap-y-6 lg:grid-cols-2">
            <DiscountField
              label={t('b2b.overallDiscount')}
              help={t('b2b.partnerDiscountDesc')}
              value={discounts?.overall ?? null}
              prices={prices.data}
              isBusy={setDiscount.isPending}
              onSave={(percent) => setDiscount.mutateAsync({ percent })}
            />
            <CategoryDiscounts discounts={discounts?.ofCategories ?? []} setDiscount={setDiscount} />
          </div>
          <PageTools
            tools={listed.size > 0 && standard}
            action={
              <Button variant="primary" icon={Plus} onClick={() => setAdding(true)}>
                {t('b2b.addProduct')}
              </Button>
            }
          />
        </>
      )}
      <PartnerPrices
        prices={prices}
        lists={new Map(lists.map(({ id, name }) => [id, name]))}
        canChange={canSell}
        changes={changes}
        begin={standard}
      />
      <AddProduct
        open={isAdding}
        onOpenChange={setAdding}
        listed={listed}
        sourceBranchId={null}
        add={changes.addProduct}
      />
    </>
  )
}
