import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'

export const orderKey = (id: string) => ['inter-org-order', id]

async function fetchTradeOrder(id: string) {
  const { data, error } = await backendClient
    .from('inter_org_orders')
    .select([
      '*',
      {
        'delivery_branch:inter_org_orders_delivery_branch_id_partner_branches': [
          'company_legal_name',
          'address_street',
          'address_city',
        ],
        'invoice:b2b_invoices': [
          'id',
          'invoice_number',
          'invoice_date',
          'due_date',
          'net_amount',
          'vat_amount',
          'gross_amount',
          'left_to_pay',
          'fits_orders',
          'payment_status',
          'bank_account',
        ],
        'lines:inter_org_order_items': [
          '*',
          { 'product:partner_products': ['sku', 'category_name', 'current_quantity'] },
        ],
        'changes:inter_org_order_changes': [
          'id',
          'item_id',
          'field_name',
          'old_value',
          'new_value',
          'change_note',
          'created_at',
        ],
        'corrections:inter_org_order_corrections': [
          'id',
          'status',
          'reason',
          'decision_reason',
          'items',
          'proposed_at',
          'decided_at',
        ],
      },
    ])
    .eq('id', id)
    .maybeSingle()
  // an address that holds no id at all leads to no order either
  if (error && error.code !== '22P02') throw error
  return data
}

export type TradeOrder = NonNullable<Awaited<ReturnType<typeof fetchTradeOrder>>>
export type TradeLine = TradeOrder['lines'][number]
export type OrderChange = TradeOrder['changes'][number]

/** An order with its lines and what was changed in it, or null. */
export const useTradeOrder = (id: string) =>
  useQuery({ queryKey: orderKey(id), queryFn: () => fetchTradeOrder(id), enabled: id !== '' })
