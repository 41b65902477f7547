/*
 * Holds the wording of the delivery page, each entry in Polish, English and Ukrainian in that
 * order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Where a word changes with the number, | parts its forms: three in Polish and Ukrainian, two in
 * English.
 */
export default {
  deliveryPage: {
    title: ['Delivery', 'Delivery', 'Доставка'],
    back: ['Powrót do POS', 'Back to the POS', 'Назад до POS'],
    pending: ['oczekujące|oczekujące|oczekujących', 'pending|pending', 'очікує|очікують|очікують'],
    chooseBranch: ['Wybierz oddział', 'Choose a branch', 'Виберіть філію'],
    mute: ['Wyłącz dźwięk', 'Turn the sound off', 'Вимкнути звук'],
    unmute: ['Włącz dźwięk', 'Turn the sound on', 'Увімкнути звук'],
    refresh: ['Odśwież zamówienia', 'Refresh the orders', 'Оновити замовлення'],
    tabs: {
      orders: ['Zamówienia', 'Orders', 'Замовлення'],
      menu: ['Menu', 'Menu', 'Меню'],
      reports: ['Raporty', 'Reports', 'Звіти'],
      settings: ['Ustawienia', 'Settings', 'Налаштування'],
    },
  },
} satisfies RoomTexts
