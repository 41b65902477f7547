import type { MiddlewareHandler } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import { Refusal } from './refusal'

/** Refuses a request with a larger body before it is read. */
export function bodyAtMost(bytes: number): MiddlewareHandler {
  const tooLarge = () => new Refusal(413, '54000', `A request holds at most ${bytes} bytes`).toResponse()
  const counted = bodyLimit({ maxSize: bytes, onError: tooLarge })
  return async (context, next) => {
    const length = context.req.header('content-length')
    // only what does not tell its length has to be counted as it comes, which is slow
    if (length === undefined || context.req.header('transfer-encoding')) return counted(context, next)
    return Number(length) > bytes ? tooLarge() : next()
  }
}
