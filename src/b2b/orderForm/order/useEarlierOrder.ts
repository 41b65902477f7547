/*
 * Reads an order with its lines and turns it into the state that the form starts with, to go on
 * with a draft or to copy it. Supplier and branch are looked up among those available now, so one
 * that has dropped out is left unselected instead of being carried over.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { fetchData } from '@/core/queries'
import type { Partner } from '../../shared/usePartners'
import { emptyOrder, type OrderWizardState } from './wizardState'

/**
 * An id without a row gives null, not an error. Lines are sorted by `id` after `created_at`, so
 * that lines with the same time keep a steady order.
 */
const readOrder = (id: string) =>
  fetchData(
    backendClient
      .from('inter_org_orders')
      .select([
        'id',
        'status',
        'order_type',
        'seller_org_id',
        'buyer_org_id',
        'delivery_branch_id',
        'expected_delivery_date',
        'notes',
        {
          inter_org_order_items: [
            'seller_product_id',
            'product_name',
            'unit',
            'ordered_quantity',
            'unit_price',
            'vat_rate',
            'package_size',
            'notes',
          ],
        },
      ])
      .eq('id', id)
      .nested('inter_org_order_items', (line) => line.order('created_at').order('id'))
      .maybeSingle(),
  )
/**
 * Null is taken out of the type, so callers have to rule out a missing order before they use the
 * functions below.
 */
type EarlierOrder = NonNullable<Awaited<ReturnType<typeof readOrder>>>

/** An order that the form begins with, as it is now. */
export const useEarlierOrder = (id: string | null, isDraft: boolean) =>
  useQuery({
    queryKey: [isDraft ? 'edit-draft-order' : 'copy-from-order', id],
    // `enabled` keeps this from running without an id, which is what the `!` relies on. The order
    // is dropped from the cache once nobody uses it, so the next opening reads it afresh, while an
    // open form does not have it replaced underneath as stale.
    queryFn: () => readOrder(id!),
    enabled: Boolean(id),
    gcTime: 0,
    staleTime: Infinity,
  })

/** Whether the form may go on with it: it writes purchases of its own company, until they are sent. */
export const isOwnDraft = (order: EarlierOrder, organizationId: string): boolean =>
  order.status === 'draft' && order.order_type === 'purchase_order' && order.buyer_org_id === organizationId

/** The form as an earlier order fills it. A copy is a new order for another day. */
export function startFrom(
  order: EarlierOrder,
  isDraft: boolean,
  partners: readonly Partner[],
  branches: readonly { id: string; name: string }[],
): OrderWizardState {
  // The step follows from what is found: supplier and branch lead to step 4, a supplier alone to
  // step 2, and no supplier to step 1, even if the branch is known.
  const supplier = partners.find((partner) => partner.isAccepted && partner.organizationId === order.seller_org_id)
  const branch = branches.find(({ id }) => id === order.delivery_branch_id)
  // A draft keeps its day from today on; an earlier day becomes null. The comparison is one of
  // strings, so both must be written year first. Among the lines below, those without a seller
  // product are left out, a missing VAT rate becomes 23 while a rate of 0 stays, and a package
  // size of 0 counts as none.
  const day = order.expected_delivery_date
  return {
    ...emptyOrder,
    step: supplier && branch ? 4 : supplier ? 2 : 1,
    selectedPartnerId: supplier?.organizationId ?? null,
    selectedPartnerName: supplier?.name ?? '',
    selectedBranchId: branch?.id ?? null,
    selectedBranchName: branch?.name ?? '',
    expectedDeliveryDate: isDraft && day && day >= getPolishToday() ? day : null,
    cartItems: order.inter_org_order_items.flatMap((line) =>
      line.seller_product_id
        ? {
            productId: line.seller_product_id,
            productName: line.product_name,
            unit: line.unit,
            quantity: line.ordered_quantity,
            unitPrice: line.unit_price ?? 0,
            vatRate: line.vat_rate ?? 23,
            packageSize: line.package_size || undefined,
            buyerNote: (isDraft && line.notes) || undefined,
          }
        : [],
    ),
    message: order.notes ?? '',
    draftOrderId: isDraft ? order.id : null,
  }
}
