import { textOf } from '@/core/waiting'
import { ETX, STX, TAB } from './frame'

export interface PosnetReply {
  success: boolean
  command?: string
  error?: string
  /** the printer's own, or 9999 when it said nothing */
  errorCode?: number
  receiptNumber?: string
  fiscalNumber?: string
  /** by their two letters */
  fields: Partial<Record<string, string>>
}

export const NO_REPLY = 9999
export const NAK = '\x15'

const parameterErrors = [
  'nieznany parametr',
  'brak wymaganego parametru',
  'za długa wartość parametru',
  'wartość poza zakresem',
  'błędna wartość parametru',
  'parametr niedostępny w tym trybie',
  'zbyt wiele parametrów',
  'parametr wymaga innego parametru',
]

const errors: Partial<Record<number, string>> = {
  3: 'Brak papieru w drukarce',
  11: 'W drukarce jest otwarty inny dokument',
  2005: 'W drukarce jest otwarty inny dokument',
  2006: 'W drukarce jest otwarty inny dokument',
  2038: 'W drukarce jest otwarty inny dokument',
  [NO_REPLY]: 'Drukarka nie odpowiedziała (pusta odpowiedź)',
}

export const describePosnetError = (code: number): string => errors[code] ?? `Błąd drukarki Posnet (kod ${code})`

export const describePosnetParamError = (code: number, field?: string): string =>
  (parameterErrors[code - 1] ?? `błąd ${code}`) + (field ? ` (${field})` : '')

const last = (pieces: readonly string[], letters: string) =>
  pieces.findLast((piece) => piece.startsWith(letters))?.slice(letters.length)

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
    const text = reply.replace(STX, '').split(ETX)[0]!
    const [name = '', ...pieces] = text
      .slice(0, text.includes('#') ? text.lastIndexOf('#') : undefined)
      .split(TAB)
      .filter(Boolean)
    const code = pieces.find((piece) => /^\?\d{1,4}$/.test(piece))
    if (code) return readFailure(name, Number(code.slice(1)), pieces)
    if (text.includes(NAK))
      return { success: false, command: name, error: 'Drukarka odrzuciła polecenie (NAK)', fields: {} }
    const fields: PosnetReply['fields'] = Object.fromEntries(
      pieces.filter((piece) => piece.length > 1).map((piece) => [piece.slice(0, 2), piece.slice(2)]),
    )
    return {
      success: true,
      command: name,
      receiptNumber: fields.bn || fields.nr,
      fiscalNumber: fields.fn,
      fields,
    }
  } catch (failure) {
    console.error('[FiscalPrinter] Posnet reply:', textOf(failure))
    return { success: false, error: 'Błąd parsowania odpowiedzi Posnet', fields: {} }
  }
}

const framesIn = (received: string) =>
  received
    .split(ETX)
    .slice(0, -1)
    .map((frame) => frame.slice(frame.lastIndexOf(STX) + 1))

/** The frame that answers this command: an earlier question may have been answered too late. */
export const answerTo = (command: string, received: string): string | undefined =>
  framesIn(received).find((frame) => {
    const [name, ...pieces] = frame.split('#')[0]!.split(TAB)
    return name === command || (name === 'ERR' && (last(pieces, 'cm') || command) === command)
  }) ?? (received.startsWith(NAK) ? NAK : undefined)
