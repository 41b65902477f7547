/*
 * Answers a shop's calls to the provider without any network: montonioApi takes an account and
 * gives back a function that is called much like fetch. A request is first authenticated by its
 * HS256 token, then routed by method and path, and an order's fields are checked before it gets a
 * payment address. Nothing is stored here, as the token travels on inside that address and carries
 * the order with it.
 */
import { randomUUID } from 'node:crypto'
import { jwtVerify } from 'jose'
import { type Account, standInPath } from '../provider'

const answer = (status: number, body: object) => Response.json(body, { status })

const needed = ['merchantReference', 'returnUrl', 'notificationUrl', 'grandTotal', 'currency', 'locale', 'payment']
const offered = { blik: {}, cardPayments: {}, paymentInitiation: {} }

interface Request {
  method?: string
  headers?: Record<string, string>
  body?: string
}

/** The provider's interface for shops, as it accepts and refuses. A payment's page brings its order along, signed. */
export const montonioApi =
  ({ id, secret }: Account) =>
  async (address: string, { method = 'GET', headers = {}, body = '{}' }: Request = {}): Promise<Response> => {
    // A POST without data yields the text "undefined", which is no token and so ends in the 401
    // below.
    const token =
      method === 'POST'
        ? String((JSON.parse(body) as { data?: string }).data)
        : (headers.authorization ?? '').replace(/^Bearer /, '')
    // A bad signature, another typ or a past expiry becomes null here, so the caller gets an
    // answer and not an exception.
    const signed = await jwtVerify<Record<string, unknown>>(token, new TextEncoder().encode(secret), {
      algorithms: ['HS256'],
      typ: 'JWT',
    }).catch(() => null)
    // jwtVerify checks exp only where there is one, so a token without it has to be refused here.
    if (signed?.payload.accessKey !== id || !signed.payload.exp) return answer(401, { message: 'INVALID_TOKEN' })
    const path = `${method} ${new URL(address).pathname}`
    if (path === 'GET /stores/payment-methods') return answer(200, { paymentMethods: offered })
    if (path !== 'POST /orders') return answer(404, { message: `Cannot ${path}` })

    const asked = signed.payload
    const { method: way = '', amount, currency } = (asked.payment ?? {}) as Record<string, unknown>
    // A falsy value counts as missing, so a grandTotal of 0 is refused. Amounts are compared
    // strictly: "36" as text fails even when both sides are the same.
    const wrong = [
      ...needed.filter((name) => !asked[name]),
      ...(typeof asked.grandTotal === 'number' && amount === asked.grandTotal ? [] : ['payment.amount']),
      ...(String(way) in offered ? [] : ['payment.method']),
      ...(currency === asked.currency ? [] : ['payment.currency']),
    ]
    if (wrong.length > 0) return answer(400, { message: wrong.map((name) => `${name} is not valid`) })
    const page = `${new URL(String(asked.returnUrl)).origin}${standInPath}?token=${token}`
    return answer(201, { uuid: randomUUID(), paymentUrl: page })
  }
