/*
 * Holds the menu labels for the papers and the message for a failed one, each in Polish, English
 * and Ukrainian, in that order; satisfies checks the shape without widening the type.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  b2b: {
    printPackingList: ['Lista pakowania', 'Packing list', 'Пакувальний лист'],
    issueWithPrices: ['WZ z cenami', 'Delivery note with prices', 'Накладна з цінами'],
    issueWithoutPrices: ['WZ bez cen', 'Delivery note without prices', 'Накладна без цін'],
    generatePZ: ['PZ', 'Goods received note', 'Прибуткова накладна'],
    paperFailed: [
      'Dokument nie powstał. Spróbuj jeszcze raz.',
      'Couldn’t create the document. Try again.',
      'Документ не створено. Спробуйте ще раз.',
    ],
  },
} satisfies RoomTexts
