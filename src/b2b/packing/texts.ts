/*
 * Supplies the wording of the packing page. Each entry holds the same text in Polish, English and
 * Ukrainian, in that order. Where a text contains | it lists the plural forms of a noun: three in
 * Polish and Ukrainian, two in English. {{n}} and {{day}} mark where a number or a day is put in,
 * so they have to survive in each language.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * satisfies checks the table against RoomTexts without widening its type, so the exact keys stay
 * known to the compiler.
 */
export default {
  b2bPacking: {
    summary: ['Podsumowanie pakowania', 'What to pack', 'Що запакувати'],
    orders: ['zamówienie|zamówienia|zamówień', 'order|orders', 'замовлення|замовлення|замовлень'],
    products: ['produkt|produkty|produktów', 'product|products', 'продукт|продукти|продуктів'],
    branches: ['lokal|lokale|lokali', 'branch|branches', 'філія|філії|філій'],
    none: [
      'Brak zamówień do pakowania na wybrany dzień',
      'There are no orders to pack for this day',
      'Немає замовлень для пакування на цей день',
    ],
    noneNote: [
      'Pojawią się tu, gdy ktoś zamówi dostawę na ten dzień. Co wyjechało, znika z listy.',
      'They will appear here when somebody orders a delivery for this day. What has left is off the list.',
      'Вони з’являться тут, коли хтось замовить доставку на цей день. Те, що виїхало, зникає зі списку.',
    ],
    export: ['Eksport PDF', 'Export as PDF', 'Експорт PDF'],
    product: ['Produkt', 'Product', 'Продукт'],
    unit: ['Jedn.', 'Unit', 'Од.'],
    total: ['RAZEM', 'TOTAL', 'РАЗОМ'],
    packages: ['Opak.', 'Packs', 'Упак.'],
    others: ['Inne', 'Others', 'Інші'],
    orderList: ['Zamówienia ({{n}})', 'Orders ({{n}})', 'Замовлення ({{n}})'],
    lines: ['{{n}} poz.', '{{n}} items', '{{n}} поз.'],
    noDate: ['bez daty dostawy', 'no delivery date', 'без дати доставки'],
    late: ['miało jechać {{day}}', 'due {{day}}', 'мало їхати {{day}}'],
  },
} satisfies RoomTexts
