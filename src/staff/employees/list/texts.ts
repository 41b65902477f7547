import type { RoomTexts } from '@/core/texts'

export default {
  employees: {
    documentation: ['Dokumentacja modułu Pracownicy', 'Documentation of employees', 'Документація модуля Працівники'],
    nobodyFound: [
      'Nikt nie pasuje. Zmień wyszukiwanie albo filtry.',
      'Nobody matches. Change the search or the filters.',
      'Ніхто не підходить. Змініть пошук або фільтри.',
    ],
  },
} satisfies RoomTexts
