import type { RoomTexts } from '@/core/texts'

export default {
  posConfig: {
    charges: {
      products: ['Produkty ({{p0}})', 'Products ({{p0}})', 'Товари ({{p0}})'],
      variant: ['wariant', 'variant', 'варіант'],
    },
  },
} satisfies RoomTexts
