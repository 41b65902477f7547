import 'fake-indexeddb/auto'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { appPlugin, lanPlugin, LanTerminal, PaymentApp, PaymentDevice } from '../../../../../platform/native/terminals'
import type { TerminalPaymentArgs, TerminalPaymentOutcome } from '@/pos/terminals'
import { tellAttempts } from '@/pos/terminals/payment/attempts'
import { TerminalPayment } from '@/pos/terminals/payment/TerminalPayment'
import { unansweredSales } from '@/pos/terminals/payment/unansweredSales'
import { standIn } from '@/pos/terminals/backend/cloud/standIn'
import { openRestaurant, type Restaurant } from '../../backend/restaurant.fixture'
import { addCartLine, replaceCart } from '../../cart/lines'
import { openSale } from '../../cart/openSale'
import { sale } from '../../cart/state'
import { resetScreen, screen } from '../../screen/state'
import { confirmSale } from '../confirmSale'
import type { Till } from '../context'
import { clearSale } from './giveBack'
import { settleByHand } from './settleOpenCharge'

/** More of them find what is rare: SALES=300 SEED=7 */
const SALES = Number(process.env.SALES ?? 30)
const LATEST_MS = 2000
const SEED = Number(process.env.SEED ?? 1)

const world = vi.hoisted(() => ({
  /** counts the pages: what an earlier one waited for never comes */
  page: 0,
  client: {} as Record<'from' | 'call' | 'invoke', (...asked: unknown[]) => unknown>,
  told: [] as string[],
  pay: null as unknown as (asked: unknown) => Promise<unknown>,
  /** The till's clock runs so many times faster, so that nobody waits for a silent terminal. */
  haste: 200,
  /** Only while the page is there that asked. */
  here<Told>(work: Promise<Told>): Promise<Told> {
    const { page } = world
    return new Promise((resolve, reject) => {
      work.then(
        (told) => page === world.page && resolve(told),
        (failure: Error) => page === world.page && reject(failure),
      )
    })
  },
}))
vi.mock('@/core/waiting', async (load) => {
  const real = await load<typeof import('@/core/waiting')>()
  return {
    ...real,
    pause: (time: number) => world.here(real.pause(time / world.haste)),
    // the backend of this test has no other machine to itself
    within: <Told>(time: number, work: Promise<Told>, message?: string) =>
      world.here(real.within(Math.max(time / world.haste, 250), work, message)),
  }
})
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    from: (...asked: unknown[]) => world.client.from(...asked),
    call: (...asked: unknown[]) => world.client.call(...asked),
    invoke: (...asked: unknown[]) => world.client.invoke(...asked),
  },
}))
vi.mock('../../screen/questions', () => ({
  runTerminalPayment: (asked: unknown) => world.pay(asked),
  closeTerminalPayment: () => {},
  askBlikCode: () => Promise.resolve('123456'),
}))
vi.mock('../../startData/orderTimeout', () => ({ getOrderTimeoutMs: () => 60_000 }))
vi.mock('@/core/ui', async () => {
  const note = (text: string) => void world.told.push(text)
  return {
    ...(await import('@/core/ui/fields/decimal')),
    notify: { success: note, info: note, warning: note, error: note },
    confirm: () => false,
    formatMoney: String,
  }
})
vi.mock('@/core/monitoring', () => ({ reportMonitoringMessage: () => {} }))
vi.mock('@/pos/fiscal', () => import('@/pos/fiscal/vatLetters'))
vi.mock('@/pos/terminals', async () => ({
  ...(await import('@/pos/terminals/payment/attempts')),
  ...(await import('@/pos/terminals/payment/findTerminalPayment')),
  ...(await import('@/pos/terminals/payment/outcome')),
  ...(await import('@/pos/terminals/plugins/printout')),
}))
vi.mock('../../effects/usePrinterLink', () => ({}))
vi.mock('../../effects/useCustomerDisplay', () => ({ tellGuests: () => {} }))

