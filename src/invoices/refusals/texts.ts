import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Wzorzec numeracji nie zawiera numeru, a faktura {{number}} już istnieje': [
      undefined,
      'The numbering pattern holds no number, and there is an invoice {{number}} already',
      'Шаблон нумерації не містить номера, а фактура {{number}} вже існує',
    ],
    'Faktura {{number}} już istnieje': [
      undefined,
      'There is an invoice {{number}} already',
      'Фактура {{number}} вже існує',
    ],
  },
} satisfies RoomTexts
