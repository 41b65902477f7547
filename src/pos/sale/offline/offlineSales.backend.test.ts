/*
 * Plays cashiers at a till against the backend of a restaurant fixture and compares the rows found
 * there by SQL with what was sold. Requests go through network, which loses, garbles or delays
 * them as badLuck, cut and pageEnds say, while page.patience sets how long the till waits; the
 * later tests set their own luck and patience. What does not arrive waits in a fake IndexedDB
 * until syncToBackend sends it. Restaurant and queue are shared, and the first test counts all
 * orders of the backend, so it has to run before the others.
 */
import 'fake-indexeddb/auto'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { openRestaurant, type Restaurant } from '../backend/restaurant.fixture'
import { addCartLine, clearCart, replaceCart } from '../cart/lines'
import { openSale } from '../cart/openSale'
import { sale } from '../cart/state'
import { confirmSale } from '../checkout/confirmSale'
import type { Till } from '../checkout/context'
import { readOpenOrder } from '../effects/openOrderLines'
import { type Kitchen, sendToKitchen } from '../kitchen/sendToKitchen'
import { resetScreen, screen, type Station } from '../screen/state'
import { keepOpenBills, readKeptBill } from './openBills'
import { saveOrder } from './queue'
import type { NewPendingOrder } from './records'
import { syncToBackend } from './sendOrders'
import { syncPendingReceiptUpdates } from './sendReceipts'
import { queueStatus } from './status'

const page = vi.hoisted(() => ({
  client: {} as { from: unknown; call: unknown },
  /** how long the till waits for an order, in milliseconds */
  patience: 15,
  told: [] as string[],
}))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    // Looks the client up at each call: openTill puts a new one into page.client for every test,
    // long after the modules have taken hold of this object.
    from: (...asked: unknown[]) => (page.client.from as (...told: unknown[]) => unknown)(...asked),
    call: (...asked: unknown[]) => (page.client.call as (...told: unknown[]) => unknown)(...asked),
  },
}))
vi.mock('../startData/orderTimeout', () => ({ getOrderTimeoutMs: () => page.patience }))
vi.mock('@/core/ui', async () => {
  const note = (text: string) => void page.told.push(text)
  return {
    ...(await import('@/core/ui/fields/decimal')),
    notify: { success: note, info: note, warning: note, error: note },
  }
})
vi.mock('@/core/monitoring', () => ({ reportMonitoringMessage: () => {} }))
vi.mock('@/core/native', () => ({ isNativeShell: () => false, reachesDevices: () => true }))
vi.mock('@/pos/fiscal', async () => ({
  ...(await import('@/pos/fiscal/vatLetters')),
  ...(await import('@/pos/fiscal/payment')),
  ...(await import('@/pos/fiscal/positions')),
  ...(await import('@/pos/fiscal/receipt')),
  ...(await import('@/pos/fiscal/reprint/takenReceipt')),
  logPrint: () => {},
  LOG_PRINTER_DIAGNOSTICS: false,
}))
vi.mock('@/pos/terminals', () => ({}))
vi.mock('../effects/usePrinterLink', () => ({}))
vi.mock('../effects/useCustomerDisplay', () => ({ tellGuests: () => {} }))

/**
 * Outlives openPage, so what one page writes to sessionStorage is there for the next, as after a
 * reload.
 */
const kept = new Map<string, string>()
vi.stubGlobal('window', new EventTarget())
vi.stubGlobal('navigator', { onLine: true })
vi.stubGlobal('sessionStorage', {
  getItem: (key: string) => kept.get(key) ?? null,
  setItem: (key: string, value: string) => kept.set(key, value),
  removeItem: (key: string) => kept.delete(key),
})
/**
 * Taken before the spy replaces it. From then on every time limit lasts page.patience, whatever
 * was asked for: the minute of attemptLimit is over after 15 ms.
 */
const limit = AbortSignal.timeout.bind(AbortSignal)
vi.spyOn(AbortSignal, 'timeout').mockImplementation(() => limit(page.patience))
for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue()

let restaurant: Restaurant
beforeAll(async () => void (restaurant = await openRestaurant()))
afterAll(() => restaurant?.close())

/** Sales at the head of the queue whose lines are lost: they hold up nobody. */
const BROKEN = 2

