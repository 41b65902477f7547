import { afterAll, beforeEach, expect, it, vi } from 'vitest'
import { lanPlugin, LanTerminal, PaymentDevice } from '../../../../platform/native/terminals'
import { recordTerminalAttempt } from './attempts'
import { hasSettledBefore } from './outcome'
import type { TerminalPaymentArgs } from './records'
import { TerminalPayment } from './TerminalPayment'

vi.mock('@/core/waiting', async (load) => {
  const real = await load<typeof import('@/core/waiting')>()
  return {
    ...real,
    pause: () => real.pause(5),
    within: <Told>(_: number, work: Promise<Told>, message?: string) => real.within(40, work, message),
  }
})
vi.mock('@/core/ui', () => ({ notify: { success() {}, info() {}, warning() {}, error() {} } }))
vi.mock('./attempts', () => ({ recordTerminalAttempt: vi.fn(() => Promise.resolve('row')) }))

let device: PaymentDevice
let payment: TerminalPayment
beforeEach(() => {
  device = new PaymentDevice('Bar')
  const EServiceTerminal = lanPlugin({ connect: new LanTerminal(device).connect })
  vi.stubGlobal('window', { kelmoraShell: { platform: 'android', plugins: { EServiceTerminal } } })
  payment = new TerminalPayment({ provider: 'eservice' })
})
afterAll(() => void vi.unstubAllGlobals())

const bill = (idempotencyKey: string, more: Partial<TerminalPaymentArgs> = {}): TerminalPaymentArgs => ({
  paymentTerminalId: 'bar',
  amount: 20,
  idempotencyKey,
  originReference: 'bill',
  terminalIp: '10.0.0.7',
  terminalPort: 3000,
  ...more,
})

it('says what a card paid that held less than the bill', async () => {
  device.guest = ({ step }) => (step === 'card' ? 'prepaid' : undefined)
  expect(await payment.sendPayment(bill('prepaid'))).toMatchObject({ ok: true, paidAmount: 10 })
})

it('finds the payment again that the terminal confirmed just after the till gave up, for its own bill only', async () => {
  for (const [another, taken] of [
    [bill('second', { anotherTry: true }), 2000],
    [bill('second', { anotherTry: true, originReference: 'other bill' }), 4000],
    [bill('second'), 4000],
  ] as const) {
    const before = device.taken
    device.trouble = { lateMs: 80 }
    expect((await payment.sendPayment(bill('first'))).ok).toBe(false)
    await vi.waitFor(() =>
      expect(recordTerminalAttempt).toHaveBeenLastCalledWith(
        expect.objectContaining({ idempotencyKey: 'first' }),
        expect.objectContaining({ status: 'confirmed' }),
      ),
    )
    device.trouble = {}
    const { ok, paidKey } = await payment.sendPayment(another)
    expect({ ok, paidKey, taken: device.taken - before }).toEqual({
      ok: true,
      paidKey: taken === 2000 ? 'first' : undefined,
      taken,
    })
  }
})

it('does not take the attempt before for settled when the cashier gives up on a busy terminal', async () => {
  device.trouble = { isBusy: true }
  const outcome = payment.sendPayment(bill('first', { anotherTry: true }))
  payment.cancel()
  expect(hasSettledBefore(await outcome)).toBe(false)
  expect(device.taken).toBe(0)
})
