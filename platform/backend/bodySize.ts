import type { MiddlewareHandler } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import { Refusal } from './refusal'

/** Nothing that a guest asks for takes more. */
export const guestBytes = 64 * 1024

export function refuseLarger(bytes: number): never {
  throw new Refusal(413, '54000', `A request holds at most ${bytes} bytes`)
}

/** Refuses a request with a larger body before it is read; a guest's has to be small. */
export function bodyAtMost(bytes: number, fromGuests = guestBytes): MiddlewareHandler {
  const forUsers = limit(bytes)
  const forGuests = limit(Math.min(bytes, fromGuests))
  return (context, next) =>
    context.req.header('authorization')?.includes('.') ? forUsers(context, next) : forGuests(context, next)
}

function limit(bytes: number): MiddlewareHandler {
  const counted = bodyLimit({ maxSize: bytes, onError: () => refuseLarger(bytes) })
  return async (context, next) => {
    const length = context.req.header('content-length')
    // only what does not tell its length has to be counted as it comes, which is slow
    if (length === undefined || context.req.header('transfer-encoding')) return counted(context, next)
    return Number(length) > bytes ? refuseLarger(bytes) : next()
  }
}
