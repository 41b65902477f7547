/*
 * Holds what the till says when a table's round is sent to the kitchen, kept for later or refused,
 * each text in Polish, English and Ukrainian, in that order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The Polish count text carries three forms split by bars, as for 1, 2 and 5 items; the other two
 * languages are worded to need just one.
 */
export default {
  till: {
    outOfStock: ['Brak na stanie', 'Out of stock', 'Немає в наявності'],
    kitchenKept: [
      'Zamówienie kuchenne zapisane lokalnie - zsynchronizuje się po przywróceniu połączenia',
      'The kitchen order is saved here and goes out once the network is back',
      'Замовлення для кухні збережено тут і надішлеться, коли повернеться зв’язок',
    ],
    chooseTable: ['Wybierz stolik', 'Choose a table', 'Виберіть столик'],
    cardPaidPart: [
      'Gość zapłacił już kartą za część rachunku. Dokończ zapłatę.',
      'A card has paid for a part of the bill already. Finish the payment.',
      'Гість уже сплатив карткою частину рахунку. Завершіть оплату.',
    ],
    sentToKitchen: [
      'Wysłano {{count}} nową pozycję do kuchni|Wysłano {{count}} nowe pozycje do kuchni|Wysłano {{count}} nowych pozycji do kuchni',
      'New lines sent to the kitchen: {{count}}',
      'Надіслано на кухню нових позицій: {{count}}',
    ],
    orderUpdated: ['Zamówienie zaktualizowane', 'The order is updated', 'Замовлення оновлено'],
  },
} satisfies RoomTexts
