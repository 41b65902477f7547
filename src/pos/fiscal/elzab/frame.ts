/*
 * Builds numbered frames with a checksum and reads the printer's replies back into fields. A frame
 * is STX, number, FS, body, four characters of CRC and ETX. Frames and parser input are hex, while
 * the two helpers for socket data work on raw characters, one for each byte. A reply passes the
 * border check, then the checksum, and only then is its content read for status, command and
 * fields.
 */
import { encodePrinterText, receivedBytes, toHexString } from '../link/bytes'
import { crc16Arc } from '../link/checksums'
import { textOf } from '@/core/waiting'

const STX = 0x02
const ETX = 0x03
const [START, END] = ['\x02', '\x03']
export const FS = '\x1c'
export const GS = '\x1d'
export const RS = '\x1e'

/**
 * The first frame gets 1. After 999 998 the remainder gives 0, and then the count starts again at
 * 1.
 */
let frameNumber = 0

/** Counts all frames that this application builds. */
export const nextElzabFrameNumber = (): number => (frameNumber = (frameNumber + 1) % 999_999)

/** In hex: the body's letters are the command and its blocks. */
export function buildElzabFrame(body: string, number = nextElzabFrameNumber()): string {
  // The checksum covers number, FS and body but not STX and ETX. YSR with number 1 gives 31 1c 59
  // 53 52, followed by 4A17 as four characters.
  const content = encodePrinterText(`${number}${FS}${body}`)
  return toHexString(Uint8Array.of(STX, ...content, ...encodePrinterText(crc16Arc(content)), ETX))
}

/** Of what a socket read, one character for each byte. */
export const isElzabReplyComplete = (received: string): boolean => {
  const start = received.indexOf(START)
  // ETX is looked for from STX on, so the rest of an earlier frame does not end the waiting.
  return start >= 0 && received.includes(END, start)
}

/** Of what a socket read, all but the answers to frames with these numbers. */
export const withoutAnswersTo = (numbers: ReadonlySet<string>, received: string): string =>
  received
    .split(END)
    .filter((frame) => !numbers.has(frame.slice(frame.lastIndexOf(START) + 1).split(GS)[0]!))
    .join(END)

export interface ElzabReply {
  success: boolean
  commandId: string
  /** "SA" when the transmission was sound */
  status: string
  /** the command's answer, or an error code */
  command: string
  /** by their letters */
  fields: Partial<Record<string, string>>
  error?: string
  /**
   * Set when the printer itself reported the error; missing when the reply could not be read.
   * Callers tell a refusal from a lost answer by this.
   */
  errorCode?: string
  rawHex: string
}

const SOUND = 'SA'

export const ELZAB_STATUS_TEXTS: Partial<Record<string, string>> = {
  SA: 'Transmisja bezbłędna',
  SB: 'Niepoprawna długość ramki',
  SC: 'Niepoprawny format pola CRC16',
  SE: 'Niepoprawny format ramki',
  SF: 'Niepoprawny format pola command_id',
  SG: 'Niepoprawny format pola frame_no',
  SH: 'Niepoprawny format pola max_frame_no',
  SI: 'frame_no > max_frame_no',
  SJ: 'Nieznana wartość data_transformation',
  SK: 'Rozkaz podzielony na zbyt wiele ramek',
  SL: 'Rozkaz chwilowo nie może zostać przyjęty',
  SM: 'Niepoprawny format pola direction',
  SN: 'Niepoprawny format pola sender',
}

/**
 * A code that is not listed gets a general text with its number.
 */
export const ELZAB_ERROR_TEXTS: Partial<Record<string, string>> = {
  1: 'Nieprawidłowy rozkaz',
  2: 'Brak papieru',
  3: 'Błąd mechanizmu drukującego',
  10: 'Brak otwartego paragonu',
  11: 'Paragon jest już otwarty',
  12: 'Pole poza zakresem',
  13: 'Brak towaru w bazie',
  14: 'Błąd sumy',
  15: 'Błąd płatności',
}

const unreadable = (rawHex: string, error: string): ElzabReply => ({
  success: false,
  commandId: '',
  status: '',
  command: '',
  fields: {},
  error,
  rawHex,
})

function readContent(content: string, rawHex: string): ElzabReply {
  const [header = '', ...rest] = content.split(FS)
  const [commandId = '', given] = header.split(GS)
  // A reply may leave out its status, as in "1", FS, "LPC"; it then counts as sound.
  const status = given || SOUND
  // Put together again first, so that a further FS stays in the body. What stands before the first
  // GS is the command.
  const [command = '', ...parts] = rest.join(FS).split(GS)
  // The first character is the letter and the rest the value: "J12" becomes J: "12". Empty parts
  // are dropped, and a repeated letter keeps its last value.
  const fields = Object.fromEntries(parts.filter(Boolean).map((part) => [part[0]!, part.slice(1)]))
  const read = { commandId, status, command, fields, rawHex }
  if (status !== SOUND) {
    const error = `Elzab status: ${status} (${ELZAB_STATUS_TEXTS[status] ?? 'nieznany'})`
    return { ...read, success: false, error, errorCode: status }
  }
  // A number alone, or with empty fields as in "14", GS, "A", is an error code. With any filled
  // field the same number counts as an answer.
  if (/^\d+$/.test(command) && Object.values(fields).every((value) => value === '')) {
    const error = ELZAB_ERROR_TEXTS[command] ?? `Błąd komendy Elzab (kod ${command})`
    return { ...read, success: false, error, errorCode: command }
  }
  return { ...read, success: true }
}

/** Reads a reply given in hex. */
export function parseElzabReply(rawHex: string): ElzabReply {
  try {
    const bytes = (rawHex.match(/../g) ?? []).map((digits) => Number.parseInt(digits, 16))
    // Searched from the end, so that of several frames the last finished one is read and the noise
    // around it is ignored.
    const end = bytes.lastIndexOf(ETX)
    const start = bytes.lastIndexOf(STX, end)
    if (end < 0 || start < 0) return unreadable(rawHex, 'Nieprawidłowa ramka (brak STX/ETX)')
    const text = String.fromCharCode(...bytes.slice(start + 1, end))
    const [content, received] = [text.slice(0, -4), text.slice(-4)]
    const computed = crc16Arc(receivedBytes(content))
    if (received !== computed) return unreadable(rawHex, `Błąd CRC (otrzymano: ${received}, obliczono: ${computed})`)
    return readContent(content, rawHex)
  } catch (failure) {
    // Nothing is thrown to the caller; whatever goes wrong becomes an unreadable reply.
    return unreadable(rawHex, `Błąd parsowania odpowiedzi: ${textOf(failure)}`)
  }
}
