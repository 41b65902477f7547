import type { Line } from './link/PrinterLink'
import { pause } from '@/core/waiting'
import type { Answer, Before, Printout, Sign } from './printer'

export interface Reply {
  success: boolean
  /** Why the printer refuses, for the cashier; a silent one gives no reason. */
  error?: string
  /** Nothing came that could be read. */
  isLost?: boolean
  /** What keeps the printer from answering or going on, such as missing paper: only to be read, nothing follows from it. */
  reason?: string
  /** A document is open; nothing else is begun meanwhile. */
  isOpen?: boolean
  /** Another till is printing. */
  isBusy?: boolean
  /** Refused, as no document is open. */
  isClosed?: boolean
  /** Refused, as the name was sold at a lower VAT rate before. */
  isRateRefused?: boolean
  /** The last document was given up, not printed. */
  isCancelled?: boolean
  receiptNumber?: number
  /** How many receipts came out, where that is not the last one's number. */
  count?: number
  /** How many were given up. */
  cancelled?: number
  fiscalNumber?: string
  /** The last document's. */
  sign?: Sign
  /** A document that was open before has ended meanwhile. */
  followsOther?: boolean
}

/** What every protocol can do, each in its own words. Nothing here throws. */
export interface Dialect {
  ask: (line: Line, command: string, timeoutMs?: number, noDataMs?: number) => Promise<Reply>
  /** Its reply carries the number of the last receipt, where the printer tells it. */
  status: (line: Line, timeoutMs?: number, noDataMs?: number) => Promise<Reply>
  cancel: () => string
  /** How far the open document has got: another till's grows. */
  progress?: (line: Line) => Promise<string | undefined>
  /** It answers questions while an order still waits, so a cancelled document may be open for as long as this. */
  closingMs?: number
  /** The closing's answer has no number: the status has it. */
  tellsNumberLater?: boolean
  /** There are no such numbers. A receipt that cannot be cancelled is closed; one that can may be out all the same. */
  tellsByCancelling?: boolean
  /** It refuses a document without saying that an earlier one is open. */
  hidesOpen?: boolean
}

const TRIES = 2
/** Half seconds after which a document that has not grown is nobody's, and for which one that grows is waited for. */
const PATIENCE = 8
const LONGEST = 120

const cancel = (line: Line, { ask, cancel }: Dialect) => ask(line, cancel(), 8000, 3000)

/**
 * Asks for the beginning of something, or how the printer stands. A link that has fallen silent is opened again. A document that
 * another till is printing is waited for; one that does not change was left open by a failure, and is cancelled first. `isOurs`
 * says that it can be no other till's.
 */
export async function begin(line: Line, dialect: Dialect, command?: string, isOurs = false): Promise<Reply> {
  let [waited, unchanged, reopened] = [0, 0, 0]
  let [isAlive, hasCancelled] = [false, false]
  let seen: string | undefined
  for (;;) {
    const reply = await (command === undefined
      ? dialect.status(line, 10_000, 5000)
      : dialect.ask(line, command, 10_000, 5000))
    // what waits for paper ends once there is some
    if (reply.reason && (reply.isLost || reply.isOpen)) return { ...reply, success: false, isLost: true }
    if (reply.isLost && reopened < TRIES && (await line.reopen())) {
      reopened++
      hasCancelled = false
      continue
    }
    if (!reply.isOpen && !reply.isBusy)
      return { ...reply, followsOther: waited > 0 && (!hasCancelled || !!dialect.progress) }
    if (reply.isBusy) isAlive = true
    const isStill = isOurs || unchanged >= PATIENCE
    if (waited >= LONGEST || (isStill && !reply.isBusy && (isAlive || hasCancelled)))
      return { ...reply, success: false, error: reply.error ?? OPEN }
    if (isStill && !isAlive) {
      hasCancelled = true
      await cancel(line, dialect)
      continue
    }
    const progress = await dialect.progress?.(line)
    const hasGrown = seen !== undefined && progress !== undefined && progress !== seen
    if (hasGrown) isAlive = true
    unchanged = hasGrown ? 0 : unchanged + 1
    seen = progress ?? seen
    waited++
    await pause(500)
  }
}