/** The same luck in every run. */
let state = 20_270_101
/**
 * The state has to stay between 1 and 2147483646, as zero would repeat itself for good; the
 * products stay far below 2^53 and are exact. The first state is 1352985986, a roll of about 0.63,
 * of which upTo(3) makes 1 + floor(1.89) = 2.
 */
const roll = () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647
const upTo = (most: number) => 1 + Math.floor(roll() * most)

const lost = () => Promise.reject(new TypeError('Failed to fetch'))
/** Nobody ever says how it ended; who waits gives up at some time. */
const silence = (given?: AbortSignal | null) =>
  new Promise<never>((_, fail) => {
    const giveUp = () => fail(given!.reason as Error)
    // A signal that has already aborted fires no further event, so it is asked first. Without a
    // signal the promise stays pending for good.
    if (given?.aborted) giveUp()
    else given?.addEventListener('abort', giveUp)
  })
type Fault = (arrive: () => Promise<Response>, given?: AbortSignal | null) => Promise<Response>

/**
 * Three of the six let the request arrive: the second, the third and the 504. The till cannot tell
 * a cut before the request from one after it, so a repeated sale has to be recognised by the
 * backend.
 */
const faults: Fault[] = [
  // the line is cut before the request, during it and after it
  lost,
  (arrive) => (void arrive(), lost()),
  (arrive) => arrive().then(lost),
  // a server in front of the backend, a lapsed session
  () => Promise.resolve(new Response('Bad gateway', { status: 502 })),
  (arrive) => arrive().then(() => new Response('Gateway timeout', { status: 504 })),
  () => Promise.resolve(Response.json({ message: 'Sign in again' }, { status: 401 })),
]
/**
 * The first keeps the request from the backend, the second keeps only the answer from the till.
 * Both end through the caller's signal alone.
 */
const silences: Fault[] = [(_, given) => silence(given), (arrive, given) => arrive().then(() => silence(given))]

let badLuck = 0.35
/** What happens to every request while it lasts. */
let cut: Fault | null = null
/** The page is gone before it hears the answer to its next order. */
let pageEnds: (() => void) | null = null

/**
 * Wraps the real fetch. A cut decides first and for every request, then the end of a page for
 * orders, and only then luck; a test that sets cut therefore gets the same fault each time,
 * whatever badLuck is.
 */
const network =
  (reach: typeof fetch): typeof fetch =>
  async (at, init) => {
    const arrive = async () => reach(at, init)
    if (cut) return cut(arrive, init?.signal)
    const isOrder = /create_pos_order|save_pos_order/.test(at as string)
    if (pageEnds && isOrder) {
      // Half of the orders sent by a dying page still arrive. The silence has no signal, so the
      // code that waits for the answer does not go on once the page has been replaced.
      if (roll() < 0.5) await arrive()
      pageEnds()
      return silence()
    }
    // Silence is dealt out to orders only, and only while patience is short, as each one costs the
    // whole wait. With 15 ms an order has eight possible faults, and upTo(8) - 1 picks an index
    // from 0 to 7.
    const possible = isOrder && page.patience < 1000 ? [...faults, ...silences] : faults
    return roll() < badLuck ? possible[upTo(possible.length) - 1]!(arrive, init?.signal) : arrive()
  }

/** A till of the restaurant whose printer knows a sale again. */
async function openTill() {
  const { house, place, cashier, connect, add } = restaurant
  page.client = await connect(cashier, network)
  const [station] = await add('pos_terminals', [{ ...place, name: 'Kasa' }])
  /** the receipts that came out, by their sales */
  const printed = new Map<string, number>()
  /** tables that are shown as taken before the backend knows */
  const seated = new Set<string>()
  /** bills of tables that are shown as paid before the backend knows */
  const paidHere = new Set<string>()
  const till = {
    organizationId: house.organization,
    branchId: house.branch,
    userId: cashier.uid,
    startData: { payment_methods: [] },
    network: { isOnline: true, isBackendReachable: true, markUnreachable: () => {} },
    printer: {
      isConnected: true,
      openDrawer: () => Promise.resolve(),
      // Numbers start at 1, so a known sale is truthy. Its second print is refused with the number
      // of the first, which lets the till learn a receipt number that it had lost.
      async printReceipt(_receipt: unknown, _tries: number, sale: string) {
        const known = printed.get(sale)
        if (known) return { success: false, error: `nr ${known}` }
        printed.set(sale, printed.size + 1)
        return { success: true, receiptNumber: printed.size }
      },
      printNonFiscal: () => Promise.resolve(true),
    },
    t: (key: string) => key,
    showTables: () => {},
    seatGuests: (table: string) => void seated.add(table),
    payKnownBill: (order: string) => void paidHere.add(order),
  } as unknown as Till & Kitchen

  let leave = () => {}
  /** What a page does when it opens: the sale goes on from what the last one left. */
  async function openPage(tableId: string | null, orderId: string | null): Promise<void> {
    // The modules live on from page to page, unlike in a browser. The old sale is left before the
    // screen is reset, and isSyncing is cleared because a page that ended in the middle of a round
    // may have left it set.
    leave()
    resetScreen()
    screen.set({ selectedStation: { id: station, printer_ip: '10.0.0.9' } as Station })
    queueStatus.set({ isSyncing: false })
    const page = openSale({ branchId: house.branch, userId: cashier.uid!, tableId, orderId })
    leave = page.leave
    await page.opened
  }
  return { till, printed, seated, paidHere, openPage }
}

