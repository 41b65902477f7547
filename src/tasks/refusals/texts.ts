import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Tej checklisty już nie ma.': [undefined, 'This checklist no longer exists.', 'Цього чекліста вже немає.'],
    'Tej pozycji już nie ma na liście.': [
      undefined,
      'This item is no longer on the list.',
      'Цієї позиції вже немає в списку.',
    ],
    'Tego zdjęcia nie ma przy tej checkliście.': [
      undefined,
      'This photo is not with this checklist.',
      'Цього фото немає в цьому чеклісті.',
    ],
    'Ta pozycja wymaga zdjęcia.': [undefined, 'This item needs a photo.', 'Ця позиція потребує фото.'],
    'Ta checklista jest już ukończona.': [undefined, 'This checklist is finished.', 'Цей чекліст уже завершено.'],
    'Na tej checkliście jest jeszcze coś do zrobienia.': [
      undefined,
      'Something on this checklist is still to be done.',
      'У цьому чеклісті ще є що зробити.',
    ],
  },
} satisfies RoomTexts
