/*
 * Holds the wording of the guest profile in three languages, always in the order Polish, English,
 * Ukrainian. The components reach an entry by its path, such as loyalty.profile.back, through t.
 * The file has no logic, but its keys and placeholders are a contract with the screens.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A name in double braces is filled from the object given to t, so it must be spelt the same in
 * all three languages and at the call: collected and required for a card, number for an order,
 * name for the question before erasing. Renaming a key here means changing the screens too, for
 * example cardStates.full, which LoyaltyCustomerProfile shows for the status "completed".
 */
export default {
  loyalty: {
    profile: {
      back: ['Wróć do klientów', 'Back to the guests', 'Назад до клієнтів'],
      notFound: ['Nie znaleziono klienta.', 'Guest not found', 'Клієнта не знайдено.'],
      noName: ['Klient bez nazwy', 'Guest without a name', 'Клієнт без імені'],
      cards: ['Karty pieczątkowe', 'Stamp cards', 'Картки зі штампами'],
      cardStamps: [
        '{{collected}} / {{required}} pieczątek',
        '{{collected}} / {{required}} stamps',
        '{{collected}} / {{required}} штампів',
      ],
      made: ['Utworzona', 'Begun', 'Створена'],
      cardStates: {
        active: ['Aktywna', 'Active', 'Активна'],
        full: ['Pełna', 'Full', 'Повна'],
        used: ['Wykorzystana', 'Used', 'Використана'],
        expired: ['Wygasła', 'Expired', 'Минула'],
      },
      stamps: ['Historia pieczątek', 'Stamps so far', 'Історія штампів'],
      order: ['Zamówienie #{{number}}', 'Order #{{number}}', 'Замовлення #{{number}}'],
      pos: ['POS', 'Till', 'POS'],
      fromPos: ['Automatycznie z POS', 'By the till', 'Автоматично з POS'],
      manual: ['Ręcznie', 'By hand', 'Вручну'],
      bonus: ['Bonus', 'Bonus', 'Бонус'],
      rewards: ['Historia nagród', 'Rewards so far', 'Історія винагород'],
      reward: ['Nagroda', 'Reward', 'Винагорода'],
      code: ['Kod', 'Code', 'Код'],
      waits: ['Oczekuje', 'Waiting', 'Очікує'],
      erase: ['Usuń klienta', 'Delete guest', 'Видалити клієнта'],
      eraseQuestion: [
        'Usunąć dane klienta {{name}}?',
        'Delete the data of {{name}}?',
        'Видалити дані клієнта {{name}}?',
      ],
      eraseText: [
        'Imię, telefon, email, karty i nagrody znikną na zawsze. Sprzedaż i paragony zostaną.',
        'The name, phone, email, cards and rewards will be permanently deleted. Sales and receipts stay.',
        'Ім’я, телефон, email, картки й винагороди зникнуть назавжди. Продажі й чеки залишаться.',
      ],
      erased: ['Usunięto dane klienta', 'Guest deleted', 'Дані клієнта видалено'],
      redeemed: ['Zrealizowana', 'Used', 'Використана'],
    },
  },
} satisfies RoomTexts
