/*
 * Holds the wordings of the step in which delivery products the till does not know are matched to
 * a VAT rate or a till product. Each key carries three wordings, in the order Polish, English,
 * Ukrainian, so a reordered or dropped entry would show the wrong language. The parts in double
 * braces are filled in at display time and have to keep their names in all three.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The Polish text of `kept` has three forms parted by bars, as in 1 mapowanie, 3 mapowania, 5
 * mapowań. The other two languages put the number after a colon and so need one form. `satisfies`
 * checks the shape without widening the type of the keys.
 */
export default {
  deliveryMapping: {
    title: [
      'Niezmapowane produkty ({{count}})',
      'Products without a link ({{count}})',
      'Товари без зіставлення ({{count}})',
    ],
    text: [
      'Poniższe produkty nie mają mapowania na produkty POS. Wybierz stawkę VAT lub zmapuj na produkt z kasy.',
      'The till doesn’t know these products yet. Choose a VAT rate, or match each one to a product on the till.',
      'Каса ще не знає цих товарів. Виберіть ставку ПДВ або товар каси, якому вони відповідають.',
    ],
    anew: ['Powiąż danie od nowa', 'Link the dish again', 'Прив’язати страву наново'],
    anewText: [
      'Wybierz produkt z kasy, któremu odpowiada to danie z platformy.',
      'Choose the till’s product that matches this dish.',
      'Виберіть товар каси, якому відповідає ця страва з платформи.',
    ],
    how: ['Jak nabić', 'How to ring it up', 'Як пробити'],
    byRate: ['Ustaw stawkę VAT ręcznie', 'Set the VAT rate', 'Вказати ставку ПДВ'],
    byProduct: ['Zmapuj na produkt POS', 'Link to a product', 'Прив’язати до товару'],
    rate: ['Stawka VAT', 'VAT rate', 'Ставка ПДВ'],
    product: ['Produkt POS', 'Product of the till', 'Товар каси'],
    search: ['Szukaj produktu...', 'Find a product…', 'Знайти товар…'],
    loading: ['Ładowanie...', 'Loading…', 'Завантаження…'],
    variant: ['Wariant:', 'Variant:', 'Варіант:'],
    keep: ['Zapisz mapowanie na przyszłość', 'Remember it for the next orders', 'Запам’ятати для наступних замовлень'],
    kept: [
      'Zapisano {{count}} mapowanie na przyszłość|Zapisano {{count}} mapowania na przyszłość|Zapisano {{count}} mapowań na przyszłość',
      'Remembered for the next orders: {{count}}',
      'Запам’ятано для наступних замовлень: {{count}}',
    ],
    notKept: [
      'Mapowanie nie zostało zapisane ({{names}}): {{reason}}',
      'Not remembered ({{names}}): {{reason}}',
      'Не запам’ятано ({{names}}): {{reason}}',
    ],
    add: ['Zatwierdź i dodaj do koszyka', 'Put them on the bill', 'Додати до рахунку'],
  },
} satisfies RoomTexts
