/*
 * Runs `confirmSale` against a scripted terminal and backend, and checks what the terminal was
 * asked, which orders were sent and what the sale still owes. A test fills `world` through
 * `confirm`; the mocks take their answers from it and log each request there. Calls of `confirm`
 * within one test go on with the same sale, because only `beforeEach` resets it, so the order of
 * the steps is part of each scenario.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { TerminalPaymentArgs, TerminalPaymentOutcome } from '@/pos/terminals'
import { replaceCart } from '../cart/lines'
import { emptySale, sale } from '../cart/state'
import type { CartLine } from '../records/cartLine'
import { screen } from '../screen/state'
import { confirmSale } from './confirmSale'
import type { Till } from './context'
import { dueOf } from './due'
import { checkDenied, type DeniedCharge } from './terminal/deniedCharges'
import { settleByHand } from './terminal/settleOpenCharge'

interface Order {
  p_idempotency_key: string
  p_payment_method: string
  p_payments: unknown
  p_details: { transaction_keys?: string[]; is_rest_stored?: true }
}

/**
 * Hoisted, because the `vi.mock` factories run before the module's own constants exist and need
 * this object.
 */
const world = vi.hoisted(() => ({
  /** what the terminal says to each call, and what it was asked */
  outcomes: [] as unknown[],
  asked: [] as unknown[],
  /** whether the backend takes each order, and what it was sent */
  answers: [] as unknown[],
  orders: [] as unknown[],
  /** what it has heard of the terminal's last call */
  recorded: null as unknown,
  /** why the bill must not be paid by card now */
  refusal: null as unknown,
}))
/**
 * These are typed views of the same arrays, so a reset has to empty them in place; a new array in
 * `world` would leave both names on the old one.
 */
const asked = world.asked as TerminalPaymentArgs[]
const orders = world.orders as Order[]

vi.mock('@/core/client/backendClient', () => {
  const found = (data: unknown) => Promise.resolve({ data, error: null })
  // Stands in for the query builder: whatever is chained on it gives another query for the same
  // table, until `maybeSingle` answers.
  const query = (table: string): unknown =>
    new Proxy(
      {},
      {
        get: (_, name) => {
          // Without this an awaited query would look like a promise whose `then` never calls back,
          // and the test would hang.
          if (name === 'then') return undefined
          if (name === 'maybeSingle') return () => found(table === 'payment_transactions' ? world.recorded : null)
          return () => query(table)
        },
      },
    )
  return {
    backendClient: {
      from: query,
      call: (procedure: string, order: unknown) => {
        // Other procedures fail with `world.refusal`; while that is null they answer with no
        // error. This is how a test objects to a card payment before it starts.
        if (procedure !== 'create_pos_order') return Promise.resolve({ data: null, error: world.refusal })
        world.orders.push(order)
        // With no scripted answer left, the order counts as stored.
        return Promise.resolve(
          world.answers.shift() ?? { data: { order_id: 'o', order_number: 1, items: [] }, error: null },
        )
      },
    },
  }
})
vi.mock('../screen/questions', () => ({
  runTerminalPayment: async (request: TerminalPaymentArgs) => {
    // Logged before the outcome is taken, so a call that no test scripted is on record even though
    // reading its missing outcome throws.
    world.asked.push(request)
    const outcome = world.outcomes.shift() as TerminalPaymentOutcome
    // `beforeCharge` is awaited before the outcome is given, as on a terminal that starts to
    // charge. NOT_SENT stands for a request that never got that far, so it skips this step.
    if (outcome.resultCode !== 'NOT_SENT') await request.beforeCharge?.()
    return outcome
  },
  closeTerminalPayment: () => {},
  askBlikCode: () => Promise.resolve('123456'),
}))
vi.mock('@/core/ui', async () => ({
  ...(await import('@/core/ui/fields/decimal')),
  notify: { success: () => {}, info: () => {}, warning: () => {}, error: () => {} },
  formatMoney: String,
}))
vi.mock('@/core/monitoring', () => ({ reportMonitoringMessage: () => {} }))
vi.mock('@/pos/fiscal', () => import('@/pos/fiscal/vatLetters'))
// How outcomes are read and how a payment is looked up stay real, since the scenarios depend on
// them; only what would need a device is replaced.
vi.mock('@/pos/terminals', async () => ({
  ...(await import('@/pos/terminals/payment/outcome')),
  ...(await import('@/pos/terminals/payment/findTerminalPayment')),
  sanitizePrintoutLines: () => [],
  areTied: () => Promise.resolve(false),
  recordTerminalAttempt: () => Promise.resolve(undefined),
}))
vi.mock('../effects/usePrinterLink', () => ({}))
vi.mock('../effects/useCustomerDisplay', () => ({ tellGuests: () => {} }))