it('each sale through lost answers, reloads, two windows and rounds that cross their payment is one order', async () => {
  const { line, addon, ask, stock, tables } = restaurant
  const { till, printed, openPage } = await openTill()

  /** Whatever is pressed may be the last thing that this page does. */
  async function press(action: () => Promise<unknown>): Promise<void> {
    screen.set({ missingReceipt: null })
    page.told = []
    if (roll() > 0.15) {
      await action()
      return
    }
    // Read before the action, which may change both: the page that reopens gets the table and
    // order that the old one was opened with or had reached.
    const { tableId, existingOrderId } = sale.get()
    const isGone = new Promise<void>((gone) => (pageEnds = gone))
    // An hour, so that no time limit wakes the abandoned action while the next page is at work on
    // the same sale.
    page.patience = 3600_000
    // An action that sends no order ends by itself, and the page is reopened all the same.
    // pageEnds is cleared afterwards, or it would strike a later order.
    await Promise.race([action(), isGone])
    pageEnds = null
    page.patience = 15
    await openPage(tableId, existingOrderId)
  }
  const pay = async () => {
    sale.set({ paymentMethodCode: 'cash' })
    await press(() => confirmSale(() => till))
  }
  const cook = () => press(() => sendToKitchen(() => till))
  /** Two windows find the same sales waiting. */
  const replay = () => {
    // Not awaited before isSyncing is cleared, so that the second run starts beside the first on
    // the same queue.
    const first = syncToBackend()
    queueStatus.set({ isSyncing: false })
    return Promise.all([first, syncToBackend()])
  }

  // These have no lines and stay in the queue, which is why the loops below wait for pendingCount
  // to fall to BROKEN and not to zero.
  const lineless = { total_amount: 5, idempotency_key: 'broken' } as NewPendingOrder
  for (let number = 0; number < BROKEN; number++) await saveOrder(lineless, [])

  const expected = { orders: 0, all_orders: 0, lines: 0, amount: 0, collected: 0, dough: 0, deviations: 0 }
  // a busy machine gets through fewer of them
  const end = Date.now() + 6000
  for (let number = 0; number < 500 && Date.now() < end; number++) {
    // Every fifth sale is at a table, the others at the counter: sales 0, 5 and 10 go to tables 0,
    // 2 and 1.
    const table = number % 5 === 0 ? tables[number % 3]! : null
    await openPage(table, null)
    const pizzas = upTo(3)
    const cart = [line('pizza', { quantity: pizzas, addons: [addon(upTo(2))] })]
    if (roll() < 0.5) cart.push(line('water'))
    replaceCart(cart)
    expected.orders += 1
    expected.lines += cart.length
    expected.amount += cart.reduce((sum, { total_price }) => sum + total_price, 0)
    expected.dough += pizzas

    // A press that fails may leave the lines in the cart, and the next pass presses for the same
    // sale again. It has been counted once in expected, so a sale stored twice, or cleared without
    // being kept, shows in the totals.
    while (sale.get().cart.length > 0) {
      await (table && roll() < 0.6 ? cook() : pay())
      if (page.told.some((text) => /Wyczyść koszyk/.test(text))) clearCart()
    }
    // Nine of ten counter sales go on without sending the queue, so that several wait together
    // when a round begins.
    if (!table && roll() < 0.9) continue
    while (queueStatus.get().pendingCount > BROKEN) await replay()
    if (!table) continue
    // Asked once the queue is sent, since a round may have been waiting in it. A table that paid
    // at once has no open order, and nothing is left to do.
    const [open] = await ask<{ id: string }>(`select id from pos_orders where table_id = $1 and status = 'open'`, [
      table,
    ])
    if (!open) continue
    await openPage(table, open.id)
    while (sale.get().existingOrderId) {
      // Only an empty cart is filled from the backend. A failed read gives null, and the payment
      // is pressed with what the page has.
      const stored = sale.get().cart.length > 0 ? null : await readOpenOrder(open.id).catch(() => null)
      if (stored) replaceCart(stored.lines)
      // Payments here cover the whole bill, so a paid line means that an earlier one arrived
      // although its answer was lost. Pressing again would take the money twice.
      if (stored?.lines.some(({ isPaid }) => isPaid)) break
      await pay()
    }
    while (queueStatus.get().pendingCount > BROKEN) await replay()
  }

  // With the faults over, the sales that were left waiting can all arrive. The receipt updates go
  // last, when the orders they belong to are stored.
  badLuck = 0
  while (queueStatus.get().pendingCount > BROKEN) await replay()
  await syncPendingReceiptUpdates()
  expect(queueStatus.get()).toMatchObject({ permanentlyFailedCount: 0, pendingReceiptUpdatesCount: 0 })
  const [found] = await ask(
    `select (select count(*) from pos_orders where status = 'completed') as orders,
      (select count(*) from pos_orders) as all_orders,
      (select count(*) from pos_order_items) as lines,
      (select sum(total_amount) from pos_orders) as amount,
      (select sum(amount) from pos_order_payments) as collected,
      (select 10000 - current_quantity from inventory_products where id = $1) as dough,
      (select count(*) from pos_orders where deviations is not null) as deviations`,
    [stock.dough],
  )
  // The count of completed orders has to equal the count of all: an order that was doubled or left
  // open would make them differ.
  expected.all_orders = expected.orders
  // Sums of fractions are compared within 0.000005. Collected is held against the amount sold, so
  // each sale has been paid exactly once.
  expect(found).toEqual({
    ...expected,
    amount: expect.closeTo(expected.amount, 5) as number,
    collected: expect.closeTo(expected.amount, 5) as number,
  })
  const receipts = await ask<{ sale_key: string; receipt_number: string | null }>('select * from pos_order_receipts')
  const keys = receipts.map(({ sale_key }) => sale_key)
  // Every sale that was printed has its receipt row. A row may lack its number, but a number that
  // is there has to be the one the printer gave.
  expect([...printed.keys()].filter((key) => !keys.includes(key))).toEqual([])
  const numbered = receipts.filter(({ receipt_number }) => receipt_number)
  expect(numbered.filter(({ sale_key, receipt_number }) => printed.get(sale_key) !== Number(receipt_number))).toEqual(
    [],
  )
  // Keys occur once, and at least one row has a number; otherwise the comparison above would pass
  // with nothing to compare.
  expect([new Set(keys).size, numbered.length > 0]).toEqual([receipts.length, true])
})

