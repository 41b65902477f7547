import type { Line } from './link/PrinterLink'
import { pause } from '@/core/waiting'
import type { Answer, Printout } from './printer'

export interface Reply {
  success: boolean
  /** Why the printer refuses, for the cashier; a silent one gives no reason. */
  error?: string
  /** Nothing came that could be read. */
  isLost?: boolean
  /** Refused, as another document is still open. */
  isOpen?: boolean
  /** Refused, as no document is open. */
  isClosed?: boolean
  receiptNumber?: number
  fiscalNumber?: string
}

/** What every protocol can do, each in its own words. Nothing here throws. */
export interface Dialect {
  ask: (line: Line, command: string, timeoutMs?: number, noDataMs?: number) => Promise<Reply>
  /** Its reply carries the number of the last receipt, where the printer tells it. */
  status: () => string
  cancel: () => string
  /** There are no such numbers. A receipt that cannot be cancelled is closed; one that can may be out all the same. */
  tellsByCancelling?: boolean
  /** It refuses a document without saying that an earlier one is open. */
  hidesOpen?: boolean
}

const TRIES = 2
/** Half seconds for which another till may still be printing. */
const PATIENCE = 8

const cancel = (line: Line, { ask, cancel }: Dialect) => ask(line, cancel(), 8000, 3000)

/**
 * Asks for the beginning of something. A link that has fallen silent is opened again, and what an earlier failure left open is
 * cancelled first; `isOurs` says that it can be no other till's.
 */
export async function begin(line: Line, dialect: Dialect, command: string, isOurs = false): Promise<Reply> {
  let patience = isOurs ? 0 : PATIENCE
  let hasCancelled = false
  for (let reopened = 0; ;) {
    const reply = await dialect.ask(line, command, 10_000, 5000)
    if (reply.isOpen && patience > 0) {
      patience--
      await pause(500)
    } else if (reply.isOpen && !hasCancelled) {
      hasCancelled = true
      await cancel(line, dialect)
    } else if (reply.isLost && reopened < TRIES && (await line.reopen())) {
      reopened++
      patience = 0
      hasCancelled = false
    } else return reply
  }
}

/** Has something done that leaves no document to ask for. */
export async function order(line: Line, dialect: Dialect, command: string, timeoutMs = 10_000): Promise<Answer> {
  const ready = await begin(line, dialect, dialect.status())
  const { success, error } = ready.isLost ? ready : await dialect.ask(line, command, timeoutMs)
  return { success, error }
}

/** Prints what is no fiscal document; the last frame ends it. */
export async function printForm(line: Line, dialect: Dialect, frames: readonly string[]): Promise<Answer> {
  let { success, error } = await begin(line, dialect, frames[0]!)
  for (const frame of frames.slice(1)) if (success) ({ success, error } = await dialect.ask(line, frame))
  // one that stays open would keep the next receipt from being printed
  if (!success) await dialect.ask(line, frames.at(-1)!, 5000, 2000)
  return { success, error }
}

interface Asked {
  numberBefore: number | null
  /** Only receipts are counted by every printer. */
  isCounted?: boolean
  /** When the closing was sent; left out when that was in another conversation. */
  closedAt?: number
}

/** Somebody waits at the till, and has waited for the closing already. */
const SILENCE = 3000
// no printer that lost its power is back so soon
const RESTART = 10_000