const method = (code: string) => ({ code, requires_terminal: code !== 'cash' })
const terminal = (provider: string) =>
  ({
    branchId: 'b',
    terminalPayments: true,
    terminals: { hasTerminals: true, selectedTerminal: { id: 't', provider } },
    startData: { payment_methods: ['card', 'blik', 'cash'].map(method) },
    network: { isOnline: true, isBackendReachable: true },
    printer: { isConnected: false },
    t: (key: string) => key,
  }) as unknown as Till

const dish = (total_price: number): CartLine => ({
  product_id: null,
  product_name: 'Zupa',
  variant_id: null,
  variant_name: null,
  variant_price: total_price,
  quantity: 1,
  total_price,
  vat_rate: 8,
  inventory_product_id: null,
  inventory_deduction_qty: null,
  addons: [],
})

const paid = { ok: true }
const recovered = { ok: true, recovered: true }
const declined = { ok: false, result: 'DECLINED' }
/**
 * No result code and no result: the terminal gave no verdict, which is different from a decline.
 */
const silent = { ok: false }
/**
 * Status 400 is an answer from the backend, unlike the status 0 used further down for a failed
 * request.
 */
const refused = { data: null, error: { message: 'Tego rabatu już nie ma.', status: 400 } }

beforeEach(() => {
  // The fake clock moves along with real time in steps of 500 ms, so waits inside the code end
  // without the tests advancing it.
  vi.useFakeTimers({ shouldAdvanceTime: true, advanceTimeDelta: 500 })
  Object.assign(world, { outcomes: [], answers: [], recorded: null, refusal: null })
  // Emptied in place for the sake of the typed views above; `outcomes` and `answers` are read only
  // through `world` and can be replaced.
  asked.length = 0
  orders.length = 0
  screen.set({ autoPrint: false, missingReceipt: null })
  sale.set(emptySale)
  replaceCart([dish(50)])
  sale.set({ paymentMethodCode: 'card' })
})

const keys: string[] = []
/**
 * Makes one attempt to pay and returns a row of type, amount and `anotherTry` for each call to the
 * terminal. Outcomes and answers are replaced, so leftovers of an earlier attempt do not leak in.
 * `orders` is not emptied: `orders[1]` is the second order of the whole test.
 */
async function confirm(outcomes: TerminalPaymentOutcome[], { provider = 'gptom', answers = [] as unknown[] } = {}) {
  Object.assign(world, { outcomes, answers })
  await confirmSale(() => terminal(provider))
  // The keys are copied first, because the next line empties `asked` to let the following attempt
  // report only its own calls.
  keys.splice(0, keys.length, ...asked.map(({ idempotencyKey }) => idempotencyKey))
  return asked.splice(0).map(({ transactionType, amount, anotherTry }) => [transactionType, amount, anotherTry])
}

// The first attempt charges 50 and its order is refused, so 50 is charged and 0 is due. The second
// asks the terminal nothing and sends the order again with the same idempotency key and the first
// payment's transaction key. Only the stored order empties the cart and brings a new sale key.
it('a refused order does not charge the card again, and is the same sale', async () => {
  expect(await confirm([paid], { answers: [refused] })).toEqual([['CARD', 50, false]])
  const [key] = keys
  expect(dueOf(sale.get())).toMatchObject({ charged: 50, amount: 0 })
  expect(await confirm([])).toEqual([])
  expect(orders[1]).toMatchObject({ p_payment_method: 'card', p_details: { transaction_keys: [key] } })
  expect(orders[1]!.p_idempotency_key).toBe(orders[0]!.p_idempotency_key)
  expect(sale.get()).toMatchObject({ cart: [], chargedPayments: [] })
  expect(sale.get().key).not.toBe(orders[0]!.p_idempotency_key)
})

