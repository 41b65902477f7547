// Loaded into the server before anything else, and into its database's thread: the sample restaurant then opens on the same
// evening, with the same guests, whenever pictures are taken.
import crypto from 'node:crypto'
import { syncBuiltinESMExports } from 'node:module'
import { isMainThread, threadId } from 'node:worker_threads'

const Real = Date
const start = Real.now()
const moment = Real.parse(process.env.MOMENT)
// In the database a minute passes as a second: what has happened one after the other keeps its order, however slow the machine
// is. Elsewhere time all but stands still, for documents bear the second in which they were written.
const now = () => {
  const passed = Real.now() - start
  return moment + (isMainThread ? Math.floor(passed / 600_000) * 1000 : Math.floor(passed / 60))
}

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

/**
 * Each place in the code draws its own numbers, so that it does not matter in which order requests come. They differ from
 * process to process and thread to thread: ids that one of them gives are not given again by the next.
 */
const place = `${process.argv.slice(2).join(' ')} ${threadId}`
const drawn = new Map()
function draw(size) {
  // by their names: line numbers change with every build
  const caller = new Error().stack
    .split('\n')
    .slice(3, 7)
    .map((line) => line.replace(/\(.*|\S*:\d+:\d+/, ''))
    .join()
  const times = (drawn.get(caller) ?? 0) + 1
  drawn.set(caller, times)
  const bytes = Buffer.alloc(size)
  for (let at = 0; at < size; at += 32)
    crypto.createHash('sha256').update(`${place} ${caller} ${times} ${at}`).digest().copy(bytes, at)
  return bytes
}
const fill = (target) => {
  new Uint8Array(target.buffer ?? target, target.byteOffset ?? 0, target.byteLength).set(draw(target.byteLength))
  return target
}
Math.random = () => draw(4).readUInt32LE() / 2 ** 32
crypto.randomFillSync = fill
crypto.randomBytes = (size) => draw(size)
crypto.randomUUID = () =>
  draw(16)
    .toString('hex')
    .replace(/(.{8})(.{4}).(.{3}).(.{3})(.{12})/, '$1-$2-4$3-8$4-$5')
globalThis.crypto.getRandomValues = fill
syncBuiltinESMExports()
