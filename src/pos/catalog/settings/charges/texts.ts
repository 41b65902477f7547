/*
 * Holds the text of the charge settings, worded in Polish, English and Ukrainian.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  posConfig: {
    charges: {
      products: ['Produkty ({{number}})', 'Products ({{number}})', 'Товари ({{number}})'],
      variant: ['wariant', 'variant', 'варіант'],
    },
  },
} satisfies RoomTexts
