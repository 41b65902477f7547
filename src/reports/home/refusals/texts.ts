import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Tej zmiany nie można już przejąć': [
      undefined,
      'This shift can no longer be taken over',
      'Цю зміну вже не можна перейняти',
    ],
  },
} satisfies RoomTexts