const OPEN = 'W drukarce jest otwarty inny dokument. Sprawdź ją, a jeśli nie drukuje, wyłącz ją i włącz'

/** Has something done that leaves no document to ask for. */
export async function order(line: Line, dialect: Dialect, command: string, timeoutMs = 10_000): Promise<Answer> {
  const ready = await begin(line, dialect)
  const { success, error, reason } = ready.isLost ? ready : await dialect.ask(line, command, timeoutMs)
  return { success, error: error ?? reason }
}

/** Prints what is no fiscal document; the last frame ends it. */
export async function printForm(line: Line, dialect: Dialect, frames: readonly string[]): Promise<Answer> {
  let { success, error, reason } = await begin(line, dialect, frames[0]!)
  for (const frame of frames.slice(1)) if (success) ({ success, error, reason } = await dialect.ask(line, frame))
  // one that stays open would keep the next receipt from being printed
  if (!success) await dialect.ask(line, frames.at(-1)!, 5000, 2000)
  return { success, error: error ?? reason }
}

interface Asked extends Before {
  /** Only receipts are counted by every printer. */
  isCounted?: boolean
  /** When the closing was sent; left out when that was in another conversation. */
  closedAt?: number
}

/** Somebody waits at the till, and has waited for the closing already. */
const SILENCE = 3000
// no printer that lost its power is back so soon
const RESTART = 10_000

const agree = <Value>(one?: Value, other?: Value) => one === undefined || other === undefined || one === other

/** As far as both are known. */
export const isSameSign = (one: Sign = {}, other: Sign = {}): boolean =>
  agree(one.total, other.total) && agree(one.systemNo, other.systemNo)

const countOf = ({ count, receiptNumber }: Reply) => count ?? receiptNumber

/** What became of a document whose closing got no answer. One that is still open is cancelled. */
export async function findOut(line: Line, dialect: Dialect, asked: Asked): Promise<Printout> {
  const { isCounted = true, closedAt, ...before } = asked
  const { numberBefore, cancelledBefore, sign } = before
  const ask = () => dialect.status(line, 10_000, SILENCE)
  // by now it may be another till's that is open
  let status = closedAt === undefined ? await begin(line, dialect) : await ask()
  let reopened = 0
  if (closedAt !== undefined)
    for (; status.isLost && !status.reason && reopened < TRIES && (await line.reopen()); reopened++)
      status = await ask()
  const waitForEnd = async () => {
    const end = Date.now() + (dialect.closingMs ?? 0)
    while (status.isOpen && !status.reason && Date.now() < end) {
      await pause(500)
      status = await ask()
    }
  }
  const count = () => (isCounted ? countOf(status) : undefined)
  const isKnown = () => count() !== undefined && numberBefore !== null
  const isOut = () =>
    // after more than one somebody else has printed too
    !status.isLost &&
    !status.isCancelled &&
    numberBefore !== null &&
    countOf(status) === numberBefore + 1 &&
    // else it may be another till's, which has given up ours before
    status.cancelled === (cancelledBefore ?? status.cancelled) &&
    isSameSign(status.sign, sign)
  const printed = (): Printout => {
    const { receiptNumber, fiscalNumber } = status
    return { outcome: 'printed', receiptNumber, fiscalNumber, isWhole: true }
  }

  if (isOut()) return printed()
  // it may be what came after the receipt, such as the order's number
  const isOthers = isKnown() && count() !== numberBefore
  const wasOpen = status.isOpen && !status.isLost && !status.reason && !isOthers
  if (wasOpen) {
    const { error } = status
    await cancel(line, dialect)
    status = { ...(await ask()), error }
    await waitForEnd()
    if (isOut()) return printed()
  }

  const { error, reason } = status
  const refused: Printout = { outcome: 'refused', error }
  const mayTellLater = !status.success || status.isOpen
  const unsure: Printout = { outcome: 'unsure', error, reason, ...before, mayTellLater }
  if (status.isLost || status.isOpen) return unsure
  const isMissing = isKnown() && count() === numberBefore
  // after a number more, it may be another till's that was cancelled
  if (status.isCancelled && closedAt !== undefined && (wasOpen || isMissing || !isKnown())) return refused
  if (wasOpen) return isMissing || (closedAt !== undefined && !isKnown()) ? refused : unsure
  const isSameRun = closedAt !== undefined && (reopened === 0 || Date.now() - closedAt < RESTART)
  if (!isMissing && !(dialect.tellsByCancelling && isSameRun)) return unsure

  if (isMissing && !dialect.tellsByCancelling) return refused
  const cancelled = await cancel(line, dialect)
  if (isMissing) return refused
  return cancelled.isClosed ? { outcome: 'printed', isWhole: true } : unsure
}

