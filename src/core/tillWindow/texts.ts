/*
 * Words for offering the till's window, each in the order Polish, English, Ukrainian.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The outer name begins the keys, as in 'tillWindow.get'; satisfies checks the shape and keeps the
 * exact type.
 */
export default {
  tillWindow: {
    title: ['Okno kasy', 'Till window', 'Вікно каси'],
    text: [
      'Na komputerze łączy kasę z drukarką i terminalem. Pobierz mały plik i otwórz go na tym komputerze.',
      'On a computer it connects the till with its printer and terminal. Download a small file and open it on this computer.',
      'На комп’ютері з’єднує касу з принтером і терміналом. Завантажте невеликий файл і відкрийте його на цьому комп’ютері.',
    ],
    get: ['Pobierz okno kasy', 'Get the till window', 'Завантажити вікно каси'],
    how: ['Jak je otworzyć?', 'How do I open it?', 'Як його відкрити?'],
  },
} satisfies RoomTexts
