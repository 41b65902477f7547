/*
 * Keeps a branch's open guest orders in state and raises one alert with a sound when a pending one
 * turns up that was not seen before. A silent first read fills the list; later changes come row by
 * row through a channel of its own, or, with the branch channel on, as a signal to read everything
 * again. Both ways share the set of seen ids. Pending and unpaid orders are cut from the same
 * state, so an accepted order passes from one to the other.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { isBranchChannelEnabled, useBranchChannel } from '@/pos/floor'
import { playQrAlert } from './alertSound'

const columns = [
  'id',
  'order_number',
  'customer_name',
  'table_id',
  'total_amount',
  'deposit_total',
  'payment_method',
  'updated_at',
  'status',
  'kitchen_status',
  'is_voided',
  'created_at',
] as const

/** Ordered by guests from their table's code; open until it is paid. */
export type QrPendingOrder = Pick<Row<'pos_orders'>, (typeof columns)[number]>

const isOpen = ({ status, is_voided }: QrPendingOrder) => status === 'open' && !is_voided

/** Not in the kitchen yet: it waits for the staff. */
const isPending = (order: QrPendingOrder) => isOpen(order) && order.kitchen_status === null

const byAge = (one: QrPendingOrder, other: QrPendingOrder) => one.created_at.localeCompare(other.created_at)

/** The branch's guest orders that wait for staff, the newest one that nobody has seen yet, and those still to be paid. */
export function useQrOrderAlerts(branchId: string, enabled = true) {
  const [orders, setOrders] = useState<readonly QrPendingOrder[]>([])
  const [newOrderAlert, setNewOrderAlert] = useState<QrPendingOrder | null>(null)
  const [isBroadcast] = useState(isBranchChannelEnabled)
  // A ref, so that marking an order as seen neither renders nor subscribes again.
  const seen = useRef<ReadonlySet<string>>(new Set())

  const read = useCallback(
    async (alerts: boolean) => {
      if (!branchId) return
      const { data } = await backendClient
        .from('pos_orders')
        .select(columns)
        .eq('branch_id', branchId)
        .eq('source', 'qr_menu')
        .eq('status', 'open')
        .eq('is_voided', false)
        .order('created_at')
      if (!data) return
      const pending = data.filter(isPending)
      // Rows come oldest first, so the last is the newest. If A is seen and B and C are new, only
      // C is announced, and B just joins the list.
      const newest = pending.filter(({ id }) => !seen.current.has(id)).at(-1)
      if (alerts && newest) {
        setNewOrderAlert(newest)
        playQrAlert()
      }
      // Replaced even on a silent read, so orders found at the start raise no alert later. It must
      // follow the search for the newest, or nothing would be new.
      seen.current = new Set(pending.map(({ id }) => id))
      setOrders(data)
      // somebody else may have answered it
      setNewOrderAlert((alert) => alert && (pending.find(({ id }) => id === alert.id) ?? null))
    },
    [branchId],
  )

  useEffect(() => {
    if (!branchId || !enabled) return
    void read(false)
    if (isBroadcast) return
    // one that waited for its payment comes to the staff with a change
    const take = (order: QrPendingOrder & { source: string | null }) => {
      // The channel filters by branch alone, so the till's own sales arrive here too.
      if (order.source !== 'qr_menu') return
      const now = isOpen(order) ? [order] : []
      setOrders((known) => [...known.filter(({ id }) => id !== order.id), ...now].sort(byAge))
      // Such an order is not marked as seen, so it still sounds if a later change makes it
      // pending.
      if (!isPending(order)) return setNewOrderAlert((alert) => (alert?.id === order.id ? null : alert))
      if (seen.current.has(order.id)) return setNewOrderAlert((alert) => (alert?.id === order.id ? order : alert))
      seen.current = new Set([...seen.current, order.id])
      setNewOrderAlert(order)
      playQrAlert()
    }
    const filter = { branch_id: branchId }
    const channel = backendClient
      .channel(`qr-orders-${branchId}`)
      .onRows({ event: 'INSERT', table: 'pos_orders', filter }, (change) =>
        change.new ? take(change.new) : void read(true),
      )
      .onRows({ event: 'UPDATE', table: 'pos_orders', filter }, (change) => change.new && take(change.new))
      .subscribe()
    return () => channel.close()
  }, [branchId, enabled, isBroadcast, read])
  useBranchChannel(branchId, () => void read(true), enabled && isBroadcast)

  return {
    pendingOrders: orders.filter(isPending),
    unpaidOrders: orders.filter((order) => !isPending(order)),
    newOrderAlert,
    dismissAlert: useCallback(() => setNewOrderAlert(null), []),
    refetch: useCallback(() => read(false), [read]),
  }
}