// The bill has lines of 50 and 30, and only the first is paid. The last column counts the lines in
// the cart afterwards: 2 means that the paid line stays beside the open one. A completed order
// empties the cart only if the other line has an `orderItemId`; without it the backend's status
// says nothing about that line.
it.each([
  ['the last to be paid, closes the bill', 'order-line', 'completed', true, 0],
  ['followed by others, leaves them', 'order-line', 'open', true, 2],
  ['of a bill that only this till knows whole, leaves the rest', undefined, 'completed', undefined, 2],
] as const)('a part, %s', async (_, orderItemId, status, isRestStored, left) => {
  replaceCart([dish(50), { ...dish(30), orderItemId }])
  sale.set(({ cart }) => ({ paymentMethodCode: 'cash', splitMode: true, splitSelection: [cart[0]!.lineId] }))
  await confirm([], { answers: [{ data: { order_id: 'o', order_number: 1, items: [], status }, error: null }] })
  expect(orders[0]!.p_details.is_rest_stored).toBe(isRestStored)
  expect(sale.get().cart).toHaveLength(left)
})

// A refusal with status 400 stops the attempt before the terminal is asked, although a successful
// outcome was ready. Status 0 means that the backend was not reached, and then the card is charged
// 50 as usual.
it('a bill that was paid at another till charges no card; without an answer the till sells on', async () => {
  world.refusal = { message: 'Zamówienie #7 jest już opłacone.', status: 400 }
  expect(await confirm([paid])).toEqual([])
  expect([orders, sale.get().chargedPayments, sale.get().openCharge]).toEqual([[], [], null])
  world.refusal = { message: 'Failed to fetch', status: 0 }
  expect(await confirm([paid])).toEqual([['CARD', 50, false]])
})

it('when the second way to pay fails, only that one is asked for again', async () => {
  const paymentParts = [
    { method: 'card', amount: '30' },
    { method: 'blik', amount: '20' },
  ]
  sale.set({ mixedPayment: true, paymentParts })
  expect(await confirm([paid, declined])).toEqual([
    ['CARD', 30, false],
    ['BLIK_PAYMENT', 20, false],
  ])
  expect(orders).toEqual([])
  // The 30 on the card stay charged, so cash covers only the 20 that were declined, and the order
  // lists both parts of the 50.
  sale.set({ paymentMethodCode: 'cash' })
  expect(await confirm([])).toEqual([])
  expect(orders[0]).toMatchObject({
    p_payment_method: 'mixed',
    p_payments: [
      { method: 'card', amount: 30 },
      { method: 'cash', amount: 20 },
    ],
  })
})

// Two silent outcomes are used up in one attempt: the repeated call carries the same key, so it
// asks about the same payment and starts no second one.
it('a terminal that the server drives gets one payment under one key, however often it is asked', async () => {
  await confirm([silent, silent])
  // Taken out as a string now, since each further `confirm` overwrites the contents of `keys`.
  const [key] = keys
  expect(keys).toEqual([key, key])
  expect(orders).toEqual([])
  // paying in another way waits until somebody knows
  sale.set({ paymentMethodCode: 'cash' })
  expect(await confirm([])).toEqual([])
  expect(orders).toEqual([])
  sale.set({ paymentMethodCode: 'card' })
  // The later attempt still uses the first key, and the order refers to that one payment.
  await confirm([paid])
  expect(keys).toEqual([key])
  expect(orders[0]).toMatchObject({ p_details: { transaction_keys: [key] } })
})

// Of 50 the card gives 10, so no order is sent and 40 stays due. Cash then pays those 40, and the
// order lists 10 and 40.
it('a card that held less than the bill leaves the rest to be paid in another way', async () => {
  await confirm([{ ok: true, paidAmount: 10 }])
  expect([orders.length, dueOf(sale.get())]).toMatchObject([0, { charged: 10, amount: 40 }])
  sale.set({ paymentMethodCode: 'cash' })
  await confirm([])
  expect(orders[0]!.p_payments).toEqual([
    { method: 'card', amount: 10 },
    { method: 'cash', amount: 40 },
  ])
})

