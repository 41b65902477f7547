/*
 * Checks the frames for a whole receipt and the reading of replies, among them broken ones. Frames
 * are built and read by the same module, so one frame is also compared with fixed hex.
 */
import { expect, it } from 'vitest'
import { foldDiscount, receiptTotal } from '../receipt'
import { buildElzabReceipt } from './commands'
import { buildElzabFrame, FS, GS, RS, isElzabReplyComplete, parseElzabReply } from './frame'

/**
 * Drops the frame number, which depends on how many frames were built before, and the last five
 * characters: four of checksum and ETX.
 */
const shown = (frame: string) => {
  const text = Buffer.from(frame, 'hex').toString('latin1')
  return text
    .slice(text.indexOf(FS) + 1, -5)
    .replaceAll(GS, '|')
    .replaceAll(RS, ',')
}

it('a discount on many cheap units keeps the sum', () => {
  // 100 at 10 less 40 is 960, which no single price in whole grosze can give.
  const napkins = { name: 'Serwetka', price: 10, quantity: '100', vat: 'A', discount: 40 }
  expect(receiptTotal(foldDiscount(napkins))).toBe(960)
})

it('writes a receipt; a discount goes into the prices', () => {
  const items = [
    { name: 'Kawa', price: 1234, quantity: '0.5', vat: 'B' },
    { name: 'Pizza', price: 1000, quantity: '3', vat: 'B', unit: 'szt.', discount: 100 },
  ]
  // 617 for the coffee and 2900 for the pizzas make 3517, just what is paid.
  const payments = [
    { method: 'cash' as const, amount: 3000 },
    { method: 'card' as const, amount: 517 },
  ]
  expect(buildElzabReceipt(items, payments, { customerNip: 'PL 526-104-08-28' }).map(shown)).toEqual([
    'LPC',
    'LOR',
    'LIT|GAKawa,BB,C0,500,D12,34,E6,17',
    'LIT|GAPizza,BB,C2,000,D9,67,E19,34,Gszt.',
    'LIT|GAPizza,BB,C1,000,D9,66,E9,66,Gszt.',
    'LBP|KA1,BGOTOWKA,C30,00',
    'LBP|KA2,BKARTA,C5,17,X2',
    'LNP|OA526-104-08-28',
    'LCL|RA35,17',
    'SER',
  ])
  expect(buildElzabFrame('YSR', 1)).toBe('02311c5953523441313703')
})

it.each([
  ['1\x1cLPC\x1dJ12', { success: true, fields: { J: '12' } }],
  ['1\x1dSB\x1c', { success: false, error: 'Elzab status: SB (Niepoprawna długość ramki)', errorCode: 'SB' }],
  ['1\x1c14\x1dA', { success: false, error: 'Błąd sumy', errorCode: '14' }],
  ['1\x1c14', { success: false, error: 'Błąd sumy', errorCode: '14' }],
])('reads %j', (content, read) => {
  // The part before the first FS, with a status if there is one, goes in as the number, since the
  // builder puts its own FS after it.
  const [number, ...body] = content.split('\x1c')
  expect(parseElzabReply(buildElzabFrame(body.join(FS), number as never))).toMatchObject(read)
})

it('waits for the end of a reply and trusts none that is garbled', () => {
  // The 03 at the end is two digits, not the ETX byte.
  expect(isElzabReplyComplete('\x021\x1c03')).toBe(false)
  // Changes the Y into an X while the checksum stays 4A17.
  const garbled = buildElzabFrame('YSR', 1).replace('59', '58')
  expect(parseElzabReply(garbled).error).toMatch(/^Błąd CRC \(otrzymano: 4A17, obliczono: /)
})