it('a table that is served and pays without a network has one order with all its rounds, paid', async () => {
  const { line, ask, house, tables } = restaurant
  const { till, seated, paidHere, openPage } = await openTill()
  // The first table has an order before the network goes, the second gets its first round without
  // one, and the third is paid both here and, later, from another page.
  const [begun, fresh, elsewhere] = tables
  const cook = async (...cart: Parameters<typeof line>[0][]) => {
    replaceCart([...sale.get().cart, ...cart.map((dish) => line(dish))])
    await sendToKitchen(() => till)
  }
  const orderOf = async (table: string) =>
    (
      await ask<{ id: string }>('select id from pos_orders where table_id = $1 order by created_at desc limit 1', [
        table,
      ])
    )[0]!
  const showBill = async (tableId: string, orderId: string | null) => {
    await openPage(tableId, orderId)
    // readKeptBill gives null for an order that was not kept, so keepOpenBills has to run before
    // the network is cut. The lines go into the cart because pay and cook work on what it holds.
    const { lines, collected } = (await readKeptBill({ branchId: house.branch, tableId, orderId }))!
    replaceCart(lines)
    sale.set({ collected })
    return lines.map(({ product_name, isPaid }) => `${product_name}${isPaid ? ' paid' : ''}`)
  }
  const pay = async (selected?: number) => {
    // Picks the line at the given position for a split payment; without a position the selection
    // is empty, split mode is off and the whole bill is paid.
    const splitSelection = sale.get().cart.flatMap(({ lineId }, index) => (index === selected ? lineId : []))
    sale.set({ paymentMethodCode: 'cash', splitMode: selected !== undefined, splitSelection })
    await confirmSale(() => till)
  }

  badLuck = 0
  page.patience = 5000
  await openPage(begun, null)
  await cook('pizza')
  const { id: bill } = await orderOf(begun)
  await openPage(elsewhere, null)
  await cook('pizza')
  const { id: paidTwice } = await orderOf(elsewhere)
  await keepOpenBills(house.branch)

  // the first round arrives, and nobody hears of it
  cut = (arrive) => arrive().then(lost)
  await openPage(begun, bill)
  await cook('water')
  // From here nothing arrives. The water before it is different: it is stored and also waits here,
  // so sending it again must not add a third line to the bill.
  cut = lost
  await openPage(fresh, null)
  expect(seated.has(fresh!)).toBe(false)
  await cook('pizza', 'water')
  expect(seated.has(fresh!)).toBe(true)
  const names = [line('pizza').product_name, line('water').product_name]
  expect(await showBill(begun, bill)).toEqual(names)
  const { pendingCount } = queueStatus.get()
  // pressed once more, it sends nothing
  await cook()
  expect(queueStatus.get().pendingCount).toBe(pendingCount)
  await showBill(begun, bill)
  await pay()
  expect([...paidHere]).toEqual([bill])
  expect(await showBill(fresh, null)).toEqual(names)
  // Pays the pizza alone, which stays on the bill as paid. The payment of the water then completes
  // the sale, and readKeptBill drops paid lines of a table without an order id, so the bill is
  // empty.
  await pay(0)
  expect(await showBill(fresh, null)).toEqual([`${names[0]} paid`, names[1]])
  await pay()
  expect(await showBill(fresh, null)).toEqual([])
  await openPage(elsewhere, paidTwice)
  await cook('water')
  expect(await showBill(elsewhere, paidTwice)).toEqual(names)
  await pay()

  cut = null
  await openPage(elsewhere, paidTwice)
  // Read from the backend, the order has just the pizza, as the water still waits in the queue. It
  // is paid before syncToBackend runs, so the queued round and payment come upon an order that is
  // already closed.
  replaceCart((await readOpenOrder(paidTwice)).lines)
  await pay()
  await syncToBackend()
  const amount = line('pizza').total_price + line('water').total_price
  // Both tables end with one completed order of two paid lines and no open one, which also shows
  // that no round was stored twice.
  for (const table of [begun, fresh])
    expect(
      await ask(
        `select status, total_amount, deviations,
          (select count(*) from pos_order_items where order_id = sold.id and paid_at is not null) as paid,
          (select count(*) from pos_orders where table_id = $1 and status = 'open') as open
         from pos_orders sold where id = $2`,
        [table, (await orderOf(table)).id],
      ),
    ).toEqual([{ status: 'completed', total_amount: amount, deviations: null, paid: 2, open: 0 }])

  // another till took money for the first round meanwhile: whoever closes the shift hears of it
  const [twice] = await ask<{ deviations: unknown; order_number: number }>(
    `select deviations, (select order_number from pos_orders where id = $2) from pos_orders where id = $1`,
    [(await orderOf(elsewhere)).id, paidTwice],
  )
  // The newest order of the table is not the one paid first: the late round got an order of its
  // own, and its deviation names the earlier one by number.
  expect(twice!.deviations).toEqual([{ what: 'order', name: `#${twice!.order_number}` }])
})

