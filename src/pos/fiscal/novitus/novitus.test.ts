/*
 * Pins the XML that is sent to Novitus printers and the reading of their replies, as plain text in
 * and out with no connection. Amounts go in as whole grosze and come out as złoty with two
 * decimals.
 */
import { expect, it } from 'vitest'
import { buildNovitusInvoice, buildNovitusReceipt, packetsOf, parseNovitusReply, wrapNovitusPacket } from './xml'

/**
 * The control character at the end may not stand in XML; the expected name has a space in its
 * place.
 */
const items = [{ name: 'Zupa "dnia" & chleb\x1b', price: 3200, quantity: '1', vat: 'B' }]
const payments = [{ method: 'cash' as const, amount: 5000 }]

it('writes a receipt with the sum that is due, not with the money handed over', () => {
  expect(buildNovitusReceipt(items, payments, { systemNo: '7', cashier: 'Ola' }).split('\n')).toEqual([
    '<receipt action="begin" mode="online"/>',
    '<item name="Zupa &quot;dnia&quot; &amp; chleb " quantity="1" quantityunit="szt." ptu="B" price="32.00" action="sale"/>',
    '<payment type="cash" action="add" value="50.00"/>',
    '<receipt action="close" systemno="7" checkout="1" cashier="Ola" total="32.00"/>',
  ])
  const invoice = { items, payments, cashier: 'Ola', buyerName: 'Bar <A>', buyerNip: '526-104-08-28' }
  const [first, ...rest] = buildNovitusInvoice({ ...invoice, invoiceNumber: 'F/1' }).split('\n')
  // The tax number loses its dashes, and the buyer's angle brackets are escaped so that they
  // cannot be taken for an element.
  expect(first).toMatch(/^<invoice action="begin" number="F\/1" nip="5261040828" .*<customer>Bar &lt;A&gt;<\/customer>/)
  expect(rest.at(-1)).toMatch(/^<invoice action="close" total="32.00" /)
})

it('a long receipt goes in packets that the printer takes', () => {
  const orders = Array.from({ length: 100 }, (_, line) => `<item name="Żurek ${line}" quantity="1"/>`)
  const packets = packetsOf(orders)
  // Joining the packets has to give the same orders in the same sequence. The limit of 5000 below
  // applies to the wrapped packet, so the envelope counts too.
  expect(packets.join('')).toBe(orders.join(''))
  expect(packets.every((packet) => wrapNovitusPacket(packet).length <= 5000)).toBe(true)
})

// An error value of 0 means that there is none. A cancelled document reads as a success but
// without a number, so nobody takes it for a printed one, and an empty reply is a failure.
it.each([
  [
    '<packet><error action="get" value="1037"/></packet>',
    { success: false, error: 'Brak papieru w drukarce (kod 1037)' },
  ],
  ['<packet><error action="get" value="0"/></packet>', { success: true }],
  ['<packet crc="0"><info state="close" number="7"/></packet>', { success: true, receiptNumber: '7' }],
  ['<packet><info state="canceled" number="7"/></packet>', { success: true, receiptNumber: undefined }],
  ['', { success: false }],
])('reads %j', (reply, read) => expect(parseNovitusReply(reply)).toMatchObject(read))
