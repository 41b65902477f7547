/*
 * Composes the receipt of the buyer, with ordered, shipped and received quantities side by side. A
 * line whose received quantity differs from the shipped one is printed in bold and named again in
 * a frame below the table. That section is left out when nothing differs.
 */
import { branchOf, detailsOf, orderPaper, type PaperLine, type PaperOrder, placeOf, plain } from './orderPaper'

/**
 * A quantity that is not recorded prints as a dash, a recorded zero as 0.
 */
const known = (quantity: number | null): string => (quantity === null ? '-' : plain(quantity))

/** By how much what came differs from what was sent. */
const lacking = ({ shipped, received }: PaperLine): number =>
  shipped === null || received === null ? 0 : Number((received - shipped).toFixed(3))

/** What the buyer has taken in (PZ), and where it is not what was sent. */
export const exportExternalReceiptPdf = (order: PaperOrder, lines: readonly PaperLine[], receiver: string) =>
  orderPaper(
    order,
    {
      title: 'PRZYJĘCIE ZEWNĘTRZNE (PZ)',
      dated: 'Data przyjęcia',
      file: 'PZ',
      signed: ['Dostawca (imię, nazwisko)', `Przyjął: ${receiver}`],
    },
    ({ parties, rows, caption, framed, notes }) => {
      // A line with either quantity unknown does not count as different. Rounding to three places
      // keeps floating-point noise out: 9.9 received of 10 gives -0.1, not -0.09999999999999964.
      const different = lines.filter((line) => lacking(line) !== 0)
      // whoever only counts the goods knows no prices
      const hasPrices = lines.some(({ price }) => price !== null)
      // Head and rows both depend on hasPrices, so they keep the same number of cells, six or
      // seven. Within the column a missing price is a dash, but a price of 0 prints as 0.00.
      return [
        parties([
          {
            role: 'DOSTAWCA',
            name: order.seller.name,
            lines: [...detailsOf(order.seller), ...branchOf(order.sourceBranch)],
          },
          { role: 'ODBIORCA', name: order.buyer.name, lines: [...detailsOf(order.buyer), ...branchOf(placeOf(order))] },
        ]),
        rows(
          [
            { title: '#', width: 8 },
            { title: 'Nazwa produktu' },
            { title: 'Jedn.', width: 14 },
            { title: 'Zamówiono', width: 20, money: true },
            { title: 'Wysłano', width: 20, money: true },
            { title: 'Przyjęto', width: 20, money: true },
            ...(hasPrices ? [{ title: 'Cena jedn.', width: 22, money: true }] : []),
          ],
          lines.map((line, index) =>
            [
              String(index + 1),
              line.name,
              line.unit,
              plain(line.ordered),
              known(line.shipped),
              known(line.received),
              ...(hasPrices ? [line.price === null ? '-' : line.price.toFixed(2)] : []),
            ].map((text) => ({ text, bold: lacking(line) !== 0 })),
          ),
        ),
        ...(different.length
          ? [
              caption('RÓŻNICE W DOSTAWIE:'),
              framed(
                different.map((line) => {
                  const more = lacking(line)
                  // A minus comes with the number itself, a plus has to be added: 12 received of
                  // 10 sent prints as +2.
                  return `${line.name}: ${more > 0 ? '+' : ''}${plain(more)} ${line.unit}`
                }),
              ),
            ]
          : []),
        notes([['UWAGI:', order.notes]], 16),
      ]
    },
  )
