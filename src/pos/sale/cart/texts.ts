/*
 * Holds the words of the bill panel, each as Polish, English and Ukrainian in that order;
 * `satisfies` checks the shape without widening the type.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  pos: {
    cart: ['Rachunek', 'Bill', 'Рахунок'],
    items: ['szt.', 'items', 'шт.'],
    clear: ['Wyczyść', 'Clear', 'Очистити'],
    emptyCartMessage: [
      'Dotknij produktu, a pojawi się tutaj.',
      'Tap a product and it shows up here.',
      'Торкніться товару, і він з’явиться тут.',
    ],
    total: ['Razem', 'Total', 'Разом'],
    checkout: ['Zapłać', 'Pay', 'Оплатити'],
  },
} satisfies RoomTexts
