/*
 * Holds the fiscal messages, each in Polish, English and Ukrainian, in that order.
 * useReprintReceipt builds some keys from the state that take_receipt answers, so 'printed' leads
 * to printedElsewhere and 'voided' to voidedElsewhere; renaming a key breaks that lookup.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `satisfies` checks the shape while keeping the exact keys in the exported type.
 */
export default {
  fiscal: {
    busyElsewhere: [
      'Ten paragon drukuje właśnie inna kasa. Spróbuj za chwilę.',
      'Another till is printing this receipt. Try again in a moment.',
      'Цей чек саме друкує інша каса. Спробуйте за мить.',
    ],
    printedElsewhere: [
      'Ten paragon już wyszedł.',
      'This receipt has already been printed.',
      'Цей чек уже надруковано.',
    ],
    voidedElsewhere: [
      'To zamówienie jest już anulowane.',
      'This order has already been voided.',
      'Це замовлення вже скасовано.',
    ],
    plainBrowser: [
      'Zwykła przeglądarka nie sięga do drukarek. Na komputerze kasy robi to okno kasy, na tablecie aplikacja Kelmora.',
      'A regular browser can’t reach printers. Use the till window on the till’s computer or the Kelmora app on a tablet.',
      'Звичайний браузер не має доступу до принтерів. На комп’ютері каси його має вікно каси, на планшеті застосунок Kelmora.',
    ],
  },
} satisfies RoomTexts
