/*
 * Gathers the writes a seller makes to one partner's prices into a single hook. Changes to a row
 * that already exists go straight to partner_price_lists by its id, while the rest call backend
 * procedures. Each write goes through useChange together with the query keys to renew and the
 * message for success or failure, so the component that calls it has neither to handle. The
 * partner and the list come from the hook's arguments and hold for the whole set.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { PriceScope } from './usePrices'

/**
 * The generated types refer to this result by its name, as Shaped<'fill_partner_prices'>. The
 * entry here is what lets done of fill read found and added as numbers.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    fill_partner_prices: { found: number; added: number }
  }
}

/**
 * Just the first part of the key that usePrices builds. TanStack Query matches keys by prefix, so
 * it covers the lists of any partner; 'partner-price-list-for-me' is a different first part and
 * stays outside.
 */
const prices = [['partner-price-list']]

export interface NewPrice {
  product_id: string
  price: number
  /** null leaves what the product had on this list before */
  package_size: number | null
}

/** What a seller changes in the prices for a partner. */
export function usePriceChanges({ partnerId, listId }: PriceScope) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const failed = (error: unknown) => failureText(error) || t('b2b.searchError')
  // The ! speaks to the compiler only: add, fill and setDiscount need a current organization by
  // the time they are called.
  const scope = { p_organization_id: organizationId!, p_partner_org_id: partnerId, p_price_list_group_id: listId }
  // Writes just the columns passed in. Removing a product sets is_active to false: the row stays
  // in the table, and fetchPrices leaves it out.
  const change = (id: string, changes: Partial<Row<'partner_price_lists'>>) =>
    fetchData(backendClient.from('partner_price_lists').update(changes).eq('id', id))
  // Answers with the number of rows added, on which the messages of addProduct and copy depend.
  const add = (items: NewPrice[]) => fetchData(backendClient.call('add_partner_prices', { ...scope, p_items: items }))

  return {
    setPrice: useChange(
      ({ id, price }: { id: string; price: number }) =>
        change(id, { unit_price: price, is_custom_price: true, discount_percent: 0 }),
      { renews: prices, done: t('b2b.priceUpdated'), failed },
    ),
    resetPrice: useChange(
      (id: string) =>
        fetchData(backendClient.call('reset_partner_price', { p_price_id: id, p_price_list_group_id: listId })),
      { renews: prices, done: t('b2b.priceResetToStandard'), failed },
    ),
    setPackage: useChange(({ id, size }: { id: string; size: number | null }) => change(id, { package_size: size }), {
      renews: prices,
      // A new package size is saved without a message.
      done: () => undefined,
      failed,
    }),
    remove: useChange((id: string) => change(id, { is_active: false }), {
      renews: prices,
      done: t('b2b.productRemovedFromPriceList'),
      failed,
    }),
    addProduct: useChange((price: NewPrice) => add([price]), {
      renews: prices,
      // One product was sent, so 0 means that it was on the list before.
      done: (added) =>
        added ? notify.success(t('b2b.productAddedToPriceList')) : notify.error(t('b2b.productAlreadyInPriceList')),
      failed,
    }),
    copy: useChange(add, {
      renews: prices,
      done: (added) => notify.success(`${t('b2b.copySuccess')}: ${added}`),
      failed,
    }),
    fill: useChange(
      ({ branchId, withoutPrice = false }: { branchId: string | null; withoutPrice?: boolean }) =>
        fetchData(
          backendClient.call('fill_partner_prices', {
            ...scope,
            p_branch_id: branchId,
            p_without_price: withoutPrice,
          }),
        ),
      {
        renews: prices,
        // These are the arguments as the caller gave them. The default of withoutPrice does not
        // reach here, but undefined picks the same text as false.
        done: ({ found, added }, { withoutPrice }) => {
          // Nothing found also means nothing added, so this case has to come first. With 12 found
          // and 0 added all were there already; with 12 found and 5 added the message ends in 5.
          if (found === 0) notify.error(t(withoutPrice ? 'b2b.noProductsFound' : 'b2b.noProductsWithPrices'))
          else if (added === 0) notify.info(t('b2b.allProductsAlreadyInPriceList'))
          else notify.success(`${t('b2b.allProductsAdded')}: ${added}`)
        },
        failed,
      },
    ),
    /** Without a percentage the discount goes. */
    setDiscount: useChange(
      ({ percent, categoryId = null }: { percent: number | null; categoryId?: string | null }) =>
        fetchData(
          backendClient.call('set_partner_discount', {
            ...scope,
            p_discount_percent: percent,
            p_category_id: categoryId,
          }),
        ),
      {
        renews: [...prices, ['partner-discount-settings']],
        // Only null counts as taking the discount away; a percentage of 0 is announced as applied.
        done: (_, { percent }) => notify.success(t(percent === null ? 'b2b.discountRemoved' : 'b2b.discountApplied')),
        failed,
      },
    ),
  }
}
