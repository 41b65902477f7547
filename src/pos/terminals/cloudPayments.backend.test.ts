import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import type { Invoke } from '@/core/client/functions'
import { createInvoke } from '@/core/client/functions'
import type { PaymentDevice } from '../../../platform/native/terminals'
import { standIn } from './backend/cloud/standIn'
import settleJob from './backend/jobs/settle-cloud-payments'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let invoke: Invoke
let terminal: string
let device: PaymentDevice
/**
 * Goes straight to the database as the service, past the checks of the function under test, to
 * prepare rows and to look at what was stored.
 */
const ask = <Row>(sql: string, values: string[] = []) => house.backend.database.run<Row>(service, sql, values)
const as = async (person: Person) => {
  return createInvoke(await house.connection(person))
}
beforeAll(async () => {
  house = await twoOrganisations()
  invoke = await as(await house.north.employee({ pos: ['pos_can_access_sales'] }))
})
afterAll(() => house?.close())
// A new terminal for each test keeps the device's takings at 0 and its numbering at the start.
// That is why tests can expect the first payment to be numbered with the terminal's id and -1.
beforeEach(async () => {
  terminal = crypto.randomUUID()
  // The terminal's id also serves as its gptom_tid, so the order sent by the function arrives at
  // the very device fetched below.
  await ask(
    `insert into payment_terminals (id, organization_id, branch_id, name, provider, gptom_tid, gptom_api_key)
     values ($1, $2, $3, 'Ogród', 'gptom', $4, 'klucz')`,
    [terminal, house.north.organization, house.north.branch, terminal],
  )
  device = standIn(house.backend).device(terminal)
  // A guest who chooses nothing in particular simply pays.
  device.guest = () => undefined
})

/**
 * A new key is made unless a test passes one; passing the same key twice means sending the same
 * sale again.
 */
const sale = (amount: number, key: string = crypto.randomUUID()) =>
  ({
    action: 'create',
    payment_terminal_id: terminal,
    amount,
    currency: 'PLN',
    idempotency_key: key,
    pos_order_id: null,
    title: 'Sprzedaż POS',
    transaction_type: 'CARD',
    origin_reference: key,
    tip_amount: 0,
    tip_collect: false,
  }) as const
const send = async (amount: number, key?: string) =>
  (await invoke('send_payment_gptom', { body: sale(amount, key) })).data!
const poll = async (transaction_id = '') =>
  (await invoke('send_payment_gptom', { body: { action: 'poll', transaction_id } })).data!

// Each row holds the trouble on the way, the outcome that poll should give, and the grosze the
// device should have taken. A reply lost after the order arrived still ends as confirmed with
// 1235, while an order lost before arriving stays waiting with 0.
it.each([
  [{}, { status: 'confirmed', result: 'ACCEPTED' }, 1235],
  [{ cuts: 'after' as const }, { status: 'confirmed', result: 'ACCEPTED' }, 1235],
  // only the terminal knows that nobody was charged: a second request may charge the guest twice
  [{ cuts: 'before' as const }, { status: 'waiting', error_message: 'UNHEARD' }, 0],
])('sends a payment once, with %j on the way', async (trouble, outcome, taken) => {
  device.trouble = trouble
  const key = crypto.randomUUID()
  // Both calls run at once with one key, so they compete for the row and for the claim. They must
  // come back with the same transaction id.
  const [first, second] = await Promise.all([send(12.35, key), send(12.35, key)])
  expect([first.success, second.transaction_id]).toEqual([true, first.transaction_id])
  // Makes the payment two minutes old before it is polled, without the test having to wait.
  await ask(`update payment_transactions set created_at = now() - interval '2 minutes' where id = $1`, [
    first.transaction_id!,
  ])
  expect(await poll(first.transaction_id)).toMatchObject(outcome)
  // A third send after the outcome is known must not charge again, which the device's takings on
  // the next line show. The same key with 99 instead of 12.35 is then refused as another payment.
  await send(12.35, key)
  expect(device.taken).toBe(taken)
  expect((await send(99, key)).error).toMatch(/innej płatności/)
})

it('counts what a prepaid card held', async () => {
  // The card holds less than the bill: 18 is asked, 10 is booked, and the device has taken 1000
  // grosze.
  device.guest = ({ step }) => (step === 'card' ? 'prepaid' : undefined)
  const key = crypto.randomUUID()
  const { transaction_id } = await send(18, key)
  expect(await poll(transaction_id)).toMatchObject({ status: 'confirmed', amount: 10 })
  // the till asks again, and means the same payment
  expect(await send(18, key)).toMatchObject({ success: true, transaction_id })
  expect(device.taken).toBe(1000)
})

it('takes no tip that makes the charge smaller than the bill', async () => {
  // With a bill of 10 and a tip of -9 the guest would be charged 1, so the request has to fail
  // before it reaches the device.
  const body = { ...sale(10), tip_amount: -9 }
  expect((await invoke('send_payment_gptom', { body })).data).toMatchObject({ success: false })
  expect(device.taken).toBe(0)
})

