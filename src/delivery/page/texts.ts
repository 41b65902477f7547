import type { RoomTexts } from '@/core/texts'

export default {
  deliveryPage: {
    title: ['Delivery', 'Delivery', 'Доставка'],
    back: ['Powrót do POS', 'Back to the POS', 'Назад до POS'],
    pending: ['{{count}} oczekujących', '{{count}} pending', 'Очікують: {{count}}'],
    chooseBranch: ['Wybierz oddział', 'Choose a branch', 'Виберіть філію'],
    mute: ['Wyłącz dźwięk', 'Turn the sound off', 'Вимкнути звук'],
    unmute: ['Włącz dźwięk', 'Turn the sound on', 'Увімкнути звук'],
    fullscreen: ['Pełny ekran', 'Full screen', 'На весь екран'],
    leaveFullscreen: ['Wyjdź z pełnego ekranu', 'Leave full screen', 'Вийти з повного екрана'],
    refresh: ['Odśwież zamówienia', 'Refresh the orders', 'Оновити замовлення'],
    touchForSound: [
      'Dotknij ekranu, żeby słyszeć nowe zamówienia',
      'Touch the screen to hear new orders',
      'Торкніться екрана, щоб чути нові замовлення',
    ],
    silentSince: [
      'Nie ma sieci od {{time}}. Nowych zamówień nie widać.',
      'No network since {{time}}. New orders do not show.',
      'Немає мережі з {{time}}. Нових замовлень не видно.',
    ],
    silent: [
      'Nie ma sieci. Zamówień nie widać.',
      'No network. Orders do not show.',
      'Немає мережі. Замовлень не видно.',
    ],
    tabs: {
      orders: ['Zamówienia', 'Orders', 'Замовлення'],
      menu: ['Menu', 'Menu', 'Меню'],
      reports: ['Raporty', 'Reports', 'Звіти'],
      settings: ['Ustawienia', 'Settings', 'Налаштування'],
    },
  },
} satisfies RoomTexts