/** What became of a document whose closing got no answer. One that is still open is cancelled. */
export async function findOut(line: Line, dialect: Dialect, asked: Asked): Promise<Printout> {
  const { numberBefore, isCounted = true, closedAt } = asked
  let status = await dialect.ask(line, dialect.status(), 10_000, SILENCE)
  let reopened = 0
  for (; status.isLost && reopened < TRIES && (await line.reopen()); reopened++)
    status = await dialect.ask(line, dialect.status(), 10_000, SILENCE)

  // it may be what came after the receipt, such as the order's number
  const wasOpen = status.isOpen
  if (wasOpen) {
    await cancel(line, dialect)
    status = { ...(await dialect.ask(line, dialect.status(), 10_000, SILENCE)), error: status.error }
  }

  const { receiptNumber, fiscalNumber, error } = status
  const refused: Printout = { outcome: 'refused', error }
  const unsure: Printout = { outcome: 'unsure', error, numberBefore, mayTellLater: !status.success }
  if (status.isLost) return unsure
  // after more than one somebody else has printed too
  if (numberBefore !== null && receiptNumber === numberBefore + 1)
    return { outcome: 'printed', receiptNumber, fiscalNumber, isWhole: true }
  const isMissing = isCounted && receiptNumber !== undefined && receiptNumber === numberBefore
  if (wasOpen) return isMissing || closedAt !== undefined ? refused : unsure
  const isSameRun = closedAt !== undefined && (reopened === 0 || Date.now() - closedAt < RESTART)
  if (!isMissing && !(dialect.tellsByCancelling && isSameRun)) return unsure

  const cancelled = await cancel(line, dialect)
  if (isMissing) return refused
  return cancelled.isClosed ? { outcome: 'printed', isWhole: true } : unsure
}

interface Frames {
  opening: readonly string[]
  /** From the first of them on the document may be closed, whatever the answer. */
  closing: readonly string[]
}

/** Prints a document that goes to the printer frame by frame. */
export async function printFrames(
  line: Line,
  dialect: Dialect,
  build: () => Frames,
  isCounted = true,
  tries = TRIES,
): Promise<Printout> {
  const again = () => printFrames(line, dialect, build, isCounted, tries - 1)
  const isAgain = tries < TRIES
  const before = await begin(line, dialect, dialect.status(), isAgain)
  if (before.isLost) return { outcome: 'refused', error: before.error }
  const numberBefore = dialect.tellsByCancelling ? null : (before.receiptNumber ?? null)

  const { opening, closing } = build()
  let reply: Reply = opening[0] ? await begin(line, dialect, opening[0], isAgain) : { success: true }
  let { receiptNumber, fiscalNumber } = reply
  const hear = async (frame: string, timeoutMs: number) => {
    reply = await dialect.ask(line, frame, timeoutMs)
    receiptNumber = reply.receiptNumber ?? receiptNumber
    fiscalNumber = reply.fiscalNumber ?? fiscalNumber
  }
  for (const frame of opening.slice(1)) if (reply.success) await hear(frame, 10_000)
  if (!reply.success) {
    // nothing was closed yet, so it can begin once more
    if (reply.isLost && tries > 1 && (await line.reopen())) return again()
    await cancel(line, dialect)
    return { outcome: 'refused', error: reply.error }
  }

  if (isCounted) await line.willClose(numberBefore)
  const closedAt = Date.now()
  let isNumbered = false
  for (const [index, frame] of closing.entries()) {
    await hear(frame, 15_000)
    // its sum was accepted and it is open no longer: it is out, and another till may have begun the next one
    isNumbered ||= reply.success && reply.receiptNumber !== undefined
    if (reply.success || (index > 0 && reply.isClosed)) continue
    if (isNumbered) {
      // it is out, whatever becomes of the rest
      if (reply.isLost && (await line.reopen())) await hear(frame, 10_000)
      continue
    }
    const { error, isLost } = reply
    if (!isLost && index === 0) {
      await cancel(line, dialect)
      return dialect.hidesOpen && tries > 1 ? again() : { outcome: 'refused', error }
    }
    const found = await findOut(line, dialect, { numberBefore, isCounted, closedAt })
    if (found.outcome === 'printed') {
      for (const rest of closing.slice(index + 1)) await hear(rest, 10_000)
      return { ...found, receiptNumber: found.receiptNumber ?? receiptNumber }
    }
    return found.outcome === 'refused' && tries > 1 ? again() : { ...found, error }
  }
  return { outcome: 'printed', receiptNumber, fiscalNumber, isWhole: true }
}
