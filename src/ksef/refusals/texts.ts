import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Ten wydatek ma już fakturę z KSeF. Wybierz inny.': [
      undefined,
      'This expense has an invoice from KSeF already. Choose another one.',
      'Ця витрата вже має фактуру з KSeF. Виберіть іншу.',
    ],
  },
} satisfies RoomTexts
