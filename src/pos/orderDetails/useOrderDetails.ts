/*
 * Reads one order from `pos_orders` in a single request, with its branch, lines and their addons
 * nested, and caches it per id. A missing row comes out as data, other failures as the query's
 * error.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { BackendFailure } from '@/core/client/failure'
import { fetchData } from '@/core/queries'

/**
 * The code with which `single()` fails when no row matches.
 */
const NOT_FOUND = 'PGRST116'

/**
 * Lines are sorted by id so that they keep their places between fetches.
 */
const read = (id: string) =>
  fetchData(
    backendClient
      .from('pos_orders')
      .select([
        'id',
        'order_number',
        'status',
        'is_voided',
        'created_at',
        'total_amount',
        'subtotal',
        'tax_amount',
        'payment_method',
        'customer_name',
        'customer_phone',
        'delivery_address',
        'delivery_instructions',
        'notes',
        'receipt_number',
        'fiscal_number',
        'contractor_name',
        'contractor_nip',
        'discount_amount',
        'discount_name',
        'discount_type',
        'discount_value',
        'deviations',
        {
          branches: ['name'],
          pos_order_items: [
            'id',
            'product_name',
            'variant_name',
            'quantity',
            'unit_price',
            'total_price',
            { pos_order_item_addons: ['id', 'addon_name', 'quantity', 'total_price'] },
          ],
        },
      ])
      .eq('id', id)
      .nested('pos_order_items', (item) => item.order('id'))
      .single(),
  )

/**
 * Follows the select list above: a column dropped there vanishes from this type too.
 */
export type OrderDetails = Awaited<ReturnType<typeof read>>

/** One sale with its lines; null when there is none with this id, or none that the user may see. */
export const useOrderDetails = (id: string) =>
  useQuery({
    queryKey: ['pos-order-details', id],
    queryFn: () =>
      read(id).catch((error: unknown) => {
        // Null counts as a successful result, so React Query neither retries nor reports an error.
        if (error instanceof BackendFailure && error.code === NOT_FOUND) return null
        throw error
      }),
  })