it('a payment app is not asked twice; the backend may have heard how it ended', async () => {
  const provider = 'app2app'
  expect(await confirm([{ ok: false, resultCode: 'UNKNOWN' }], { provider })).toEqual([['CARD', 50, false]])
  const [key] = keys
  // The unknown outcome blocks another charge, even though a successful one was ready.
  expect(await confirm([paid], { provider })).toEqual([])
  // A failed record without a result does not settle it either: no new charge and no order follow.
  world.recorded = { id: 'x', status: 'failed', result: null }
  expect(await confirm([paid], { provider })).toEqual([])
  expect(orders).toEqual([])
  // A confirmed record stands in for the terminal's answer, so the order goes out with the first
  // key and nothing is asked.
  world.recorded = { id: 'x', status: 'confirmed' }
  expect(await confirm([], { provider })).toEqual([])
  expect(orders[0]).toMatchObject({ p_details: { transaction_keys: [key] } })
})

// Here the repeat is marked as `anotherTry`, and later attempts ask again for the open 50 instead
// of the current total.
it('a terminal in the same network settles its open payment, whatever the bill comes to by now', async () => {
  const provider = 'eservice'
  expect(await confirm([silent, silent], { provider })).toEqual([
    ['CARD', 50, false],
    ['CARD', 50, true],
  ])
  // one that cannot be reached or serves another till says nothing about the payment
  for (const resultCode of ['NOT_SENT', 'STATUS_BUSY'])
    expect(await confirm([{ ok: false, resultCode }], { provider })).toEqual([['CARD', 50, true]])
  expect(sale.get().openCharge).toMatchObject({ amount: 50 })

  // nobody pays more than the bill
  replaceCart([dish(42)])
  // The open payment of 50 is more than the bill of 42, so the terminal is not asked about it.
  expect(await confirm([], { provider })).toEqual([])
  replaceCart([dish(50), dish(8)])
  // The bill is 58 now, but the request still names 50. Recovering it leaves 8 due and sends no
  // order yet; the next attempt charges the 8 as a new payment, which makes two transaction keys.
  expect(await confirm([recovered], { provider })).toEqual([['CARD', 50, true]])
  expect(orders).toEqual([])
  expect(dueOf(sale.get())).toMatchObject({ charged: 50, amount: 8 })
  expect(await confirm([paid], { provider })).toEqual([['CARD', 8, false]])
  expect(orders[0]!.p_details.transaction_keys).toHaveLength(2)
})

// 50 was charged and the bill fell to 42, which leaves an excess of 8. The order then names the
// card alone with `p_payments` null, so it does not list the 50.
it('an order holds no more than it comes to when its bill became smaller after the payment', async () => {
  await confirm([paid], { answers: [refused] })
  replaceCart([dish(42)])
  expect(dueOf(sale.get())).toMatchObject({ amount: 0, excess: 8 })
  await confirm([])
  expect(orders[1]).toMatchObject({ p_payment_method: 'card', p_payments: null })
})

it('money that a terminal took although somebody denied it pays the open bill, and is pointed out after another payment', async () => {
  // Leaves a charge open with an unknown outcome and then settles it by hand as not taken. The
  // record is cleared first, because a confirmed one would settle the charge before anybody could
  // deny it.
  const deny = async () => {
    world.recorded = null
    await confirm([{ ok: false, resultCode: 'UNKNOWN' }], { provider: 'app2app' })
    await settleByHand(sale.get().openCharge!, false, 'b')
  }
  const charged = { id: 'x', status: 'confirmed' }
  const pointedOut = () =>
    (JSON.parse(localStorage.getItem('kelmora_denied_charges')!) as DeniedCharge[]).map(({ wasTaken }) => wasTaken)
  await deny()
  // With nothing recorded the denial stands and the bill has no charged money.
  await checkDenied()
  expect(dueOf(sale.get())).toMatchObject({ charged: 0 })
  world.recorded = charged
  await checkDenied()
  // The bill is still open when the confirmation arrives, so the 50 pays it and nothing has to be
  // pointed out.
  expect(dueOf(sale.get())).toMatchObject({ charged: 50, amount: 0 })
  expect(pointedOut()).toEqual([])

  // Starts a second bill with no charged payments, so the 50 from the first half does not pay it.
  sale.set({ ...emptySale, chargedPayments: [] })
  replaceCart([dish(50)])
  sale.set({ paymentMethodCode: 'card' })
  await deny()
  sale.set({ paymentMethodCode: 'cash' })
  // Cash closes the bill before the confirmation comes. The card's 50 has no bill left to pay, so
  // the denied charge is marked as taken.
  await confirm([])
  world.recorded = charged
  await checkDenied()
  expect(pointedOut()).toEqual([true])
})