it('says why nothing was charged, and does not call open what the terminal refused', async () => {
  // A busy terminal refuses the order itself, so send already brings the error. The two cases
  // below are accepted first, and only poll learns that the card was refused or the guest
  // cancelled.
  device.trouble = { isBusy: true }
  expect(await send(10)).toMatchObject({ success: false, error: 'Terminal jest zajęty' })
  device.trouble = {}
  device.guest = ({ step }) => (step === 'card' ? 'refused' : undefined)
  expect(await poll((await send(10)).transaction_id)).toMatchObject({ status: 'failed', result: 'DECLINED' })
  device.guest = () => 'cancel'
  expect(await poll((await send(10)).transaction_id)).toMatchObject({ status: 'cancelled', result: 'CANCELLED' })
  expect(device.taken).toBe(0)
})

it('finds out later how a payment ended for which the till no longer waits', async () => {
  // Holds the resolver of the guest's promise. Until pay is called the guest is undecided, and the
  // payment stays waiting.
  let pay: (choice?: string) => void = () => undefined
  device.guest = () => new Promise((resolve) => (pay = resolve))
  const { transaction_id = '' } = await send(20)
  expect((await poll(transaction_id)).status).toBe('waiting')
  pay()
  // Five minutes puts the row past the three that the job leaves to the till; a fresh row would
  // not be picked up.
  await ask(`update payment_transactions set created_at = now() - interval '5 minutes' where id = $1`, [transaction_id])
  await settleJob.work({ backend: house.backend, run: ask as never, due: new Date() })
  // Read from the table and not through poll, because poll would settle the payment itself and
  // hide whether the job had done it.
  const [row] = await ask(
    'select status, total_amount::text, gptom_transaction_id as number from payment_transactions where id = $1',
    [transaction_id],
  )
  expect(row).toEqual({ status: 'confirmed', total_amount: '20.00', number: `${terminal}-1` })
})

it('annuls a payment only as it was authorised, and all of it', async () => {
  const paid = await send(30)
  await poll(paid.transaction_id)
  // Asks to annul the terminal's first payment, whichever key it is given. Only the key and the
  // amount vary between the calls.
  const annul = async (idempotency_key: string, amount = 30) =>
    (
      await invoke('send_payment_gptom', {
        body: {
          action: 'create',
          operation: 'VOID',
          payment_terminal_id: terminal,
          amount,
          currency: 'PLN',
          idempotency_key,
          origin_transaction_id: `${terminal}-1`,
          origin_reference: idempotency_key,
        },
      })
    ).data!
  // Writes the REVERSAL row that an annulment needs. An empty payment becomes null through nullif,
  // which leaves the refund tied to no particular payment.
  const authorise = async (amount: string, payment = '') => {
    const key = crypto.randomUUID()
    await ask(
      `insert into payment_transactions (organization_id, branch_id, payment_terminal_id, idempotency_key, transaction_type, amount,
         refunded_payment_id) values ($1, $2, $3, $4, 'REVERSAL', $5, nullif($6, '')::uuid)`,
      [house.north.organization, house.north.branch, terminal, key, amount, payment],
    )
    return key
  }
  const refused = { success: false, error: 'Ten zwrot nie został autoryzowany' }
  // First there is no row for the key, then one that allows 1 of the 30. Both are refused and the
  // device keeps its 3000 grosze, until a row for the full 30 brings it to 0.
  expect(await annul(crypto.randomUUID())).toEqual(refused)
  expect(await annul(await authorise('1'))).toEqual(refused)
  expect(device.taken).toBe(3000)
  const { transaction_id } = await annul(await authorise('30'))
  expect(await poll(transaction_id)).toMatchObject({ status: 'confirmed' })
  expect(device.taken).toBe(0)

  // another card paid the same
  const other = await send(30)
  await poll(other.transaction_id)
  // The authorisation names the second payment, while annul asks for the first. Equal amounts are
  // not enough to make it pass.
  expect(await annul(await authorise('30', other.transaction_id))).toEqual(refused)
})

it('obeys nobody from outside the branch, and gives no key away', async () => {
  const { transaction_id = '' } = await send(10)
  // An administrator, but of the other organisation: the right is refused because of where the
  // person belongs, not for a low role.
  const stranger = await as(house.south.admin)
  expect((await stranger('send_payment_gptom', { body: sale(10) })).error?.status).toBe(403)
  const asked = await stranger('send_payment_gptom', { body: { action: 'poll', transaction_id } })
  expect(asked.error?.status).toBe(403)
  const kept = await ask<{ key: string }>('select gptom_api_key as key from payment_terminals where id = $1', [
    terminal,
  ])
  // The row was inserted with a plain key, and what is stored by now must carry the secret: prefix
  // instead.
  expect(kept[0]!.key).toMatch(/^secret:/)
})

it('closes the day with what the terminal took', async () => {
  await poll((await send(10)).transaction_id)
  await poll((await send(5.5)).transaction_id)
  // The employee used so far has only the right to sales, and a day close needs the right to the
  // configuration. This replaces the shared invoke, so a test added below would run as the
  // administrator too.
  invoke = await as(house.north.admin)
  const begun = await invoke('send_payment_gptom', {
    body: { action: 'batch', payment_terminal_id: terminal, title: 'Zamknięcie dnia' },
  })
  const { task_id = '', batch_id = '' } = begun.data!
  const { data } = await invoke('send_payment_gptom', {
    body: { action: 'batch_poll', payment_terminal_id: terminal, task_id, batch_id },
  })
  // 10 and 5.50 make two sales and 1550 grosze.
  expect(data).toMatchObject({ finished: true, status: 'COMPLETED', batch: { saleCount: 2, totalAmount: 1550 } })
})
