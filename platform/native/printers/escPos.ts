/*
 * Turns a stream of ESC/POS bytes into pieces of paper. The reader made by `speak` cuts off one
 * command or one run of text at a time, and the `carryOut` of each changes the style, code page
 * and lines held in the closure. Lines gather there until a cut hands them to the printer.
 */
import type { PaperLine } from './paper'
import type { Command, Model, Printer, Reader } from './Printer'

const LF = 0x0a
const isCommand = (byte: number) => byte >= 0x1b && byte <= 0x1d
const COLUMNS = 48

/** What stands after each command, in bytes. */
const lengths: Record<string, number> = {
  '\x1b@': 0,
  '\x1bE': 1,
  '\x1ba': 1,
  '\x1bp': 3,
  '\x1bt': 1,
  '\x1c.': 0,
  '\x1d!': 1,
  '\x1dV': 1,
}

const LATIN_2 = 18
const latin2 =
  'ÇüéâäůćçłëŐőîŹÄĆÉĹĺôöĽľŚśÖÜŤťŁ×čáíóúĄąŽžĘę¬źČş«»░▒▓│┤ÁÂĚŞ╣║╗╝Żż┐' +
  '└┴┬├─┼Ăă╚╔╩╦╠═╬¤đĐĎËďŇÍÎě┘┌█▄ŢŮ▀ÓßÔŃńňŠšŔÚŕŰýÝţ´\u00ad˝˛ˇ˘§÷¸°¨˙űŘř■\u00a0'

/** Reads what a receipt printer is sent; it answers nothing, and prints as rubbish whatever it does not know. */
function speak(printer: Printer): Reader {
  let lines: PaperLine[] = []
  let style: Omit<PaperLine, 'text'> = {}
  let letters = ''
  // as cheap printers start: two bytes are one sign
  let isChinese = true

  const letterOf = (byte: number) => (byte < 0x80 ? String.fromCharCode(byte) : (letters[byte - 0x80] ?? '▒'))

  const obey: Record<string, (values: Buffer) => void> = {
    '\x1b@': () => {
      style = {}
      letters = ''
      isChinese = true
    },
    '\x1bE': ([isBold]) => (style = { ...style, bold: isBold === 1 }),
    '\x1c.': () => (isChinese = false),
    '\x1ba': ([side]) => (style = { ...style, centered: side === 1 }),
    '\x1bt': ([number]) => (letters = number === LATIN_2 ? latin2 : ''),
    '\x1d!': ([size = 0]) => (style = { ...style, wide: size >= 0x10, tall: size % 0x10 > 0 }),
    '\x1bp': () => printer.drawerOpened++,
    '\x1dV': ([kind = 0]) => {
      // without feeding, the last lines are still below the knife
      const kept = kind < 0x41 ? lines.splice(-2) : []
      // Of five lines, a cut without feeding prints three and keeps two for the next paper. With
      // no paper the printed part is simply lost.
      if (!printer.trouble.noPaper) printer.print({ columns: COLUMNS, lines })
      lines = kept
    },
  }

  return (received): Command | null => {
    if (received.length === 0) return null
    if (isCommand(received[0]!)) {
      if (received.length < 2) return null
      const name = received.toString('latin1', 0, 2)
      // From 0x41 on, a cut bears one more byte, so it is four bytes long instead of three.
      const isFed = name === '\x1dV' && (received[2] ?? 0) >= 0x41
      // A command missing from `lengths` counts as two bytes; whatever follows it is read as text.
      const length = 2 + (lengths[name] ?? 0) + (isFed ? 1 : 0)
      if (received.length < length) return null
      // Copied, because the command may be carried out after the received buffer has changed.
      const values = Buffer.from(received.subarray(2, length))
      return {
        length,
        name,
        carryOut: () => {
          obey[name]?.(values)
          return null
        },
      }
    }
    // Text waits until a line feed or a command ends it. The line feed is used up, while the
    // command's first byte is left for the next reading.
    const end = received.findIndex((byte) => byte === LF || isCommand(byte))
    if (end < 0) return null
    const bytes = Array.from(received.subarray(0, end))
    return {
      length: received[end] === LF ? end + 1 : end,
      name: 'text',
      // Letters are decoded only now, so that the code page and style set by earlier commands
      // already hold.
      carryOut: () => {
        const text = bytes.map(letterOf).join('')
        lines.push({ text: isChinese ? text.replace(/[^ -~]./g, '▒') : text, ...style })
        return null
      },
    }
  }
}

export const escPos: Model = { name: 'ESC/POS', port: 9100, columns: COLUMNS, read: speak }
