import type { RoomTexts } from '@/core/texts'

export default {
  fiscal: {
    busyElsewhere: [
      'Ten paragon drukuje właśnie inna kasa. Spróbuj za chwilę.',
      'Another till is printing this receipt. Try again in a moment.',
      'Цей чек саме друкує інша каса. Спробуйте за мить.',
    ],
    printedElsewhere: ['Ten paragon już wyszedł.', 'This receipt has come out already.', 'Цей чек уже надруковано.'],
    voidedElsewhere: [
      'To zamówienie jest już anulowane.',
      'This order is voided already.',
      'Це замовлення вже скасовано.',
    ],
    plainBrowser: [
      'Zwykła przeglądarka nie sięga do drukarek. Okno, które do nich sięga, otwiera na komputerze kasy polecenie **npm run till**.',
      'A plain browser reaches no printers. On the till’s computer, **npm run till** opens the window that does.',
      'Звичайний браузер не має доступу до принтерів. Вікно, яке його має, відкриває на комп’ютері каси команда **npm run till**.',
    ],
  },
} satisfies RoomTexts