it('keeps a dish that is tapped while a round is on its way to the kitchen', async () => {
  const { line, ask, tables } = restaurant
  const { till, openPage } = await openTill()
  badLuck = 0
  cut = null
  page.patience = 5000
  await openPage(tables[0]!, null)
  replaceCart([line('pizza')])
  const isSent = sendToKitchen(() => till)
  // Added before the answer is awaited, so it is not part of the round under way and has to be in
  // the cart when that round returns.
  addCartLine(line('water'))
  await isSent
  const names = [line('pizza').product_name, line('water').product_name]
  await vi.waitFor(() => expect(sale.get().cart.map(({ product_name }) => product_name)).toEqual(names))
  const { existingOrderId } = sale.get()
  await sendToKitchen(() => till)
  expect(sale.get().cart).toEqual([])
  const stored = await ask<{ product_name: string }>(
    'select product_name from pos_order_items where order_id = $1 order by created_at, id',
    [existingOrderId!],
  )
  expect(stored.map(({ product_name }) => product_name)).toEqual(names)
})

it('a round is in the kitchen for whoever comes back to its table, also when that was heard at another one', async () => {
  const { line, tables } = restaurant
  const { till, openPage } = await openTill()
  badLuck = 0
  cut = null
  page.patience = 5000
  await openPage(tables[1]!, null)
  replaceCart([line('pizza')])
  await sendToKitchen(() => till, true)
  const { existingOrderId: order } = sale.get()
  addCartLine(line('water'))
  let hear = () => {}
  const isHeard = new Promise<void>((heard) => (hear = heard))
  // The request is carried out at once, but its answer is held until hear is called. That lets the
  // till move to another table between the two.
  cut = async (arrive) => {
    const answer = await arrive()
    await isHeard
    return answer
  }
  const isSent = sendToKitchen(() => till, true)
  await openPage(tables[2]!, null)
  hear()
  await isSent
  cut = null
  // The late answer belongs to the table that was left, so it must put nothing into the cart of
  // this one.
  expect(sale.get().cart).toEqual([])

  await openPage(tables[1]!, order)
  // what is stored comes from the backend
  expect(sale.get().cart).toEqual([])
  addCartLine(line('beer'))
  await sendToKitchen(() => till, true)
  const names = (['pizza', 'water', 'beer'] as const).map((dish) => line(dish).product_name)
  const { lines } = await readOpenOrder(order!)
  expect(lines.map(({ product_name }) => product_name)).toEqual(names)
})

