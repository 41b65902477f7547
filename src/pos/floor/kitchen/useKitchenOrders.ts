/*
 * Keeps a branch's kitchen orders in the query cache and lays presses that are not stored yet over
 * them. A press goes into the overlay first, then to the backend; its answer is written into the
 * cache by settle and keep, and after that the overlay entry is dropped. Orders or dishes that
 * newly appear in the data sound a tone, and finished work is announced with an undo that unticks
 * the dishes again. A read refused with code 42501 reloads the page, at most once per pause.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useMemo, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { askingAgain, askSoon } from '../branchChannel/askingAgain'
import { useOrderChanges } from '../branchChannel/useOrderChanges'
import {
  isMade,
  type KitchenOrder,
  type KitchenOrderItem,
  type KitchenStatus,
  type Pressed,
  withPressed,
  withTicks,
} from './kitchenOrders'

/**
 * Kept in sessionStorage because it has to outlive the reload it is there to limit.
 */
const RELOADED_KEY = 'kitchen_reloaded_at'
const RELOAD_PAUSE_MS = 10 * 60_000
const UNDO_MS = 6000
const noOrders: KitchenOrder[] = []
/**
 * Shared start value of the ref and the state; press copies the map and the set before changing
 * them, so this one stays empty.
 */
const nothing: Pressed = { items: new Map(), orders: new Set() }

/** A fresh page renews the session; when that did not help, the screen says that it may not look. */
function renewSession(): boolean {
  // A missing entry reads as 0, so the first refusal reloads. After a reload 3 minutes ago this
  // returns false, and readOrders throws the error instead.
  if (Date.now() - Number(sessionStorage.getItem(RELOADED_KEY)) < RELOAD_PAUSE_MS) return false
  sessionStorage.setItem(RELOADED_KEY, String(Date.now()))
  console.warn('[KitchenDisplay] Session expired (42501), reloading page...')
  window.location.reload()
  return true
}

async function readOrders(branchId: string): Promise<KitchenOrder[]> {
  const { data, error } = await askSoon((signal) =>
    backendClient.call('get_kitchen_orders', { p_branch_id: branchId }).signal(signal),
  )
  if (!error) return data ?? []
  // The empty list just bridges the moment until the reload takes the page away.
  if (error.code === '42501' && renewSession()) return []
  console.error('[KitchenDisplay] get_kitchen_orders error:', JSON.stringify(error))
  throw error
}

/**
 * Gives up after 10 seconds, since toggleItem ignores further presses on a dish while its call is
 * under way.
 */
const toggle = (item: string, isPrepared: boolean, organizationId: string) =>
  fetchData(
    backendClient
      .call('toggle_kitchen_item_prepared', {
        p_item_id: item,
        p_is_prepared: isPrepared,
        p_organization_id: organizationId,
      })
      .signal(AbortSignal.timeout(10_000)),
  )

/** Calls back for orders and dishes that were not there at the last look; the first look at a branch finds nothing new. */
function useNewOrders(branchId: string, orders: readonly KitchenOrder[] | undefined, onNew: () => void): void {
  // The branch is stored with the ids so that a switch to another branch does not make its whole
  // list look new.
  const known = useRef<{ branchId: string; ids: Set<string> } | null>(null)
  const tell = useRef(onNew)
  // Refreshes the callback after each render, which keeps it out of the dependencies below;
  // otherwise a new function would run the comparison again without new data.
  useEffect(() => void (tell.current = onNew))
  useEffect(() => {
    if (!orders) return
    // what was called off is news, too
    const ids = new Set(
      orders.flatMap(({ id, items, is_called_off }) => [
        id,
        ...(is_called_off ? [`${id} off`] : []),
        ...items.map((item) => item.id),
      ]),
    )
    // The new ids are stored before comparing, so one arrival calls back once. An order that is
    // called off later adds the id "<id> off" and so counts as new, although the order itself was
    // known.
    const before = known.current
    known.current = { branchId, ids }
    if (before?.branchId === branchId && [...ids].some((id) => !before.ids.has(id))) tell.current()
  }, [branchId, orders])
}

