import { nearestLetters } from './letters'

// fiscal printers know Windows-1250
const decoder = new TextDecoder('windows-1250')
const bytes = new Map(Array.from({ length: 256 }, (_, byte) => [decoder.decode(Uint8Array.of(byte)), byte]))

/** Text as fiscal printers read it: a byte for each character. */
export const encodePrinterText = (text: string): Uint8Array =>
  Uint8Array.from(text, (letter) => bytes.get(letter) ?? bytes.get('?')!)

/** In letters that fiscal printers have, without anything that they would take for the end of a field or for a command. */
export const cleanPrinterText = (text: string): string =>
  nearestLetters(text.replace(/\p{Cc}/gu, ' '), (letter) => bytes.has(letter))

/** What stands on a receipt for a name: without a letter or a digit the whole receipt would be refused. */
export function receiptLineName(name: string, longest: number): string {
  const known = cleanPrinterText(name).slice(0, longest)
  return /[\p{L}\p{N}]/u.test(known) ? known : 'Pozycja'
}

/** In pieces that fit into a line of the paper; a blank line stays one. */
export const inLines = (text: string, columns: number): string[] => {
  const known = cleanPrinterText(text)
  const pieces = Array.from({ length: Math.ceil(known.length / columns) }, (_, index) =>
    known.slice(index * columns, (index + 1) * columns),
  )
  return pieces.length > 0 ? pieces : [' ']
}

export const toHexString = (bytes: Uint8Array): string =>
  Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')

/** What a socket read: one character is one byte. */
export const receivedBytes = (received: string): Uint8Array =>
  Uint8Array.from(received.split(''), (unit) => unit.charCodeAt(0))