it('sends each round of a table once, also without a network, while its guests go on ordering', async () => {
  const { line, ask, add, place } = restaurant
  const { till, openPage } = await openTill()
  // A table of its own, so that orders of the earlier tests do not appear in what is counted here.
  const [plan] = await add('pos_floor_plans', [{ ...place, name: 'Taras' }])
  const [table] = await add('pos_tables', [{ ...place, floor_plan_id: plan, table_number: '9' }])
  const orders = () =>
    ask(
      `select status, array_agg(product_name order by item.created_at, item.id) as dishes
       from pos_orders sold join pos_order_items item on item.order_id = sold.id
       where table_id = $1 group by sold.id order by order_number`,
      [table!],
    )
  const bill = () =>
    sale
      .get()
      .cart.map(({ product_name, orderItemId, waitingItemId }) => [
        product_name,
        orderItemId ? 'in the kitchen' : waitingItemId ? 'waits' : 'new',
      ])
  const [pizza, water, beer] = (['pizza', 'water', 'beer'] as const).map((dish) => line(dish).product_name)
  const nextRound = async (tapped?: Parameters<typeof line>[0]) => {
    const isSent = sendToKitchen(() => till, true)
    if (tapped) addCartLine(line(tapped))
    await isSent
  }
  badLuck = 0
  cut = null
  page.patience = 5000
  await openPage(table!, null)
  replaceCart([line('pizza')])
  await nextRound('water')
  expect(bill()).toEqual([
    [pizza, 'in the kitchen'],
    [water, 'new'],
  ])

  // the round arrives, and nobody hears of it
  cut = (arrive) => arrive().then(lost)
  await nextRound('beer')
  cut = null
  expect(bill()).toEqual([
    [pizza, 'in the kitchen'],
    [water, 'waits'],
    [beer, 'new'],
  ])
  await syncToBackend()
  await nextRound()
  // The water went out with the queue and the beer with this round. The bill catches up a little
  // later than the answer, hence the wait.
  await vi.waitFor(() => expect(bill().map(([, state]) => state)).toEqual(Array(3).fill('in the kitchen')))
  expect(await orders()).toEqual([{ status: 'open', dishes: [pizza, water, beer] }])

  // they pay at another till while this one shows their bill: what comes now is on a new one
  await ask(`update pos_orders set status = 'completed' where table_id = $1 and status = 'open'`, [table!])
  addCartLine(line('pizza'))
  await nextRound()
  await vi.waitFor(() => expect(bill()).toEqual([[pizza, 'in the kitchen']]))
  expect(await orders()).toEqual([
    { status: 'completed', dishes: [pizza, water, beer] },
    { status: 'open', dishes: [pizza] },
  ])
})
