/*
 * Holds the wording for the discount settings, the copy dialog and the final price kind, in the
 * order Polish, English, Ukrainian. Components and the copy mutation read it by paths such as
 * `posConfig.discounts.copyTo`.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A bar divides the singular from the plural in texts that are given a `count`: 1 gives “Copy to 1
 * branch”, 3 gives “Copy to 3 branches”. `copyNote` and `chosen` have one form and use other
 * placeholder names. Placeholders have to match the names the callers pass, in all three
 * languages. `finalPrice` labels the input and so names the currency, while `finalPriceType` names
 * the kind in lists.
 */
export default {
  posConfig: {
    discounts: {
      copyNote: [
        'Wybierz oddziały, do których chcesz skopiować wszystkie rabaty ({{number}})',
        'Choose the branches that all discounts ({{number}}) are copied to',
        'Виберіть філії, до яких скопіювати всі знижки ({{number}})',
      ],
      chosen: ['Wybrano: {{chosen}} z {{all}}', 'Chosen: {{chosen}} of {{all}}', 'Вибрано: {{chosen}} з {{all}}'],
      copyTo: [
        'Kopiuj do {{count}} oddziału|Kopiuj do {{count}} oddziałów',
        'Copy to {{count}} branch|Copy to {{count}} branches',
        'Копіювати до {{count}} філії|Копіювати до {{count}} філій',
      ],
      copiedTo: [
        'Skopiowano rabaty do {{count}} oddziału|Skopiowano rabaty do {{count}} oddziałów',
        'Discounts copied to {{count}} branch|Discounts copied to {{count}} branches',
        'Знижки скопійовано до {{count}} філії|Знижки скопійовано до {{count}} філій',
      ],
      copyTitle: ['Kopiuj rabaty do oddziałów', 'Copy the discounts to branches', 'Копіювати знижки до філій'],
      branches: ['Oddziały', 'Branches', 'Філії'],
      noOthers: ['Brak innych oddziałów', 'No other branches', 'Немає інших філій'],
      finalNote: [
        'Cały rachunek zostanie sprowadzony do podanej ceny finalnej, niezależnie od liczby i wartości pozycji w koszyku.',
        'The whole bill comes down to this price, whatever is in the cart.',
        'Увесь рахунок зведеться до цієї ціни, хоч би що було в кошику.',
      ],
      finalPrice: ['Cena finalna rachunku (PLN)', 'Final price of the bill (PLN)', 'Кінцева ціна рахунку (PLN)'],
      noteField: ['Pole notatki przy rabacie', 'A field for a note', 'Поле для нотатки до знижки'],
      noteRequired: ['Notatka obowiązkowa', 'The note is required', 'Нотатка обов’язкова'],
      copyToOthers: ['Kopiuj do innych', 'Copy to others', 'Копіювати до інших'],
      finalPriceType: ['Cena finalna rachunku', 'Final price of the bill', 'Кінцева ціна рахунку'],
    },
  },
} satisfies RoomTexts