const refuse = ({ error, reason, isRateRefused }: Reply): Printout => ({
  outcome: 'refused',
  error: error ?? reason,
  isHindered: reason === undefined ? undefined : true,
  isRateRefused,
})

interface Frames {
  opening: readonly string[]
  /** From the first of them on the document may be closed, whatever the answer. */
  closing: readonly string[]
  sign?: Sign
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
  const { opening, closing, sign } = build()
  let before: Reply
  let reply: Reply
  do {
    // where it can be told, what is open may be another till's by now
    const isOurs = isAgain && !dialect.progress
    before = await begin(line, dialect, undefined, isOurs)
    if (before.isLost || before.isOpen || before.isBusy) return refuse(before)
    reply = opening[0] ? await begin(line, dialect, opening[0], isOurs) : { success: true }
    // the number before it is another one by now
    if (reply.success && reply.followsOther) {
      if (!dialect.progress) await cancel(line, dialect)
      else before = await dialect.status(line)
    }
  } while (reply.success && reply.followsOther && !dialect.progress)
  const numberBefore = dialect.tellsByCancelling ? null : (countOf(before) ?? null)

  let { receiptNumber, fiscalNumber } = reply
  const hear = async (frame: string, timeoutMs: number) => {
    reply = await dialect.ask(line, frame, timeoutMs)
    receiptNumber = reply.receiptNumber ?? receiptNumber
    fiscalNumber = reply.fiscalNumber ?? fiscalNumber
  }
  for (const frame of opening.slice(1)) if (reply.success) await hear(frame, 10_000)
  if (!reply.success) {
    const refused = refuse(reply)
    // nothing was closed yet, so it can begin once more
    if (reply.isLost && !reply.reason && tries > 1 && (await line.reopen())) return again()
    if (!reply.isBusy && !reply.isClosed) await cancel(line, dialect)
    return refused
  }

  const mark: Before = { numberBefore, cancelledBefore: before.cancelled, sign }
  if (isCounted) await line.willClose(mark)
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
      const refused = refuse(reply)
      if (!reply.isClosed && !reply.isCancelled) await cancel(line, dialect)
      return dialect.hidesOpen && tries > 1 ? again() : refused
    }
    const { reason } = reply
    if (reason) return { outcome: 'unsure', reason, ...mark, mayTellLater: true }
    const found = await findOut(line, dialect, { ...mark, isCounted, closedAt })
    if (found.outcome === 'printed') {
      for (const rest of closing.slice(index + 1)) await hear(rest, 10_000)
      return { ...found, receiptNumber: found.receiptNumber ?? receiptNumber }
    }
    return found.outcome === 'refused' && tries > 1 ? again() : { ...found, error }
  }
  if (isCounted && dialect.tellsNumberLater) {
    const now = await dialect.status(line, 5000, SILENCE)
    // another till's that was cancelled has a number, too
    const isLast = numberBefore !== null && countOf(now) === numberBefore + 1 && now.cancelled === before.cancelled
    if (isLast) ({ receiptNumber } = now)
  }
  return { outcome: 'printed', receiptNumber, fiscalNumber, isWhole: true }
}
