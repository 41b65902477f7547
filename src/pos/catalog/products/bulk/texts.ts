/*
 * Holds the texts of the bulk panel and the price dialog, each as a list of Polish, English and
 * Ukrainian, in that order. The order carries the language, so a new text needs all three in the
 * same places.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * "satisfies" checks the shape but keeps the exact keys. percentage and fixed are named after the
 * modes of a price change and must have the same entries, since the form builds its keys from the
 * mode. Names in double braces are filled in by the caller, and a bar separates singular from
 * plural. The texts ticked, preview and hundred end in a colon or an arrow because a value follows
 * them on the screen.
 */
export default {
  posConfig: {
    bulk: {
      about: [
        'Zmiana dotyczy {{count}} zaznaczonego produktu|Zmiana dotyczy {{count}} zaznaczonych produktów',
        '{{count}} product is selected|{{count}} products are selected',
        'Зміна стосується {{count}} вибраного товару|Зміна стосується {{count}} вибраних товарів',
      ],
      changed: [
        'Zaktualizowano ceny: {{what}} ({{change}})',
        'Prices changed: {{what}} ({{change}})',
        'Ціни оновлено: {{what}} ({{change}})',
      ],
      percentage: {
        mode: ['Procent (%)', 'Per cent (%)', 'Відсоток (%)'],
        label: ['Zmiana procentowa (%)', 'Change in per cent (%)', 'Зміна у відсотках (%)'],
        example: ['np. 10 lub -5', 'e.g. 10 or -5', 'напр. 10 або -5'],
        help: [
          'Wartość dodatnia zwiększy ceny, ujemna - zmniejszy',
          'Prices go up, with a minus down',
          'Додатне значення збільшить ціни, від’ємне — зменшить',
        ],
      },
      fixed: {
        mode: ['Kwota stała (PLN)', 'Amount (PLN)', 'Фіксована сума (PLN)'],
        label: ['Zmiana kwoty (PLN)', 'Change in PLN', 'Зміна суми (PLN)'],
        example: ['np. 2.50 lub -1.00', 'e.g. 2.50 or -1.00', 'напр. 2.50 або -1.00'],
        help: [
          'Wartość dodatnia doda do ceny, ujemna - odejmie',
          'It is added to each price, with a minus taken off',
          'Додатне значення додасть до ціни, від’ємне — відніме',
        ],
      },
      ticked: ['Zaznaczono:', 'Selected:', 'Вибрано:'],
      changePrices: ['Zmień ceny', 'Change prices', 'Змінити ціни'],
      title: ['Masowa zmiana cen', 'Change several prices', 'Масова зміна цін'],
      kind: ['Typ zmiany', 'Type of change', 'Тип зміни'],
      preview: ['Podgląd zmiany:', 'What it does:', 'Перегляд зміни:'],
      hundred: ['Cena 100,00 PLN →', 'Price 100.00 PLN →', 'Ціна 100,00 PLN →'],
      apply: ['Zastosuj zmiany', 'Change the prices', 'Застосувати зміни'],
    },
  },
} satisfies RoomTexts
