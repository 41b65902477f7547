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
  'payment_method',
  'status',
  'kitchen_status',
  'created_at',
] as const

/** Ordered by guests from their table's code, and not in the kitchen yet. */
export type QrPendingOrder = Pick<Row<'pos_orders'>, (typeof columns)[number]>

const isPending = ({ status, kitchen_status }: QrPendingOrder) => status === 'open' && kitchen_status === null

/** The branch's guest orders that wait for staff, and the newest one that nobody has seen yet. */
export function useQrOrderAlerts(branchId: string, enabled = true) {
  const [pendingOrders, setPendingOrders] = useState<readonly QrPendingOrder[]>([])
  const [newOrderAlert, setNewOrderAlert] = useState<QrPendingOrder | null>(null)
  const [isBroadcast] = useState(isBranchChannelEnabled)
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
        .is('kitchen_status', null)
        .order('created_at')
      if (!data) return
      const newest = data.filter(({ id }) => !seen.current.has(id)).at(-1)
      if (alerts && newest) {
        setNewOrderAlert(newest)
        playQrAlert()
      }
      seen.current = new Set(data.map(({ id }) => id))
      setPendingOrders(data)
      // somebody else may have answered it
      setNewOrderAlert((alert) => alert && (data.find(({ id }) => id === alert.id) ?? null))
    },
    [branchId],
  )

  useEffect(() => {
    if (!branchId || !enabled) return
    void read(false)
    if (isBroadcast) return
    type Change = QrPendingOrder & { source: string | null }
    const onInsert = (order: Change) => {
      if (order.source !== 'qr_menu' || !isPending(order) || seen.current.has(order.id)) return
      seen.current = new Set([...seen.current, order.id])
      setPendingOrders((orders) => [...orders, order])
      setNewOrderAlert(order)
      playQrAlert()
    }
    const onUpdate = (order: Change) => {
      // one that waited for its payment comes to the staff only now
      if (!seen.current.has(order.id)) return onInsert(order)
      const now = isPending(order) ? [order] : []
      setPendingOrders((orders) => orders.flatMap((known) => (known.id === order.id ? now : known)))
      setNewOrderAlert((alert) => (alert?.id === order.id ? (now[0] ?? null) : alert))
    }
    const filter = { branch_id: branchId }
    const channel = backendClient
      .channel(`qr-orders-${branchId}`)
      .onRows({ event: 'INSERT', table: 'pos_orders', filter }, (change) =>
        change.new ? onInsert(change.new) : void read(true),
      )
      .onRows({ event: 'UPDATE', table: 'pos_orders', filter }, (change) => change.new && onUpdate(change.new))
      .subscribe()
    return () => channel.close()
  }, [branchId, enabled, isBroadcast, read])
  useBranchChannel(branchId, () => void read(true), enabled && isBroadcast)

  return {
    pendingOrders,
    newOrderAlert,
    dismissAlert: useCallback(() => setNewOrderAlert(null), []),
    refetch: useCallback(() => read(false), [read]),
  }
}
