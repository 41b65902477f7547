/*
 * Holds the title of the warehouse room in three languages.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  warehouse: {
    title: ['Magazyn', 'Warehouse', 'Склад'],
  },
} satisfies RoomTexts