const storage = () => {
  const kept = new Map<string, string>()
  return {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => void kept.set(key, value),
    removeItem: (key: string) => void kept.delete(key),
  }
}
vi.stubGlobal('localStorage', storage())
vi.stubGlobal('sessionStorage', storage())
vi.stubGlobal('navigator', { onLine: true })
for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue()

let restaurant: Restaurant
beforeAll(async () => void (restaurant = await openRestaurant()))
afterAll(() => restaurant?.close())

/** The same luck in every run. */
let state = SEED * 7919 + 1
const roll = () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647
const upTo = (most: number) => 1 + Math.floor(roll() * most)
const oneOf = <One>(all: readonly One[]): One => all[upTo(all.length) - 1]!

const never = new Promise<never>(() => {})
/** Set for a page that is not going to see the end of its payment: what it asks then is its last word. */
let endsAfter = 0
let onEnd = () => {}
function isLastWord(): boolean {
  if (endsAfter === 0 || --endsAfter > 0) return false
  world.page += 1
  onEnd()
  return true
}

/** Whatever a page asks of its devices may be the last thing that it does. */
const lent = <Plugin extends object>(plugin: Plugin): Plugin =>
  Object.fromEntries(
    Object.entries(plugin as Record<string, (...asked: unknown[]) => Promise<unknown>>).map(([name, work]) => [
      name,
      (...asked: unknown[]) => {
        const answer = world.here(work(...asked))
        return isLastWord() ? never : answer
      },
    ]),
  ) as Plugin

