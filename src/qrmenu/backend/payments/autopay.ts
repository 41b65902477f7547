import { createHash, timingSafeEqual } from 'node:crypto'
import type { Backend } from '#backend/backend'
import { type Account, addressOf, type Charge, type Notice, type PaymentPage, standInPath } from './provider'

/** All values in their order, closed by the key that both sides know. */
const hashOf = (values: readonly string[], { secret }: Account) =>
  createHash('sha256')
    .update([...values, secret].join('|'))
    .digest('hex')

function isGenuine(values: readonly string[], hash: string, account: Account): boolean {
  const [expected, given] = [Buffer.from(hashOf(values, account)), Buffer.from(hash.toLowerCase())]
  return expected.length === given.length && timingSafeEqual(expected, given)
}

/** The provider takes 32 letters and digits as the number of an order. */
const shortId = (order: string) => order.replaceAll('-', '')
const longId = (order: string) => order.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5')

/** The guest's browser posts this form itself; the provider hears of the payment by it. */
export function beginAutopay(backend: Backend, account: Account, charge: Charge): PaymentPage {
  const fields = {
    ServiceID: account.id,
    OrderID: shortId(charge.order),
    Amount: charge.amount.toFixed(2),
    Description: `Zamowienie ${charge.orderNumber}`,
    Currency: 'PLN',
    // nobody waits for the order any longer
    ValidityTime: charge.payableUntil,
    // a value that holds the sign between values could be read as several, and so as a notice of success
    ReturnURL: charge.returnUrl.replaceAll('|', '%7C'),
  }
  return {
    payment_url: addressOf(backend, 'autopay', account) ?? `${new URL(charge.returnUrl).origin}${standInPath}`,
    form_data: { ...fields, Hash: hashOf(Object.values(fields), account) },
  }
}

/** The fields of a form that this server has signed for the account. */
export function readForm(account: Account, form: URLSearchParams): Record<string, string> | null {
  const { Hash = '', ...fields } = Object.fromEntries(form)
  return isGenuine(Object.values(fields), Hash, account) ? fields : null
}

export const orderOfForm = (form: URLSearchParams) => longId(form.get('OrderID') ?? '')

const unescaped = (text: string) =>
  text.replace(
    /&(lt|gt|quot|apos|amp);/g,
    (_, name: string) => ({ lt: '<', gt: '>', quot: '"', apos: "'" })[name] ?? '&',
  )

/** The values of a notice by their names, in the order in which they are signed. */
function readNotice(body: string): { names: Record<string, string>; values: string[]; hash: string } {
  const xml = Buffer.from(new URLSearchParams(body).get('transactions') ?? '', 'base64').toString('utf8')
  const entries = [...xml.matchAll(/<(\w+)>([^<]*)<\/\1>/g)].map(
    ([, name, value]) => [name!, unescaped(value!)] as const,
  )
  const signed = entries.filter(([name]) => name !== 'hash')
  return {
    // what the provider knows of the guest comes last, and may repeat a name
    names: Object.fromEntries(signed.map(([name, value]) => [name, value.trim()] as const).reverse()),
    // signed as they stand
    values: signed.map(([, value]) => value).filter(Boolean),
    hash: entries.find(([name]) => name === 'hash')?.[1].trim() ?? '',
  }
}

export const orderOfNotice = (body: string) => longId(readNotice(body).names.orderID ?? '')

const outcomes: Record<string, Notice['outcome']> = { SUCCESS: 'paid', FAILURE: 'failed' }

export function readAutopay(account: Account, body: string): Notice | null {
  const { names, values, hash } = readNotice(body)
  if (names.serviceID !== account.id || names.currency !== 'PLN' || !isGenuine(values, hash, account)) return null
  return {
    outcome: outcomes[names.paymentStatus ?? ''] ?? null,
    amount: Number(names.amount),
    reference: names.remoteID ?? '',
  }
}

const element = (name: string, content: string) => `<${name}>${content}</${name}>`

/** The provider repeats its notice until it is told this. */
export function confirmAutopay(account: Account, order: string): string {
  const confirmation = 'CONFIRMED'
  const hash = hashOf([account.id, shortId(order), confirmation], account)
  const confirmed = element('orderID', shortId(order)) + element('confirmation', confirmation)
  return `<?xml version="1.0" encoding="UTF-8"?>${element(
    'confirmationList',
    element('serviceID', account.id) +
      element('transactionsConfirmations', element('transactionConfirmed', confirmed)) +
      element('hash', hash),
  )}`
}

/** A notice as the provider sends it. */
export function writeNotice(account: Account, told: Record<string, string | Record<string, string>>): string {
  const write = (values: typeof told): string[] =>
    Object.entries(values).map(([name, value]) =>
      element(name, typeof value === 'string' ? value : write(value).join('')),
    )
  const fields = write(told)
  const values = Object.values(told).flatMap((value) => (typeof value === 'string' ? value : Object.values(value)))
  const hash = hashOf([account.id, ...values], account)
  const xml = element(
    'transactionList',
    element('serviceID', account.id) +
      element('transactions', element('transaction', fields.join(''))) +
      element('hash', hash),
  )
  return new URLSearchParams({ transactions: Buffer.from(xml).toString('base64') }).toString()
}
