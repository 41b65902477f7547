// Loaded into the server before anything else, and into its database's thread: the sample restaurant then opens on the same
// evening, with the same guests, whenever pictures are taken.
import crypto from 'node:crypto'
import { syncBuiltinESMExports } from 'node:module'
import { threadId } from 'node:worker_threads'

const Real = Date
const start = Real.now()
const moment = Real.parse(process.env.MOMENT)
// a minute passes as a second: what has happened one after the other keeps its order, however slow the machine is
const now = () => moment + Math.floor((Real.now() - start) / 60)

globalThis.Date = class Date extends Real {
  constructor(...values) {
    super(...(values.length > 0 ? values : [now()]))
  }
  static now() {
    return now()
  }
  static [Symbol.hasInstance](value) {
    return value instanceof Real
  }
}

/** Its own for each process and thread: ids that one of them gives are not given again by the next. */
const digest = crypto
  .createHash('sha256')
  .update(`${process.argv.slice(2).join(' ')} ${threadId}`)
  .digest()
let state = digest.readUInt32LE()
const next = () => {
  state = (state + 0x6d2b79f5) | 0
  let mixed = Math.imul(state ^ (state >>> 15), state | 1)
  mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
  return (mixed ^ (mixed >>> 14)) >>> 0
}
const fill = (target) => {
  const bytes = new Uint8Array(target.buffer ?? target, target.byteOffset ?? 0, target.byteLength)
  for (let place = 0; place < bytes.length; place++) bytes[place] = next() >>> 24
  return target
}
Math.random = () => next() / 2 ** 32
crypto.randomFillSync = fill
crypto.randomBytes = (size) => fill(Buffer.alloc(size))
globalThis.crypto.getRandomValues = fill
syncBuiltinESMExports()
