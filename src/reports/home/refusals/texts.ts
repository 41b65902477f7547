import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Masz w tym czasie inny wpis w grafiku': [
      undefined,
      'You have another entry in the schedule at that time',
      'У цей час у вас є інший запис у графіку',
    ],
    'Tej zmiany nie można już przejąć': [
      undefined,
      'This shift can no longer be taken over',
      'Цю зміну вже не можна перейняти',
    ],
  },
} satisfies RoomTexts
