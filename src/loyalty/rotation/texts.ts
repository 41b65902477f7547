/*
 * Holds the wording of the rotation page, each entry in the order Polish, English, Ukrainian. The
 * form, the pool and today's list look their texts up by path under loyalty.rotation. These keys
 * join others under loyalty that are kept elsewhere, such as loyalty.on and loyalty.inPool, which
 * the pool also uses.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some entries state rules that the code keeps. The range 1 to 20 in perDayNote repeats the bounds
 * in rotationSchema, so a new bound has to be written here in three languages. The messages added
 * and removed are chosen by the new state of a deal's tick, and takesPart is read out together
 * with the deal's title, as the checkbox has no visible label.
 */
export default {
  loyalty: {
    rotation: {
      title: ['Rotacja okazji', 'Daily rotation', 'Ротація акцій'],
      note: [
        'Automatycznie wyświetlaj różne okazje każdego dnia',
        'Guests automatically see different deals every day',
        'Автоматично показуйте щодня інші акції',
      ],
      enable: ['Włącz rotację', 'Rotate the deals', 'Увімкнути ротацію'],
      enableNote: [
        'Codziennie losuj okazje z puli do wyświetlenia',
        'Each day draws its deals from the pool',
        'Щодня вибирати акції з пулу для показу',
      ],
      perDay: ['Okazji dziennie', 'Deals a day', 'Акцій на день'],
      perDayNote: [
        'Ile okazji z puli pokazać dziennie (1-20)',
        'How many deals of the pool a day shows (1 to 20)',
        'Скільки акцій із пулу показувати щодня (1-20)',
      ],
      limit: ['Limit dzienny / klient', 'Uses a day by one guest', 'Денний ліміт на клієнта'],
      limitNote: [
        'Max użyć jednej okazji / klient / dzień',
        'How often a guest may use one deal on one day',
        'Макс. використань однієї акції клієнтом на день',
      ],
      save: ['Zapisz konfigurację', 'Save the rotation', 'Зберегти конфігурацію'],
      saved: ['Konfiguracja rotacji zapisana', 'Rotation saved', 'Конфігурацію ротації збережено'],
      pool: ['Pula okazji', 'The pool', 'Пул акцій'],
      poolNote: [
        'Zaznacz okazje, które mają brać udział w codziennej rotacji. Niezaznaczone okazje wyświetlają się zawsze (jeśli aktywne).',
        'Tick the deals that take part in the daily draw. All others are shown every day while they are active.',
        'Позначте акції, які беруть участь у щоденній ротації. Інші показуються завжди (якщо активні).',
      ],
      takesPart: ['W puli', 'In the pool', 'У пулі'],
      promoPrice: ['Cena promo', 'Price', 'Акційна ціна'],
      added: ['Dodano do puli rotacji', 'Added to the pool', 'Додано до пулу ротації'],
      removed: ['Usunięto z puli rotacji', 'Taken out of the pool', 'Вилучено з пулу ротації'],
      today: ['Dzisiejsze okazje', 'Today’s deals', 'Сьогоднішні акції'],
      nothingToday: [
        'Brak okazji w rotacji na dziś. Dodaj okazje do puli i włącz rotację.',
        'No deal of the pool holds today. Add deals to the pool.',
        'На сьогодні акцій у ротації немає. Додайте акції до пулу й увімкніть ротацію.',
      ],
    },
  },
} satisfies RoomTexts
