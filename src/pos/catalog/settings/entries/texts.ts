/*
 * Words the label of an entry's switch in three languages.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  posConfig: {
    entries: {
      activeOne: ['Aktywne: {{name}}', 'Active: {{name}}', 'Активно: {{name}}'],
    },
  },
} satisfies RoomTexts
