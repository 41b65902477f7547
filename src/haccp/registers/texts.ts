import type { RoomTexts } from '@/core/texts'

/** What several registers say alike. */
export default {
  haccp: {
    entriesInPeriod: [
      'wpis w okresie|wpisy w okresie|wpisów w okresie',
      'entry in the period|entries in the period',
      'запис за період|записи за період|записів за період',
    ],
    controlsInPeriod: [
      'kontrola w okresie|kontrole w okresie|kontroli w okresie',
      'check in the period|checks in the period',
      'перевірка за період|перевірки за період|перевірок за період',
    ],
    emptyPeriod: [
      'Zmień okres albo dodaj pierwszy wpis.',
      'Change the period, or add the first entry.',
      'Змініть період або додайте перший запис.',
    ],
    newEntry: ['Dodaj wpis', 'Add an entry', 'Додати запис'],
    editRecord: ['Edytuj wpis', 'Edit the entry', 'Редагувати запис'],
    removeLine: ['Usuń tę pozycję', 'Remove this line', 'Видалити цю позицію'],
    byCommas: ['Oddziel przecinkami', 'Separate by commas', 'Розділіть комами'],
    more: ['Więcej', 'More', 'Більше'],
    product: ['Produkt', 'Product', 'Продукт'],
    productNameLabel: ['Produkt', 'Product', 'Продукт'],
    batch: ['Partia', 'Batch', 'Партія'],
    batchNumber: ['Numer partii', 'Batch number', 'Номер партії'],
    type: ['Rodzaj', 'Kind', 'Вид'],
    quantity: ['Ilość', 'Quantity', 'Кількість'],
    unit: ['Jednostka', 'Unit', 'Одиниця'],
    pcs: ['szt.', 'pcs', 'шт.'],
    expiryDate: ['Termin ważności', 'Best before', 'Термін придатності'],
    initialTemp: ['Na początku', 'At the start', 'На початку'],
    time: ['Czas', 'Time', 'Час'],
    startTime: ['Początek', 'Start', 'Початок'],
    endTime: ['Koniec', 'End', 'Кінець'],
    ok: ['W normie', 'In order', 'У нормі'],
    problem: ['Problem', 'Problem', 'Проблема'],
    saveEntry: ['Zapisz wpis', 'Save the entry', 'Зберегти запис'],
    correctiveAction: ['Działanie naprawcze', 'Corrective action', 'Коригувальна дія'],
    correctiveActionRequired: [
      'Co robisz z tym produktem',
      'What you will do with this product',
      'Що ви робите з цим продуктом',
    ],
  },
} satisfies RoomTexts
