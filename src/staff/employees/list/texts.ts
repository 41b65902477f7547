/*
 * Holds the list's own phrases, each in Polish, English and Ukrainian, in that order.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  employees: {
    documentation: ['Dokumentacja modułu Pracownicy', 'Documentation of employees', 'Документація модуля Працівники'],
    nobodyFound: [
      'Nie znaleziono pracowników. Zmień wyszukiwanie albo filtry.',
      'No employees found. Change the search or the filters.',
      'Працівників не знайдено. Змініть пошук або фільтри.',
    ],
  },
} satisfies RoomTexts
