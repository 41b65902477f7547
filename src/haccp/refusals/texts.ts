import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'to działanie jest już na innym etapie': [
      undefined,
      'this action is at another stage already',
      'ця дія вже на іншому етапі',
    ],
  },
} satisfies RoomTexts
