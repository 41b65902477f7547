import { expect, it } from 'vitest'
import { buildNovitusInvoice, buildNovitusReceipt, parseNovitusReply, wrapNovitusPacket } from './xml'

const items = [{ name: 'Zupa "dnia" & chleb\x1b', price: 3200, quantity: '1', vat: 'B' }]
const payments = [{ method: 'cash' as const, amount: 5000 }]

it('writes a receipt with the sum that is due, not with the money handed over', () => {
  expect(buildNovitusReceipt(items, payments, { systemNo: '7', cashier: 'Ola' }).split('\n')).toEqual([
    '<paragon tryb="online" nrsys="7">',
    '<pozycja nazwa="Zupa &quot;dnia&quot; &amp; chleb " ilosc="1.000" jednostka="szt." cena="32.00" stawka="B" nr="1" />',
    '<platnosc typ="gotowka" wartosc="50.00" />',
    '<zakonczenie suma="32.00" kasjer="Ola" />',
    '</paragon>',
  ])
  const voucher = [{ method: 'voucher' as const, amount: 0 }]
  const invoice = {
    items: [],
    payments: voucher,
    cashier: '',
    buyerName: 'Bar <A>',
    buyerNip: '1',
    invoiceNumber: 'F/1',
  }
  expect(buildNovitusInvoice(invoice)).toBe(
    '<paragon tryb="online" faktura="tak" nrfaktury="F/1" nip="1"><nabywca nazwa="Bar &lt;A&gt;" nip="1" />' +
      '<platnosc typ="inna" wartosc="0.00" /><zakonczenie suma="0.00" /></paragon>',
  )
  expect(wrapNovitusPacket('ż')).toMatch(/^<pakiet>ż<\/pakiet><crc>[0-9A-F]{4}<\/crc>$/)
})

it.each([
  ['<pakiet><blad kod="3" opis="Brak papieru" /></pakiet>', { success: false, error: 'Brak papieru' }],
  ['<pakiet><paragon nrparagonu="123" nrfiskalny="ABC" /></pakiet>', { receiptNumber: '123', fiscalNumber: 'ABC' }],
  ['<pakiet><paragon nr="7" /></pakiet>', { success: true, receiptNumber: '7' }],
  ['<pakiet><ok /></pakiet>', { success: true, receiptNumber: undefined }],
  ['', { success: false }],
])('reads %j', (reply, read) => expect(parseNovitusReply(reply)).toMatchObject(read))
