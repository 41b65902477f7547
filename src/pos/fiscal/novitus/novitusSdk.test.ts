/*
 * Drives the printer through a fake maker's plugin instead of a socket, and checks how its results
 * and failures become outcomes. `connect` installs the plugin with the calls a test overrides and
 * returns the device together with the `printer` object, whose number the test can raise as if a
 * receipt had come out.
 */
import { afterEach, expect, it, vi } from 'vitest'
import type { NovitusPrinter } from '@/core/native/plugins'
import { PrinterLink } from '../link/PrinterLink'
import { printerOn } from '../printerOn'

afterEach(() => {
  vi.restoreAllMocks()
  delete window.kelmoraShell
})

const document = {
  items: [{ name: 'Pizza', price: 1000, quantity: '3', vat: 'B', discount: 100 }],
  payments: [{ method: 'card' as const, amount: 2900 }],
  cashier: 'Ola',
}

async function connect(plugin: Partial<NovitusPrinter>) {
  vi.spyOn(console, 'log').mockImplementation(() => {})
  const status = { online: true, paperPresent: true, paperLow: false, fiscalMode: true, transactionOpen: false }
  const printer = { number: 100 }
  const NovitusPrinter = {
    connect: vi.fn(async () => {}),
    cancelTransaction: vi.fn(async () => {}),
    // Reads the number anew at each call, so a change made in the middle of printing shows in the
    // next status.
    getStatus: async () => ({ ...status, errorCode: 0, lastReceiptNumber: printer.number }),
    ...plugin,
  } as unknown as NovitusPrinter
  window.kelmoraShell = { platform: 'android', plugins: { NovitusPrinter } }
  const link = new PrinterLink()
  await link.open('192.168.8.40', 6001)
  return { printer, device: printerOn(link) }
}

it('a call that failed after the receipt was out counts as printed', async () => {
  const printReceipt = vi.fn<NovitusPrinter['printReceipt']>()
  const { printer, device } = await connect({ printReceipt })
  // Set after `connect`, because it needs the `printer` that `connect` returns.
  printReceipt.mockImplementationOnce(async () => {
    // Raised before the throw: going from 100 to 101 is the evidence that the receipt is out
    // despite the failed call.
    printer.number++
    throw new Error('timeout')
  })
  expect(await device.printReceipt(document)).toMatchObject({ outcome: 'printed', receiptNumber: 101 })
  // A second call would have meant a second receipt.
  expect(printReceipt).toHaveBeenCalledOnce()
  printReceipt.mockResolvedValue({ success: false, error: 'Brak papieru', diagLog: 'log' })
  expect(await device.printReceipt(document)).toEqual({ outcome: 'refused', error: 'Brak papieru', diagLog: 'log' })
})

it("an invoice's discount stands in its prices, to the grosz", async () => {
  const printInvoice = vi.fn<NovitusPrinter['printInvoice']>(async () => ({ success: true, receiptNumber: '7' }))
  const { device } = await connect({ printInvoice })
  const buyer = { buyerName: 'Bar', buyerNip: '5261040828', buyerAddress: 'Lipowa 1' }
  expect(await device.printInvoice({ ...document, ...buyer })).toMatchObject({ outcome: 'printed', receiptNumber: 7 })
  const { items, buyerAddress } = printInvoice.mock.calls[0]![0]
  expect(buyerAddress).toEqual(['Lipowa 1'])
  // 3 × 10.00 less 1.00 is 29.00, which three equal prices cannot give. Two at 9.67 and one at
  // 9.66 add up to it exactly, and no discount is left to apply again.
  expect(items.map(({ price, quantity, discount }) => [price, quantity, discount])).toEqual([
    [967, '2', undefined],
    [966, '1', undefined],
  ])
})