it(
  'whatever goes wrong with a card, the guest pays once, and terminal, payments and orders agree',
  async () => {
    const { house, place, cashier, connect, add, line, ask, backend } = restaurant
    const devices = {
      eservice: new PaymentDevice('Bar'),
      app2app: new PaymentDevice('Telefon'),
      gptom: standIn(backend).device('G1'),
    }
    devices.gptom.guest = () => undefined
    devices.gptom.onChange = () => {}
    const { closeAll, ...lan } = lanPlugin({ connect: new LanTerminal(devices.eservice).connect })
    const apps = appPlugin([new PaymentApp(devices.app2app, 'eservice', 'prod')])
    vi.stubGlobal(
      'window',
      Object.assign(new EventTarget(), {
        kelmoraShell: { platform: 'android', plugins: { EServiceTerminal: lent(lan), GPTomApp2App: lent(apps) } },
      }),
    )
    /** questions to the payment service that the server has not answered yet */
    let asking = 0
    let badLine = 0.1
    world.client = (await connect(cashier, (reach) => async (at, init) => {
      if (/record_lan|payment_gptom/.test(at as string)) {
        if (roll() < badLine) throw new TypeError('Failed to fetch')
        asking += 1
        const answer = await world.here(reach(at, init).finally(() => (asking -= 1)))
        if (isLastWord()) return never
        if (roll() < badLine) throw new TypeError('Failed to fetch')
        return answer
      }
      return world.here(reach(at, init))
    })) as never

    const settings = { eservice: { terminal_ip: '10.0.0.7', terminal_port: 3000 }, app2app: {}, gptom: {} }
    const terminals = { eservice: '', app2app: '', gptom: '' }
    for (const provider of ['eservice', 'app2app', 'gptom'] as const) {
      const secret = provider === 'gptom' && { gptom_tid: 'G1', gptom_api_key: 'klucz' }
      const [id] = await add('payment_terminals', [
        { ...place, name: provider, provider, ...settings[provider], ...secret },
      ])
      terminals[provider] = id!
    }
    type Provider = keyof typeof terminals

    /** Some cashiers lose their patience. */
    let givesUp = false
    world.pay = async (asked) => {
      const args = asked as TerminalPaymentArgs
      const provider = args.provider as Provider
      const payment = new TerminalPayment({ provider, pollIntervalMs: 10, timeoutMs: 600 })
      const outcome = payment.sendPayment(args)
      if (!givesUp) return outcome
      givesUp = false
      const { page } = world
      const left = new Promise<TerminalPaymentOutcome>((leave) =>
        setTimeout(() => {
          if (page !== world.page) return
          payment.cancel()
          if (provider !== 'eservice') leave({ ok: false, stopped: true })
        }, upTo(60)),
      )
      return Promise.race([outcome, left])
    }

    let leave = () => {}
    async function openPage(): Promise<void> {
      leave()
      unansweredSales.clear()
      resetScreen()
      screen.set({ autoPrint: false })
      const opened = openSale({ branchId: house.branch, userId: cashier.uid!, tableId: null, orderId: null })
      leave = opened.leave
      await opened.opened
    }
    const story: string[] = []
    const wrong: string[] = []
    const till = (provider: Provider) =>
      ({
        organizationId: house.organization,
        branchId: house.branch,
        userId: cashier.uid,
        terminalPayments: true,
        terminals: {
          hasTerminals: true,
          selectedTerminal: { id: terminals[provider], provider, ...settings[provider] },
        },
        startData: { payment_methods: [{ code: 'card', requires_terminal: true }] },
        network: { isOnline: true, isBackendReachable: true, markUnreachable: () => {} },
        printer: { isConnected: false, printNonFiscal: () => Promise.resolve(true) },
        t: (key: string) => key,
      }) as unknown as Till

    async function press(provider: Provider): Promise<void> {
      world.told = []
      sale.set({ paymentMethodCode: 'card' })
      const isGone = new Promise<'gone'>((gone) => (onEnd = () => gone('gone')))
      const end = await Promise.race([confirmSale(() => till(provider)), isGone])
      endsAfter = 0
      story.push(`  ${end ?? 'told'}: ${world.told.join(' | ')}`)
      if (end !== 'gone') return
      closeAll()
      await openPage()
    }

    const faults: Record<string, (device: PaymentDevice) => void> = {
      none: () => {},
      slow: (device) => (device.trouble = { slowMs: upTo(80) }),
      'late answer': (device) => (device.trouble = { lateMs: upTo(LATEST_MS) }),
      'cut before': (device) => (device.trouble = { cuts: 'before' }),
      'cut during': (device) => (device.trouble = { cuts: 'during', slowMs: upTo(60) }),
      'cut after': (device) => (device.trouble = { cuts: 'after' }),
      'cut and off': (device) => {
        device.trouble = { cuts: 'after' }
        device.onChange = () => (device.trouble = { isOff: true })
      },
      busy: (device) => (device.trouble = { isBusy: true }),
      off: (device) => (device.trouble = { isOff: true }),
      'no money': (device) => (device.guest = ({ step }) => (step === 'card' ? 'refused' : undefined)),
      'a card with 10 zł': (device) => (device.guest = ({ step }) => (step === 'card' ? 'prepaid' : undefined)),
      'guest leaves it': (device) => (device.guest = () => 'cancel'),
      'cashier gives up': (device) => {
        device.trouble = { slowMs: upTo(60) }
        givesUp = true
      },
      'cashier gives up on a busy one': (device) => {
        device.trouble = { isBusy: true }
        givesUp = true
      },
      'page ends': () => (endsAfter = upTo(12)),
      'page ends and the answer is late': (device) => {
        device.trouble = { slowMs: upTo(80) }
        endsAfter = upTo(12)
      },
    }
    const mend = (device: PaymentDevice) => {
      device.trouble = {}
      device.guest = () => undefined
      device.onChange = () => {}
      givesUp = false
    }

    /** What a till has asked just before may still be on its way. */
    async function atRest(device: PaymentDevice): Promise<void> {
      do await new Promise((rest) => setTimeout(rest, 30))
      while (device.isBusy || asking > 0)
    }

    const seen = { asked: 0, byHand: 0 }
    /** Somebody who looks at the terminal once it is at rest, as the till tells them. */
    async function look(device: PaymentDevice, before: number): Promise<void> {
      const { openCharge } = sale.get()
      if (!openCharge) return
      await atRest(device)
      if (sale.get().openCharge !== openCharge) return
      const isCharged = device.memory.entries.length > before + sale.get().chargedPayments.length
      story.push(`  somebody looks: ${isCharged ? 'charged' : 'not charged'}`)
      seen.byHand += 1
      await settleByHand(openCharge, isCharged, house.branch)
    }

    for (let number = 1; number <= SALES; number++) {
      const provider = oneOf(['eservice', 'app2app', 'gptom'] as const)
      const device = devices[provider]
      const known = device.memory.entries.length
      const before = device.taken
      const begun = story.length
      await openPage()
      replaceCart([line('water', { quantity: upTo(5) })])
      for (let turn = 1; sale.get().cart.length > 0; turn++) {
        if (turn === 15) throw new Error(`Sale ${number} does not end:\n${story.slice(-20).join('\n')}`)
        const fault = turn < 4 ? oneOf(Object.keys(faults)) : 'none'
        mend(device)
        faults[fault]!(device)
        story.push(`${number} ${provider}: ${fault}`)
        const { openCharge } = sale.get()
        if (openCharge) seen.asked += 1
        await press(provider)
        mend(device)
        if (world.told.some((text) => /Wyczyść koszyk/.test(text))) await clearSale()
        if (sale.get().openCharge && (provider !== 'eservice' || roll() < 0.3)) await look(device, known)
        // the guest takes something else, too
        if (sale.get().cart.length > 0 && roll() < 0.1) addCartLine(line('bread'))
      }
      await atRest(device)
      const [order] = await ask<{ sum: string }>(
        'select total_amount * 100 as sum from pos_orders order by created_at desc limit 1',
      )
      const [taken, due] = [device.taken - before, Number(order!.sum)]
      if (taken !== due)
        wrong.push(`${number} came to ${due}, and ${provider} took ${taken}:\n${story.slice(begun).join('\n')}`)
    }

    expect(wrong.join('\n\n')).toBe('')
    badLine = 0
    await tellAttempts()
    // the latest answer is that late
    await new Promise((told) => setTimeout(told, LATEST_MS))
    const cloudRows = await ask<{ id: string }>(
      `select id from payment_transactions where channel = 'cloud' and status = 'waiting'`,
    )
    for (const { id } of cloudRows)
      await world.client.invoke('send_payment_gptom', { body: { action: 'poll', transaction_id: id } })

    const found = await ask(
      `select provider, (select coalesce(sum(amount), 0) from payment_transactions
        where payment_terminal_id = terminal.id and status = 'confirmed') * 100 as payments,
      (select coalesce(sum(total_amount), 0) from pos_orders where id in (
        select pos_order_id from payment_transactions where payment_terminal_id = terminal.id and status = 'confirmed')) * 100 as orders
     from payment_terminals terminal order by provider`,
    )
    const [orders] = await ask(`select count(*) as orders, sum(total_amount) * 100 as amount from pos_orders`)
    const agreed = (['app2app', 'eservice', 'gptom'] as const).map((provider) => {
      const { taken } = devices[provider]
      return { provider, payments: taken, orders: taken }
    })
    const numbers = (rows: object[]) =>
      rows.map((row) =>
        Object.fromEntries(
          Object.entries(row).map(([key, value]) => [key, key === 'provider' ? value : Number(value)]),
        ),
      )
    expect(numbers(found), story.join('\n')).toEqual(agreed)
    expect(numbers([orders!])).toEqual([
      { orders: SALES, amount: agreed.reduce((sum, { payments }) => sum + payments, 0) },
    ])
    process.stdout.write(`${JSON.stringify(seen)}\n`)
  },
  SALES * 3000 + 30_000,
)
