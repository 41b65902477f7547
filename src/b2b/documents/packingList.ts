/*
 * Composes the list by which one order is packed. The lines are sorted by category and name, and a
 * heading goes in wherever the category changes from one line to the next, so the headings depend
 * on that sorting. The facts above the table leave out a place or day that is not known, and the
 * messages about the order follow at the end.
 */
import { formatClock, toPolishDay, writeDay } from '@/core/dates'
import type { PdfContent } from '@/core/documents'
import { OTHERS } from '../packing/packingList'
import {
  orderPaper,
  packagesOf,
  type PaperLine,
  type PaperOrder,
  placeOf,
  plain,
  quantityOf,
  tickBox,
  withSku,
} from './orderPaper'

/**
 * What is printed below the table: isSeller picks the word after the sender's name, and at is an
 * instant, shown in Polish time.
 */
export interface PaperMessage {
  sender: string
  isSeller: boolean
  text: string
  at: string
}

/**
 * Puts Ś right after S, where a plain comparison of strings would put it after Z.
 */
const polish = new Intl.Collator('pl')

/** "06.01 14:05" */
const momentOf = (instant: string) => {
  // The year is dropped: 2027-01-06 becomes 06.01.
  const [, month, day] = toPolishDay(instant).split('-')
  return `${day}.${month} ${formatClock(instant)}`
}

/** What is put together for one order: by category, with a box to tick for each line. */
export const exportPackingListPdf = (
  order: PaperOrder,
  lines: readonly PaperLine[],
  deliveryDay: string | null,
  messages: readonly PaperMessage[],
) =>
  orderPaper(
    order,
    {
      title: 'LISTA PAKOWANIA',
      dated: 'Data',
      file: 'Lista-pakowania',
      signed: ['Spakował (imię, nazwisko, data)', 'Sprawdził (imię, nazwisko, data)'],
    },
    ({ parties, facts, rows, caption }) => {
      // The first key is 0 for a line with a category and 1 for one without, which puts the latter
      // at the end. toSorted makes a new array and leaves the caller's in its order.
      const sorted = lines.toSorted(
        (one, other) =>
          Number(!one.category) - Number(!other.category) ||
          polish.compare(one.category ?? '', other.category ?? '') ||
          polish.compare(one.name, other.name),
      )
      // When no line has a category, no headings are printed, not even the one for the rest.
      const hasCategories = lines.some(({ category }) => category)
      // Shown as 1 / 3, and only once something is packed.
      const packed = lines.filter(({ isPacked }) => isPacked).length
      const all = lines.reduce((sum, line) => sum + quantityOf(line), 0)
      const place = placeOf(order)
      return [
        parties([
          { role: 'DOSTAWCA', name: order.seller.name, lines: [] },
          { role: 'ODBIORCA', name: order.buyer.name, lines: [] },
        ]),
        facts([
          place ? ['Lokal dostawy:', place] : null,
          deliveryDay ? ['Termin dostawy:', writeDay(deliveryDay, 'pl', { weekday: true })] : null,
          ['Pozycji:', String(lines.length)],
          ['Łączna ilość:', plain(all)],
          packed > 0 ? ['Spakowano:', `${packed} / ${lines.length}`] : null,
        ]),
        rows(
          [
            { title: '#', width: 8 },
            { title: '', width: 10 },
            { title: 'Nazwa produktu' },
            { title: 'Ilość', width: 22, money: true },
            { title: 'Opakowania', width: 25, money: true },
            { title: '', width: 1 },
            { title: 'Uwagi', width: 34 },
          ],
          sorted.flatMap((line, index): PdfContent[][] => {
            const category = line.category ?? OTHERS
            // For the first line the right side is false, which equals no category, so a list with
            // categories opens with a heading.
            const isFirst = hasCategories && category !== (index > 0 && (sorted[index - 1]!.category ?? OTHERS))
            const quantity = quantityOf(line)
            // The number comes from the place in the sorted list, so it runs on across the
            // headings.
            return [
              ...(isFirst ? [['', '', { text: category, bold: true, fontSize: 11 }, '', '', '', '']] : []),
              [
                String(index + 1),
                tickBox(line.isPacked),
                withSku(line.name, line.sku),
                { text: `${plain(quantity)} ${line.unit}`, bold: true, fontSize: 10 },
                packagesOf(quantity, line.packageSize, line.unit),
                '',
                line.note ?? '',
              ],
            ]
          }),
        ),
        ...(messages.length ? [caption('KONWERSACJA:')] : []),
        ...messages.map(({ sender, isSeller, text, at }): PdfContent => ({
          stack: [{ text: `${sender} (${isSeller ? 'Sprzedawca' : 'Kupujący'}) - ${momentOf(at)}`, fontSize: 7 }, text],
          margin: [0, 0, 0, 6],
        })),
      ]
    },
  )
