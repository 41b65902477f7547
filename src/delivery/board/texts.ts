/*
 * Holds the words of the delivery board as plain data, each in Polish, English and Ukrainian, in
 * that order. Components reach them by a dotted path such as deliveryBoard.noPending, through t
 * while rendering or through translate in a handler. The path for a place is put together from its
 * name, so the keys under places must match the names that DeliveryOrdersBoard uses.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The position in each triple decides the language, so a new text needs its three versions in the
 * same order. {{time}} must stay as it is in all three versions of silentSince, since OrdersTab
 * passes a value under that name. unlinkedText ends in a colon because a link to the contact form
 * follows it. satisfies checks the shape and still keeps the exact keys in the type.
 */
export default {
  deliveryBoard: {
    platform: ['Platforma', 'Platform', 'Платформа'],
    allPlatforms: ['Wszystkie', 'All', 'Усі'],
    orders: ['Zamówienia', 'Orders', 'Замовлення'],
    pending: ['Oczekujące', 'Pending', 'Очікують'],
    active: ['Aktywne', 'Active', 'Активні'],
    history: ['Historia', 'History', 'Історія'],
    places: {
      kitchen: ['W przygotowaniu', 'Being made', 'Готуються'],
      counter: ['Do wydania', 'To hand over', 'До видачі'],
      away: ['W drodze', 'On their way', 'У дорозі'],
    },
    noPending: ['Brak oczekujących zamówień', 'No pending orders', 'Немає замовлень, що очікують'],
    noPendingText: [
      'Nowe zamówienia z platform dostawczych pojawią się tutaj automatycznie',
      'New orders of the delivery platforms appear here automatically',
      'Нові замовлення з платформ доставки з’являться тут автоматично',
    ],
    unlinked: [
      'Ten lokal nie jest połączony z platformami',
      'This branch is not connected to the platforms',
      'Цю філію не з’єднано з платформами',
    ],
    unlinkedText: [
      'Zamówienia z platform tu nie dotrą. Napisz do nas, a połączymy lokal:',
      'Platform orders can’t arrive here yet. Contact us and we’ll connect the branch:',
      'Замовлення з платформ сюди не надійдуть. Напишіть нам, і ми з’єднаємо філію:',
    ],
    noActive: ['Brak aktywnych zamówień', 'No active orders', 'Немає активних замовлень'],
    noActiveText: [
      'Zaakceptowane zamówienia w trakcie realizacji pojawią się tutaj',
      'Accepted orders that are under way appear here',
      'Прийняті замовлення, що виконуються, з’являться тут',
    ],
    noHistory: ['Brak historii zamówień', 'No past orders', 'Історії замовлень немає'],
    noHistoryText: [
      'Zakończone i odrzucone zamówienia pojawią się tutaj',
      'Finished and rejected orders appear here',
      'Завершені та відхилені замовлення з’являться тут',
    ],
    loadOlder: ['Załaduj starsze zamówienia', 'Load older orders', 'Завантажити старіші замовлення'],
    touchForSound: [
      'Dotknij ekranu, żeby słyszeć nowe zamówienia',
      'Tap the screen to hear new orders',
      'Торкніться екрана, щоб чути нові замовлення',
    ],
    silentSince: [
      'Nie ma sieci od {{time}}. Nowych zamówień nie widać.',
      'No network since {{time}}. New orders won’t show up.',
      'Немає мережі з {{time}}. Нових замовлень не видно.',
    ],
    silent: [
      'Nie ma sieci. Zamówień nie widać.',
      'No network. Orders won’t show up.',
      'Немає мережі. Замовлень не видно.',
    ],
    sureToCancel: [
      'Na pewno anulować to zamówienie na platformie?',
      'Cancel this order on the platform?',
      'Скасувати це замовлення на платформі?',
    ],
  },
} satisfies RoomTexts
