/*
 * Plays a whole day on a simulated terminal against a test backend and checks that all records of
 * it agree. Sales, a tip, cashback, a refusal, broken connections and refunds go through the same
 * functions that the application uses. Afterwards the database, the report, the monthly statement
 * and the terminal's own summary are compared. The steps build on each other: changes to the
 * device stay in force until they are replaced, and the closing figures depend on every amount.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { lanPlugin, LanTerminal, PaymentDevice } from '../../../../platform/native/terminals'
import { makePerson } from '#backend/testing/people'
import { getBusinessDate } from '@/core/dates'
import { openRestaurant, type Restaurant } from '../../sale/backend/restaurant.fixture'
import { closeTerminalDay } from '../dayClose/closeTerminalDay'
import { readSummaryReport } from '../dayClose/summaryReport'
import { recordTerminalAttempt } from '../payment/attempts'
import { TerminalPayment } from '../payment/TerminalPayment'
import { runRefund } from '../refund/runRefund'
import { readMonth } from './monthlyStatement'

/**
 * Hoisted together with the mocks that use it. It starts empty because the client exists only once
 * the test has connected a person.
 */
const world = vi.hoisted(() => ({ client: {} as Record<'from' | 'call' | 'invoke', (...asked: unknown[]) => unknown> }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    // Looks the client up at the time of the call, so modules imported earlier still reach the one
    // set later.
    from: (...asked: unknown[]) => world.client.from(...asked),
    call: (...asked: unknown[]) => world.client.call(...asked),
    invoke: (...asked: unknown[]) => world.client.invoke(...asked),
  },
}))
vi.mock('@/core/ui', () => ({ notify: { success() {}, info() {}, warning() {}, error() {} } }))
vi.mock('@/core/monitoring', () => ({ reportMonitoringMessage() {} }))
vi.stubGlobal('localStorage', { getItem: () => null, setItem() {}, removeItem() {} })
for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue()

let restaurant: Restaurant
// on a server, refunds at once really are
beforeAll(async () => void (restaurant = await openRestaurant({ onServer: true })))
// The question mark covers a restaurant that failed to open.
afterAll(() => restaurant?.close())

