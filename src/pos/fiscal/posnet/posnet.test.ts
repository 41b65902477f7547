/*
 * Checks the exact text of Posnet commands and the reading of replies without a printer. Built
 * frames are compared in a readable form, and raw replies go through the parser and the matcher
 * that picks the right answer. The last test checks the row lengths of the order number banner.
 */
import { expect, it } from 'vitest'
import { buildOrderNumberBanner } from '../orderNumberBanner'
import { buildPosnetInvoice, buildPosnetPrintout, buildPosnetReceipt, posnetHeartbeat } from './commands'
import { answerTo, parsePosnetReply } from './reply'

/**
 * Cuts off the start byte and everything from the checksum on, and shows tabs as bars. The last #
 * is sought because a text may hold one too. Checksums are therefore not compared here.
 */
const shown = (frames: readonly string[]) =>
  frames.map((frame) => frame.slice(1, frame.lastIndexOf('#')).replaceAll('\t', '|'))

/**
 * Both lines end in half a grosz, which rounds up: 99 at 0.5 is 49.5 and gives 50, and 100 at
 * 0.145 is 14.5 and gives 15, though 0.145 has no exact binary form. The tab in the name would
 * split the command if it were not replaced.
 */
const items = [
  { name: 'Kawa\t„mała”', price: 99, quantity: '0.5', vat: 'B', unit: 'szt.' },
  { name: 'Szynka', price: 100, quantity: '0.145', vat: 'C', unit: '1/2', discount: 5, description: '' },
]

it('writes a receipt as the printer adds it up', () => {
  const paid = [
    { method: 'cash' as const, amount: 100 },
    { method: 'card' as const, amount: 10, name: 'BLIK' },
  ]
  // The total is 50 + 15 less the discount of 5, so 60, while the payments add up to 110. The
  // empty description and the unit without letters leave no parameter behind.
  expect(shown(buildPosnetReceipt(items, paid, { customerNip: 'PL 526-104-08-28' }))).toEqual([
    'trinit|bm0|',
    'trline|naKawa „mała”|vt1|pr99|il0.500|wa50|jmszt|',
    'trline|naSzynka|vt2|pr100|il0.145|wa15|rd1|rw5|',
    'trpayment|ty0|wa100|',
    'trpayment|ty2|wa10|naBLIK|',
    'trnipset|ni5261040828|dw0|',
    'trend|to60|fp110|',
  ])
  expect(posnetHeartbeat()).toHaveLength('\x02scomm\t#0000\x03'.length)
})

it('writes invoices and forms', () => {
  const buyer = { buyerName: 'Bar "U Oli"', buyerNip: '526-104-08-28', invoiceNumber: 'FV/1' }
  // With no invoice name its parameter is left out, while the number of copies still goes as 0.
  expect(shown(buildPosnetInvoice({ ...buyer, items: [] }))).toEqual([
    'trfvinit|cc0|',
    'trfvbuyer|naBar "U Oli"|ni526-104-08-28|sc0|',
    'trfvnumber|nbFV/1|sc0|',
    'trend|to0|',
  ])
  // Empty text still gives a line, with one space in it, so a blank row is not lost.
  expect(
    shown(buildPosnetPrintout([{ text: 'Test R&B', center: true, bold: true, enlarged: true }, { text: '' }])),
  ).toEqual([
    'formstart|fn200|',
    'formformattedline|fn200|s1&c&s&w&hTest R&&B|',
    'formformattedline|fn200|s1 |',
    'formend|fn200|',
  ])
})

// The receipt number comes from bt, or from nr where there is no bt. A blank reply counts as
// silence and gets the code 9999.
it.each([
  ['\x02scnt\tbt12\tbn9\tfn3\t#0000\x03', { success: true, receiptNumber: '12', fields: { bn: '9' } }],
  ['\x02trend\tbn\tnr12\t#0000\x03', { success: true, receiptNumber: '12' }],
  ['\x02trinit\t?2038\t#0000\x03', { success: false, errorCode: 2038, command: 'trinit' }],
  [
    '\x02ERR\t?3\tcmtrline\tfdvt\t#0000\x03',
    { success: false, errorCode: 3, error: 'Błąd Posnet w trline (pole: vt): błędna wartość (vt)' },
  ],
  ['\x15', { success: false, error: 'Drukarka odrzuciła polecenie (NAK)' }],
  [' ', { success: false, errorCode: 9999 }],
])('reads %j', (reply, read) => expect(parsePosnetReply(reply)).toMatchObject(read))

it('takes no late answer for the one to its question', () => {
  // A whole, valid frame, but one that answers an earlier command.
  const late = '\x02trline\t#0000\x03'
  expect(answerTo('trend', late)).toBeUndefined()
  expect(answerTo('trend', `${late}\x02trend\tbn7\t#0000\x03`)).toContain('bn7')
})

it('keeps the rows of a digit equally long, as the printer centres each by itself', () => {
  const banner = buildOrderNumberBanner('1234')
  expect(banner.slice(2, -2).map((row) => row.length)).toEqual([...Array(7).fill(31), 9, ...Array(7).fill(9)])
  expect(buildOrderNumberBanner('7', 56)).toHaveLength(11)
})
