/*
 * Composes the delivery note of the seller. The amounts of each line are worked out once, and then
 * one of two tables is printed from them: the full one with prices and a row of totals, or a short
 * one with quantities alone. orderPaper adds the heading, the signatures and the file name, whose
 * ending keeps the two forms apart.
 */
import type { PaperColumn } from '@/core/documents'
import { round2 } from '@/core/money'
import {
  branchOf,
  detailsOf,
  money,
  orderPaper,
  type PaperLine,
  type PaperOrder,
  placeOf,
  plain,
  quantityOf,
} from './orderPaper'

/**
 * Both tables begin with these three columns; start, below, holds their cells in the same order.
 */
const goods: PaperColumn[] = [{ title: '#', width: 8 }, { title: 'Nazwa produktu' }, { title: 'Jedn.', width: 14 }]

/** What has left the seller (WZ), with or without its prices. */
export const exportExternalIssuePdf = (
  order: PaperOrder,
  lines: readonly PaperLine[],
  issuer: string,
  withPrices = true,
) =>
  orderPaper(
    order,
    {
      title: 'WYDANIE ZEWNĘTRZNE (WZ)',
      dated: 'Data wystawienia',
      file: 'WZ',
      ending: withPrices ? '' : '-bez-cen',
      signed: [`Wystawił: ${issuer}`, 'Przyjął (imię, nazwisko)'],
    },
    ({ parties, rows, notes }) => {
      const priced = lines.map((line, index) => {
        // Falls back to the ordered quantity only where none is recorded as shipped; a shipped 0
        // stays 0.
        const quantity = quantityOf(line)
        // rounded line by line, as on the invoice for it
        const price = round2(line.price ?? 0)
        // A missing rate counts as 23, while a rate of 0 is kept.
        const rate = line.vatRate ?? 23
        // Net and tax are each rounded before they are added: 10 at 8.50 with 5% make 85.00 and
        // 4.25, so 89.25 gross.
        const net = round2(quantity * price)
        return {
          line,
          start: [String(index + 1), line.name, line.unit],
          quantity,
          price,
          rate,
          net,
          gross: round2(net + round2((net * rate) / 100)),
        }
      })
      // Adds amounts that are already rounded, so the total agrees with the column above it.
      const sum = (of: 'net' | 'gross') => money(priced.reduce((total, line) => total + line[of], 0))
      // A total of nothing comes back as a dash, which then gets no currency after it.
      const gross = sum('gross')
      return [
        parties([
          {
            role: 'SPRZEDAWCA',
            name: order.seller.name,
            lines: [...detailsOf(order.seller), ...branchOf(order.sourceBranch)],
          },
          {
            role: 'KUPUJĄCY',
            name: order.buyer.name,
            lines: [...detailsOf(order.buyer), ...branchOf(placeOf(order))],
          },
        ]),
        withPrices
          ? rows(
              [
                ...goods,
                { title: 'Ilość', width: 14, money: true },
                { title: 'Cena netto', width: 17, money: true },
                { title: 'VAT', width: 12, money: true },
                { title: 'Cena brutto', width: 18, money: true },
                { title: 'Wart. netto', width: 19, money: true },
                { title: 'Wart. brutto', width: 23, money: true },
              ],
              priced.map(({ start, quantity, price, rate, net, gross: whole }) => [
                ...start,
                plain(quantity),
                money(price),
                `${rate}%`,
                money(price * (1 + rate / 100)),
                money(net),
                money(whole),
              ]),
              ['', '', '', '', '', '', 'RAZEM', sum('net'), gross === '-' ? gross : `${gross} PLN`],
            )
          : rows(
              [...goods, { title: 'Ilość', width: 30, money: true }],
              priced.map(({ start, quantity }) => [...start, plain(quantity)]),
            ),
        notes([['UWAGI:', order.notes]], 16),
      ]
    },
  )
