/*
 * Holds the wording for direct links in three languages. Each entry is a list in a fixed order:
 * Polish, English, Ukrainian. The place in the list alone decides the language, so swapping two
 * wordings shows the wrong one without any error.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are filled in by the caller: linked gets a restaurant, sureToEnd a
 * platform. They must be spelled the same in all three wordings, or one language would be left
 * with a gap. The closing satisfies checks the shape but keeps the exact keys in the type, which a
 * plain annotation would widen.
 */
export default {
  directLinks: {
    title: ['Prosto z platformy', 'Straight from the platform', 'Напряму з платформи'],
    note: [
      'Te platformy można połączyć z kasą bez HubRise. Nie łącz jednej restauracji na oba sposoby: zamówienia przyjdą podwójnie.',
      'These platforms can be linked to the till without HubRise. Do not link one restaurant both ways: its orders would come twice.',
      'Ці платформи можна з’єднати з касою без HubRise. Не з’єднуйте один ресторан обома способами: замовлення приходитимуть двічі.',
    ],
    unlinked: ['Niepołączone', 'Not linked', 'Не з’єднано'],
    refused: [
      '{{restaurant}}: platforma nie przyjmuje już klucza. Połącz jeszcze raz.',
      '{{restaurant}}: the platform no longer takes the key. Link it again.',
      '{{restaurant}}: платформа більше не приймає ключа. З’єднайте ще раз.',
    ],
    byOperator: ['Łączy zespół Kelmora', 'The Kelmora team links it', 'З’єднує команда Kelmora'],
    byAdministrator: [
      'Łączy administrator firmy',
      'An administrator of the company links it',
      'З’єднує адміністратор компанії',
    ],
    link: ['Połącz', 'Link', 'З’єднати'],
    linkAgain: ['Połącz jeszcze raz', 'Link again', 'З’єднати ще раз'],
    end: ['Rozłącz', 'Unlink', 'Від’єднати'],
    shopId: ['Identyfikator restauracji w Glovo', "The restaurant's id at Glovo", 'Ідентифікатор ресторану в Glovo'],
    shopIdShort: ['ID w Glovo', 'ID at Glovo', 'ID у Glovo'],
    sureToEnd: ['Rozłączyć {{platform}}?', 'Unlink {{platform}}?', 'Від’єднати {{platform}}?'],
    ordersWillStop: [
      'Zamówienia z {{platform}} przestaną przychodzić na kasę.',
      'Orders of {{platform}} will no longer come to the till.',
      'Замовлення з {{platform}} більше не надходитимуть на касу.',
    ],
    linked: ['Połączono: {{restaurant}}', 'Linked: {{restaurant}}', 'З’єднано: {{restaurant}}'],
    ended: ['Rozłączono', 'Unlinked', 'Від’єднано'],
    which: ['Która to restauracja?', 'Which restaurant is it?', 'Який це ресторан?'],
  },
} satisfies RoomTexts
