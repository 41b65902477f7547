/*
 * Names the controls of the quantity field in Polish, English and Ukrainian.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  till: {
    fewer: ['Mniej', 'Fewer', 'Менше'],
    howMany: ['Ilość', 'Quantity', 'Кількість'],
    oneMore: ['Więcej', 'More', 'Більше'],
  },
} satisfies RoomTexts
