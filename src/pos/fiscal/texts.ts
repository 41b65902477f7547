import type { RoomTexts } from '@/core/texts'

export default {
  fiscal: {
    plainBrowser: [
      'Zwykła przeglądarka nie sięga do drukarek. Okno, które do nich sięga, otwiera na komputerze kasy polecenie **npm run till**.',
      'A plain browser reaches no printers. On the till’s computer, **npm run till** opens the window that does.',
      'Звичайний браузер не має доступу до принтерів. Вікно, яке його має, відкриває на комп’ютері каси команда **npm run till**.',
    ],
  },
} satisfies RoomTexts
