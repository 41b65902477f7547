/*
 * Reads what a Posnet printer sends back and words its error codes in Polish for the cashier. From
 * the received text answerTo picks the frame that belongs to a command, and parsePosnetReply turns
 * a frame into two-letter fields or into a failure with a message. Failures take their words from
 * two tables, one for general codes and one for faulty parameters. Silence is a failure with a
 * code of its own.
 */
import { textOf } from '@/core/waiting'
import { ETX, STX, TAB } from './frame'

/**
 * A failure carries an empty fields object, so callers may read a field without checking success
 * first.
 */
export interface PosnetReply {
  success: boolean
  command?: string
  error?: string
  /** the printer's own, or 9999 when it said nothing */
  errorCode?: number
  receiptNumber?: string
  /** by their two letters */
  fields: Partial<Record<string, string>>
}

export const NO_REPLY = 9999
export const NAK = '\x15'

const NOT_UNDERSTOOD = 'Drukarka nie rozumie polecenia'
const OPEN = 'W drukarce jest otwarty inny dokument'
const TOO_FAST = 'Drukarka nie nadąża'
const SUMS_DIFFER = 'Drukarka liczy inną sumę'
const SERVICE = 'Sprzedaż na drukarce jest zablokowana: wezwij serwis'

/**
 * Both ends are included: 2801 to 2809 gives nine codes.
 */
const codesFrom = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index)

/**
 * Written with one text for many codes, then turned round into a map from code to text. Should a
 * code be listed twice, the later row wins.
 */
const errors = new Map(
  (
    [
      [NOT_UNDERSTOOD, 1, 2, 3, 5, 6, 10, 15],
      [TOO_FAST, 11, 14],
      ['Na tej drukarce drukuje inna kasa. Spróbuj za chwilę', 41],
      ['Od ostatniego raportu dobowego nic nie sprzedano', 382],
      ['Najpierw wydrukuj zaległy raport dobowy', 383],
      ['Drukarka jest ustawiona na protokół Thermal: wybierz w jej menu Posnet', 499],
      ['Zapłata się nie zgadza', 1953, 1962, 2054],
      ['Na paragonie nic nie zostało do zapłaty', 1985, 1992, 2041],
      ['Drukarka nie ma tej stawki VAT', 2000, 2102],
      ['W drukarce nie jest otwarty żaden paragon', 2005],
      [OPEN, 2038, 2062, 2506],
      ['Pozycja ma cenę, ilość albo wartość 0', 2006, 2007, 2009],
      ['Sumy dnia się nie mieszczą: wydrukuj raport dobowy', 2010],
      ['Nazwa pozycji nie ma ani litery, ani cyfry', 2104],
      ['Drukarka sprzedawała tę nazwę z niższą stawką VAT', 2106],
      [SUMS_DIFFER, ...codesFrom(2801, 2809)],
      [SERVICE, 387, ...codesFrom(484, 488), 1039, 2036, 2904, 3733, 3735],
      ['Drukarka nie odpowiedziała (pusta odpowiedź)', NO_REPLY],
    ] as [text: string, ...codes: number[]][]
  ).flatMap(([text, ...codes]) => codes.map((code) => [code, text] as const)),
)

/**
 * These show their text alone, while 383, for one, ends in "(kod 383)".
 */
const UNNUMBERED = new Set([NO_REPLY, 41, 2038, 2062, 2506])

/** The number is for whoever is called to help. */
export function describePosnetError(code: number): string {
  const text = errors.get(code)
  if (!text) return `Błąd drukarki Posnet (kod ${code})`
  return UNNUMBERED.has(code) ? text : `${text} (kod ${code})`
}

/**
 * Parameter faults number differently from the map above: 3 there is a command not understood,
 * here it is a wrong value.
 */
const parameterErrors: Partial<Record<number, string>> = { 3: 'błędna wartość', 10: 'za długa wartość' }

export const describePosnetParamError = (code: number, field?: string): string =>
  (parameterErrors[code] ?? `błąd ${code}`) + (field ? ` (${field})` : '')

/**
 * Gives what follows the letters in the last piece that starts with them: "cmtrline" gives
 * "trline". No such piece gives undefined.
 */
const last = (pieces: readonly string[], letters: string) =>
  pieces.findLast((piece) => piece.startsWith(letters))?.slice(letters.length)

/**
 * An ERR frame names the faulty command in cm and the field in fd, so ?3 with cmtrline and fdvt is
 * worded as a wrong value of vt in trline. Any other frame with a code, or an ERR without cm, is
 * worded from the map.
 */
function readFailure(name: string, code: number, pieces: readonly string[]): PosnetReply {
  const [command, field] = [last(pieces, 'cm'), last(pieces, 'fd')]
  const error =
    name === 'ERR' && command
      ? `Błąd Posnet w ${command}${field ? ` (pole: ${field})` : ''}: ${describePosnetParamError(code, field)}`
      : describePosnetError(code)
  return { success: false, command: command ?? name, error, errorCode: code, fields: {} }
}

export function parsePosnetReply(reply: string): PosnetReply {
  try {
    if (reply.trim() === '')
      return { success: false, error: describePosnetError(NO_REPLY), errorCode: NO_REPLY, fields: {} }
    // What is left is the first frame without its start and end bytes. The checksum is cut at the
    // last #, as a value may hold one, and the empty pieces between tabs are dropped.
    const text = reply.replace(STX, '').split(ETX)[0]!
    const [name = '', ...pieces] = text
      .slice(0, text.includes('#') ? text.lastIndexOf('#') : undefined)
      .split(TAB)
      .filter(Boolean)
    // Looked for before the fields are read, as otherwise a refusal would pass for a success with
    // odd fields.
    const code = pieces.find((piece) => /^\?\d{1,4}$/.test(piece))
    if (code) return readFailure(name, Number(code.slice(1)), pieces)
    // No errorCode is set, so ask does not take a refusal for a lost answer.
    if (text.includes(NAK))
      return { success: false, command: name, error: 'Drukarka odrzuciła polecenie (NAK)', fields: {} }
    // "bn7" becomes bn with "7", and "bn" alone becomes bn with empty text. A single letter is no
    // field, and of a repeated one the last stays.
    const fields: PosnetReply['fields'] = Object.fromEntries(
      pieces.filter((piece) => piece.length > 1).map((piece) => [piece.slice(0, 2), piece.slice(2)]),
    )
    // An empty bt falls through to nr as well, which is why this is || and not ??.
    return {
      success: true,
      command: name,
      receiptNumber: fields.bt || fields.nr,
      fields,
    }
  } catch (failure) {
    console.error('[FiscalPrinter] Posnet reply:', textOf(failure))
    return { success: false, error: 'Błąd parsowania odpowiedzi Posnet', fields: {} }
  }
}

/**
 * What follows the last end byte is not a whole frame yet and is dropped. Taking the last start
 * byte skips noise or a broken-off frame before it.
 */
const framesIn = (received: string) =>
  received
    .split(ETX)
    .slice(0, -1)
    .map((frame) => frame.slice(frame.lastIndexOf(STX) + 1))

/** The frame that answers this command: an earlier question may have been answered too late. */
export const answerTo = (command: string, received: string): string | undefined =>
  framesIn(received).find((frame) => {
    const [name, ...pieces] = frame.split('#')[0]!.split(TAB)
    // An ERR that names no command is taken as the answer to this one; one that names another
    // command is passed over. A NAK at the start counts when no frame fits.
    return name === command || (name === 'ERR' && (last(pieces, 'cm') || command) === command)
  }) ?? (received.startsWith(NAK) ? NAK : undefined)
