/*
 * Holds the wording of the order notices in three languages. A text is an array read by position,
 * Polish, English, Ukrainian, so a new one must keep that order. Names in double braces are filled
 * in by the caller: useOrderNotices, for one, asks for orderNotices.stays with a reason. The keys
 * under what are kinds of notice, and isOwed compares two of them, paid_twice and owed_online, by
 * name.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The advice covers three of the five kinds: owed_online and taken_back have none, so code that
 * looks it up by kind must allow for a missing key. Through satisfies the object is checked
 * against RoomTexts while its own exact keys stay known to the type checker.
 */
export default {
  orderNotices: {
    more: ['jeszcze {{count}}', '{{count}} more', 'ще {{count}}'],
    what: {
      paid_twice: [
        'Gość zapłacił dwa razy (#{{number}}).',
        'A guest paid twice (#{{number}}).',
        'Гість заплатив двічі (#{{number}}).',
      ],
      owed_online: [
        'Oddaj online {{amount}} za #{{number}}.',
        'Refund {{amount}} online for #{{number}}.',
        'Поверніть онлайн {{amount}} за #{{number}}.',
      ],
      taken_back: [
        'Bank cofnął zapłatę za #{{number}}: {{amount}}.',
        'The bank took back the payment for #{{number}}: {{amount}}.',
        'Банк скасував оплату за #{{number}}: {{amount}}.',
      ],
      called_off: [
        '{{platform}} #{{order}} anulowane po nabiciu.',
        '{{platform}} #{{order}} was canceled after it was rung up.',
        '{{platform}} #{{order}} скасовано після пробиття.',
      ],
      changed: [
        '{{platform}} #{{order}} zmienione po nabiciu: teraz {{amount}}.',
        '{{platform}} #{{order}} changed after it was rung up: now {{amount}}.',
        '{{platform}} #{{order}} змінено після пробиття: тепер {{amount}}.',
      ],
    },
    advice: {
      paid_twice: ['Oddaj mu {{amount}}.', 'Refund {{amount}}.', 'Поверніть йому {{amount}}.'],
      called_off: [
        'Anuluj sprzedaż #{{number}} w historii.',
        'Void sale #{{number}} in the history.',
        'Анулюйте продаж #{{number}} в історії.',
      ],
      changed: [
        'Anuluj sprzedaż #{{number}} w historii i nabij zamówienie ponownie.',
        'Void sale #{{number}} in the history and ring the order up again.',
        'Анулюйте продаж #{{number}} в історії й пробийте замовлення знову.',
      ],
    },
    returned: ['Oddane', 'Refunded', 'Повернуто'],
    done: ['Załatwione', 'Done', 'Зроблено'],
    later: ['Przypomnij za 5 minut', 'Remind me in 5 minutes', 'Нагадати через 5 хвилин'],
    stays: ['Wiadomość zostaje: {{reason}}', 'The message stays: {{reason}}', 'Повідомлення залишається: {{reason}}'],
  },
} satisfies RoomTexts
