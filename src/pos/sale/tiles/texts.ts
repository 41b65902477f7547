/*
 * Holds the words of the sale tiles, read elsewhere by keys such as 'till.set'. Each entry gives
 * Polish, English and Ukrainian, in that order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * In steps the plural forms are parted by a bar: three for Polish, two for English, and one for
 * Ukrainian, whose wording puts the number after the noun. SetTile passes count and price, so
 * these names in double braces must match its call.
 */
export default {
  till: {
    onBill: ['na rachunku', 'on the bill', 'у рахунку'],
    unavailable: ['Niedostępny', 'Sold out', 'Немає'],
    tapToRestore: ['Kliknij, aby przywrócić', 'Tap to bring it back', 'Натисніть, щоб повернути'],
    set: ['Zestaw', 'Set', 'Набір'],
    steps: [
      '{{count}} krok · {{price}}|{{count}} kroki · {{price}}|{{count}} kroków · {{price}}',
      '{{count}} step · {{price}}|{{count}} steps · {{price}}',
      'кроків: {{count}} · {{price}}',
    ],
    availabilityFailed: ['Błąd zmiany dostępności', 'Couldn’t change availability', 'Не вдалося змінити доступність'],
    nowAvailable: ['Produkt dostępny', 'The product is on sale again', 'Товар знову доступний'],
    nowUnavailable: [
      'Produkt oznaczony jako niedostępny',
      'The product is marked as sold out',
      'Товар позначено як недоступний',
    ],
    notDelivered: [
      'Ten produkt nie jest powiązany z dostawcami',
      'Delivery platforms do not offer this product',
      'Цей товар не пов’язаний із платформами доставки',
    ],
    notDeliveredText: [
      'Dostępność ustawiasz tylko dla pozycji wystawionych w menu delivery.',
      'Only items on the delivery menu can be marked as sold out.',
      'Доступність можна змінити лише для позицій із меню доставки.',
    ],
  },
} satisfies RoomTexts