/** The branch's tickets as they are, and as they will be once every press is stored. */
export function useKitchenOrders(
  organizationId: string | undefined,
  branchId: string,
  play: (tone: 'new' | 'ready') => void,
) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const queryKey = useMemo(() => ['kitchen-orders', branchId], [branchId])
  const query = useQuery({
    queryKey,
    queryFn: () => readOrders(branchId),
    enabled: Boolean(organizationId && branchId),
    ...askingAgain,
  })
  const { data, refetch } = query
  const readSoon = useOrderChanges('kitchen-orders', branchId || null, () => void refetch())
  useNewOrders(branchId, data, () => play('new'))

  // Presses are held twice: the ref is up to date at once, so a second tap before the next render
  // is already recognised, while the state makes the screen draw.
  const pressed = useRef(nothing)
  const [shown, show] = useState(nothing)
  const press = (change: (items: Map<string, boolean>, orders: Set<string>) => void) => {
    const items = new Map(pressed.current.items)
    const orders = new Set(pressed.current.orders)
    change(items, orders)
    pressed.current = { items, orders }
    show(pressed.current)
  }

  /** What was stored becomes part of the list, whatever an older answer says that is still on its way. */
  async function keep(change: (orders: KitchenOrder[]) => KitchenOrder[]): Promise<void> {
    // A read that began before the press was stored could otherwise land afterwards and bring the
    // old state back. The cache is changed next, and a new read is asked for last.
    await queryClient.cancelQueries({ queryKey })
    queryClient.setQueryData<KitchenOrder[]>(queryKey, (orders) => orders && change(orders))
    readSoon()
  }
  const without = (id: string) => (orders: KitchenOrder[]) => orders.filter((order) => order.id !== id)

  async function takeBack(items: readonly KitchenOrderItem[]): Promise<void> {
    try {
      // One dish after another; the first failure skips the rest, and the refetch below then shows
      // how far it got.
      for (const { id } of items) await toggle(id, false, organizationId!)
    } catch {
      notify.error(t('kitchen.notTakenBack'))
    }
    await refetch()
  }
  // Without dishes to untick there is no undo, as when a ticket was already wholly prepared.
  const tellReady = (text: string, items: readonly KitchenOrderItem[]) => {
    play('ready')
    const action = { label: t('kitchen.undo'), onClick: () => void takeBack(items) }
    notify.success(text, { id: 'kitchen-ready', ...(items.length > 0 && { action, duration: UNDO_MS }) })
  }

  /** The answer to a press, which left the order with this state. */
  async function settle(order: KitchenOrder, state: KitchenStatus | null, ticked: ReadonlyMap<string, boolean>) {
    const isGone = state === 'ready' || state === 'delivered'
    await keep((orders) =>
      isGone
        ? without(order.id)(orders)
        : orders.map((one) => (one.id === order.id ? { ...one, items: withTicks(one.items, ticked) } : one)),
    )
    return isGone
  }

  async function toggleItem(order: KitchenOrder, item: KitchenOrderItem): Promise<void> {
    // A dish whose last press is still being stored takes no second one, so two opposite calls for
    // it cannot overtake each other.
    if (!organizationId || pressed.current.items.has(item.id)) return
    const isPrepared = !item.is_prepared
    const ticked = new Map([[item.id, isPrepared]])
    press((items) => items.set(item.id, isPrepared))
    try {
      const { kitchen_status } = await toggle(item.id, isPrepared, organizationId)
      const isGone = await settle(order, kitchen_status, ticked)
      // The order goes on, but the dishes on this ticket are made. With a station chosen,
      // order.items holds that station's dishes, so this tells of the station and not of the
      // order.
      if (isGone) tellReady(t('kitchen.wholeOrderReady'), [item])
      else if (isMade(withTicks(order.items, ticked))) tellReady(t('kitchen.stationReady'), [item])
    } catch {
      notify.error(t('kitchen.itemFailed'), { description: item.product_name })
    }
    // Runs after success and failure alike. After success the cache already holds the new tick, so
    // nothing jumps; after a failure the dish falls back to its stored state.
    press((items) => items.delete(item.id))
  }

  /** Ticks what the ticket shows: of an order that several stations make, the dishes of the chosen one. */
  async function markReady(order: KitchenOrder): Promise<void> {
    if (!organizationId || pressed.current.orders.has(order.id)) return
    const open = order.items.filter(({ is_prepared }) => !is_prepared)
    const ticked = new Map(open.map(({ id }) => [id, true]))
    // The ticket may show one station's dishes, so the full order is looked up in the data. If
    // grill has one open dish and another station has one too, ticking grill's leaves the order
    // open and just that dish is marked.
    const whole = data?.find(({ id }) => id === order.id)?.items ?? []
    const takesOrder = order.is_called_off || isMade(withTicks(whole, ticked))
    press((items, orders) => {
      if (takesOrder) orders.add(order.id)
      else for (const id of ticked.keys()) items.set(id, true)
    })
    try {
      // Sends the ids of the dishes on the ticket, prepared ones included; the undo later gets
      // just those that were open before.
      const { kitchen_status } = await fetchData(
        backendClient
          .call('mark_kitchen_order_ready', {
            p_order_id: order.id,
            p_organization_id: organizationId,
            p_item_ids: order.items.map(({ id }) => id),
          })
          .signal(AbortSignal.timeout(10_000)),
      )
      const isGone = await settle(order, kitchen_status, ticked)
      // A called-off order is put away without tone or notice, as nothing was finished.
      if (!order.is_called_off) tellReady(t(isGone ? 'kitchen.orderReady' : 'kitchen.stationReady'), open)
    } catch (error) {
      console.error('Mark all ready error:', error)
      notify.error(t('kitchen.orderFailed'), { description: `#${order.order_number}` })
    }
    // Clears both kinds of entry, whichever of them the press had set; deleting an absent one does
    // nothing.
    press((items, orders) => {
      orders.delete(order.id)
      for (const id of ticked.keys()) items.delete(id)
    })
  }

  const orders = useMemo(() => withPressed(data ?? noOrders, shown), [data, shown])
  return { orders, query, inFlight: shown.items, toggleItem, markReady }
}
