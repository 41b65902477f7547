import type { RoomTexts } from '@/core/texts'

export default {
  pos: {
    noTerminalAssigned: ['Lokal nie ma stanowiska', 'No station in this branch', 'У філії немає робочого місця'],
    searchProducts: ['Szukaj produktu', 'Search products', 'Шукати товар'],
    noProducts: ['Nie ma tu produktów', 'No products here', 'Тут немає товарів'],
  },
} satisfies RoomTexts