it('terminal, reconciliation, report and statement agree on a day on which everything happens', async () => {
  const { house, place, connect, add, ask } = restaurant
  const rights = ['pos_can_access_sales', 'pos_can_access_config']
  const client = await connect(await makePerson(restaurant.database, house, { pos: rights }))
  world.client = client as never
  const device = new PaymentDevice('Bar')
  const lan = new LanTerminal(device)
  // Puts the simulated terminal where the application expects its native plugin, so payments pass
  // through the real path up to the device.
  vi.stubGlobal(
    'window',
    Object.assign(new EventTarget(), {
      kelmoraShell: { platform: 'android', plugins: { EServiceTerminal: lanPlugin({ connect: lan.connect }) } },
    }),
  )
  await add('payment_terminals', [
    { ...place, name: 'Bar', provider: 'eservice', terminal_ip: '10.0.0.7', terminal_port: 3000 },
  ])
  const terminal = (await client.from('payment_terminals').select().single()).data!
  let orders = 0
  // Makes a new order and a new idempotency key on every call, also for another try.
  const pay = async (amount: number, more: { cashbackAmount?: number; anotherTry?: boolean } = {}) => {
    const [posOrderId] = await add('pos_orders', [{ ...place, order_number: ++orders, total_amount: amount }])
    const { ok } = await new TerminalPayment({ provider: 'eservice' }).sendPayment({
      paymentTerminalId: terminal.id,
      provider: 'eservice',
      terminalIp: '10.0.0.7',
      terminalPort: 3000,
      idempotencyKey: crypto.randomUUID(),
      amount,
      posOrderId,
      ...more,
    })
    // The reference is the number of the device's latest entry, so payments must be awaited one
    // after another.
    return { ok, orderId: posOrderId!, reference: String(device.memory.entries.at(-1)?.number) }
  }
  type Paid = Awaited<ReturnType<typeof pay>>
  const giveBack = (mode: 'refund' | 'reversal', amount: number, { orderId, reference }: Paid) =>
    runRefund({ terminal, mode, amount, orderId, reference, managerPin: '' })

  const lunch = await pay(80)
  const wine = await pay(30.35)
  lan.features.asksForTip = true
  // The guest answers 10 to the question about a tip, which is ten percent here: 5.05 on 50.50.
  device.guest = ({ step }) => (step === 'tip' ? '10' : undefined)
  const dinner = await pay(50.5)
  lan.features.asksForTip = false
  await pay(20, { cashbackAmount: 100 })
  device.guest = ({ step }) => (step === 'card' ? 'refused' : undefined)
  expect(await pay(40)).toMatchObject({ ok: false })
  device.guest = () => undefined
  // Of the two calls for 25, the first is reported as failed and the second succeeds; together
  // they add 25 to the day's takings, not 50.
  device.trouble = { cuts: 'after' }
  expect(await pay(25)).toMatchObject({ ok: false })
  expect(await pay(25, { anotherTry: true })).toMatchObject({ ok: true })

  // the tip goes back, too
  expect(await giveBack('reversal', 50.5, dinner)).toMatchObject({ result: { accepted: true } })
  device.trouble = { slowMs: 20 }
  // Three refunds of the full 80 start together. One may pass, and the other two must be refused,
  // or the guest would get more than was paid.
  const atOnce = await Promise.all([1, 2, 3].map(() => giveBack('refund', 80, lunch)))
  expect(atOnce.filter((one) => 'refusal' in one)).toHaveLength(2)
  device.trouble = { isOff: true }
  // A terminal that is off gives a refund that is not accepted, which leaves the 30.35 free for
  // the next attempt.
  expect(await giveBack('refund', 30.35, wine)).toMatchObject({ result: { accepted: false } })
  device.trouble = { cuts: 'after' }
  // Now the outcome is unknown, so the amount stays reserved. That is why the same refund right
  // after it is refused as too high.
  expect(await giveBack('refund', 30.35, wine)).toMatchObject({ result: { resultCode: 'UNKNOWN' } })
  expect(await giveBack('refund', 30.35, wine)).toMatchObject({
    refusal: { error: expect.stringMatching(/^Kwota zwrotu przekracza/) },
  })
  // A result that is still null marks the one refund whose outcome nobody knows.
  const [open] = await ask<{ key: string }>(
    `select idempotency_key as key from payment_transactions where transaction_type = 'REFUND' and result is null`,
  )
  const seen = {
    idempotencyKey: open!.key,
    paymentTerminalId: terminal.id,
    amount: 30.35,
    transactionType: 'REFUND',
  } as const
  // The same key settles that refund instead of adding another, and only then does its 30.35 count
  // as returned.
  await recordTerminalAttempt(seen, { status: 'confirmed', result: 'ACCEPTED' })

  const today = getBusinessDate()
  const days = { p_branch_id: house.branch, p_date_from: today, p_date_to: today }
  const [report] = (await client.call('get_terminal_payments_report', days)).data!
  const { total } = await readMonth({ branchId: house.branch, terminal, month: today.slice(0, 7) })
  const [booked] = await ask(`
    select (sum(amount) filter (where transaction_type = 'CARD'))::float8 as taken,
      (sum(amount) filter (where transaction_type <> 'CARD'))::float8 as returned
    from payment_transactions where status = 'confirmed'`)
  // Taken is 80 + 30.35 + 50.50 + 20 + 25 = 205.85, without tip and cashback. Returned is 50.50 +
  // 80 + 30.35 = 160.85.
  expect(booked).toEqual({ taken: 205.85, returned: 160.85 })
  expect(report).toMatchObject({ accepted_count: 5, accepted_sum: 205.85, refunded_sum: 160.85 })
  // The device counts in grosze, hence the division by 100.
  expect(report).toMatchObject({ charged_sum: device.taken / 100 })
  expect(total).toMatchObject({ saleCount: 5, saleSum: 205.85, refundCount: 3, refundSum: 160.85 })
  expect(total).toMatchObject({ tipSum: 5.05, cashbackSum: 100 })
  expect(await readSummaryReport(terminal)).toMatchObject({
    difference: 0,
    lines: expect.arrayContaining(['Zgodne ✓']),
  })
  const { reportLines } = await closeTerminalDay(terminal)
  // The closing printout writes amounts with a decimal comma.
  expect(reportLines).toContain(`RAZEM: ${(device.taken / 100).toFixed(2).replace('.', ',')} zł`)
})
