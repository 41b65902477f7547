/*
 * Turns the deliveries of a day into one PDF, with products in rows under their categories and
 * places in columns. The places are split over as many tables as they need, and each table repeats
 * all the products with their totals for the whole day. Rows are numbered before the tables are
 * made, so a product has the same number in each.
 */
import { writeDay } from '@/core/dates'
import { type PdfContent, writePaper } from '@/core/documents'
import { OTHERS, type PackingBranch, type PackingCategory, totalOf } from '../packing/packingList'
import { FOOT, packagesOf, type Paper, plain, withSku } from './orderPaper'

/**
 * With more places than this the sheet is turned on its long side.
 */
const UPRIGHT = 4
/** More places than these have their columns in a second table. */
const MOST = 12
/* In millimetres: a column of a place, the air beside it, and what the sheet leaves for all, upright and on its long side. */
const [BRANCH, AIR] = [22, 3]
const ROOM = [62, 165] as const

/** Everything that goes out on a day, by product and by place. */
export async function exportDailyPackingReportPdf(
  sellerName: string,
  day: string,
  branches: readonly PackingBranch[],
  categories: readonly PackingCategory[],
): Promise<Paper> {
  const wide = branches.length > UPRIGHT
  const items = categories.flatMap((category) => category.items)
  // Keyed by the item object itself, so the rows below must use the same objects, not copies.
  const numbers = new Map(items.map((item, index) => [item, String(index + 1)]))
  // Fourteen places make tables of 12 and 2. With no places, Math.max still leaves one table,
  // which shows the totals alone.
  const tables = Array.from({ length: Math.max(1, Math.ceil(branches.length / MOST)) }, (_, place) =>
    branches.slice(place * MOST, (place + 1) * MOST),
  )
  const bytes = await writePaper(
    {
      title: `Raport pakowania ${day}`,
      author: sellerName,
      wide,
      foot: FOOT,
    },
    ({ head, rows }) => [
      head(
        'RAPORT PAKOWANIA',
        'PODSUMOWANIE DZIENNE',
        `Dostawca: ${sellerName}\nData dostawy: ${writeDay(day, 'pl', { weekday: true })}`,
      ),
      ...tables.map((own) => {
        // Four places upright get 62 / 4 - 3 = 12.5 mm each, twelve on a wide sheet 10.75. Five on
        // a wide sheet would get 30 and are held to 22.
        const width = Math.min(BRANCH, ROOM[wide ? 1 : 0] / own.length - AIR)
        // Pads the heading row of a category to the full number of columns.
        const empty = own.map(() => '')
        return rows(
          [
            { title: '#', width: 8 },
            { title: 'Produkt' },
            { title: 'Jedn.', width: 11 },
            { title: 'RAZEM', width: 16, money: true },
            { title: 'Opak.', width: 23, money: true },
            ...own.map(({ name }) => ({ title: name, width, money: true })),
          ],
          categories.flatMap((category): PdfContent[][] => [
            ...(categories.length > 1 || category.name !== OTHERS
              ? [['', { text: category.name, bold: true, fontSize: 10 }, '', '', '', ...empty]]
              : []),
            ...category.items.map((item): PdfContent[] => [
              numbers.get(item)!,
              withSku(item.productName, item.sku),
              item.unit,
              { text: plain(item.totalQty), bold: true },
              packagesOf(item.totalQty, item.packageSize, item.unit),
              ...own.map(({ id }) => (item.branchQtys[id] ? plain(item.branchQtys[id]) : '')),
            ]),
          ]),
          ['', 'RAZEM', '', plain(totalOf(items)), '', ...own.map(({ id }) => plain(totalOf(items, id)))],
        )
      }),
    ],
  )
  return { bytes, name: `Raport-pakowania-${day}.pdf` }
}
