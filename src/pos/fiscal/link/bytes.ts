const polish = 'ąćęłńóśźżĄĆĘŁŃÓŚŹŻ'
const windows1250 = [
  0xb9, 0xe6, 0xea, 0xb3, 0xf1, 0xf3, 0x9c, 0x9f, 0xbf, 0xa5, 0xc6, 0xca, 0xa3, 0xd1, 0xd3, 0x8c, 0x8f, 0xaf,
]

function byteOf(unit: string): number {
  const at = polish.indexOf(unit)
  return at < 0 ? unit.charCodeAt(0) & 0xff : windows1250[at]!
}

/** Text as fiscal printers read it: a byte for each character. */
export const encodePrinterText = (text: string): Uint8Array => Uint8Array.from(text.split(''), byteOf)

/** Without anything that a printer would take for the end of a field or for a command. */
export const cleanPrinterText = (text: string): string =>
  text
    .split('')
    .map((unit) => (byteOf(unit) < 0x20 ? ' ' : unit))
    .join('')

export const toHexString = (bytes: Uint8Array): string =>
  Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')

/** What a socket read: one character is one byte. */
export const receivedBytes = (received: string): Uint8Array =>
  Uint8Array.from(received.split(''), (unit) => unit.charCodeAt(0))
