/*
 * Writes to tables and their orders, each passed through `useFloorChange`, which supplies the
 * organisation id, tells the user how it went and has the named lists read again. One hook covers
 * setting tables up, the other serving at them. Both hand out bare `mutateAsync` functions, so a
 * caller has to catch the rejection of a failed write itself. Writes that concern an order also
 * refresh the cached bills, the others only the tables.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import type { TableStatus } from './statuses'
import { useFloorChange } from './useFloorChange'
import type { Table } from './useTables'

export type TableEntry = Pick<
  Table,
  'table_number' | 'name' | 'seats' | 'shape' | 'width' | 'height' | 'rotation' | 'is_active'
>
export type TablePosition = Pick<Table, 'id' | 'position_x' | 'position_y'>

/**
 * Keys match by their beginning, so this one entry covers both the plain list of `useTables` and
 * the one that ends in 'served', for every branch in the cache.
 */
const KEYS = [['pos-tables']]
const ORDER_KEYS = [...KEYS, ['table-order-details']]
const rows = () => backendClient.from('pos_tables')
const now = () => new Date().toISOString()

/**
 * Recognised by the constraint's name inside the error message. For another error, or one without
 * a message, this gives undefined and the general failure text is shown with its reason.
 */
const refused = (error: unknown) =>
  (error as { message?: string }).message?.includes('unique_table_number_per_branch')
    ? 'floor.tables.numberTaken'
    : undefined

/** What a manager does with the tables of a room. */
export function useTableChanges(branchId: string) {
  // The organisation, branch and room are written after the spread, so they win over fields of the
  // same name in `formData`.
  const creation = useFloorChange(
    KEYS,
    (
      { floorPlanId, formData }: { floorPlanId: string; formData: TableEntry & Omit<TablePosition, 'id'> },
      organization_id,
    ) =>
      fetchData(
        rows()
          .insert({ ...formData, organization_id, branch_id: branchId, floor_plan_id: floorPlanId })
          .select()
          .single(),
      ),
    { done: 'floor.tables.added', refused },
  )
  const update = useFloorChange(
    KEYS,
    ({ id, formData }: { id: string; formData: Partial<TableEntry> }, organizationId) =>
      fetchData(
        rows()
          .update({ ...formData, updated_at: now() })
          .eq('id', id)
          .eq('organization_id', organizationId)
          .select()
          .single(),
      ),
    { done: 'floor.tables.updated', refused },
  )
  const deletion = useFloorChange(
    KEYS,
    (id: string, organizationId) => fetchData(rows().delete().eq('id', id).eq('organization_id', organizationId)),
    { done: 'floor.tables.deleted' },
  )
  // The whole list goes out in one call, not one request per table.
  const placing = useFloorChange(
    KEYS,
    (p_tables: TablePosition[], p_organization_id) =>
      fetchData(backendClient.call('reorder_pos_tables', { p_tables, p_organization_id })),
    { done: 'floor.tables.placed', failed: 'floor.failed.placing' },
  )
  return {
    createTable: creation.mutateAsync,
    updateTable: update.mutateAsync,
    deleteTable: deletion.mutateAsync,
    bulkUpdatePositions: placing.mutateAsync,
  }
}

/** What a waiter does with a table and its order. */
export function useTableService() {
  // Has no `done` text: success stays silent, and only a failure is announced.
  const status = useFloorChange(
    KEYS,
    ({ id, status }: { id: string; status: TableStatus }, organizationId) =>
      fetchData(rows().update({ status, updated_at: now() }).eq('id', id).eq('organization_id', organizationId)),
    { failed: 'floor.failed.status' },
  )
  const cancellation = useFloorChange(
    ORDER_KEYS,
    ({ id, orderId }: { id: string; orderId: string | null }) =>
      fetchData(backendClient.call('cancel_table_order', { p_table_id: id, p_order_id: orderId })),
    { done: 'floor.order.cancelled', failed: 'floor.failed.cancelling' },
  )
  // The filters are the guard: only an open order that is not voided and has no kitchen status yet
  // becomes 'pending'. Without the last one, a late second tap could set an order that is already
  // 'ready' back to 'pending'.
  const acceptance = useFloorChange(
    ORDER_KEYS,
    (orderId: string) =>
      fetchData(
        backendClient
          .from('pos_orders')
          .update({ kitchen_status: 'pending' })
          .eq('id', orderId)
          .eq('status', 'open')
          .eq('is_voided', false)
          .is('kitchen_status', null),
      ),
    { failed: 'floor.failed.accepting' },
  )
  // Left-out sections are sent as null, while an empty list stays an empty list.
  const delivery = useFloorChange(
    ORDER_KEYS,
    ({ orderId, deliveredSections }: { orderId: string; deliveredSections?: number[] | null }) =>
      fetchData(backendClient.call('serve_pos_order', { p_order_id: orderId, p_sections: deliveredSections ?? null })),
    {
      // The first match decides: a partial serving that is also paid still says that a round was
      // served.
      done: ({ is_partial, is_paid, has_other_bill }) => {
        if (is_partial) return 'floor.order.roundServed'
        if (has_other_bill) return 'floor.order.servedBefore'
        return is_paid ? 'floor.order.servedAndPaid' : 'floor.order.served'
      },
    },
  )
  return {
    updateTableStatus: status.mutateAsync,
    acceptOrder: acceptance.mutateAsync,
    clearTableOrder: cancellation.mutateAsync,
    markOrderDelivered: delivery.mutateAsync,
  }
}
