/*
 * Texts of the button that downloads a schedule as PDF and of its failure message, in Polish,
 * English and Ukrainian.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  schedulePapers: {
    export: ['Pobierz PDF', 'Download as PDF', 'Завантажити PDF'],
    failed: [
      'Nie udało się przygotować dokumentu',
      'The document could not be made',
      'Не вдалося підготувати документ',
    ],
  },
} satisfies RoomTexts
