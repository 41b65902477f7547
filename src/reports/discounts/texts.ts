/*
 * Holds the words of the discount report, each in Polish, English and Ukrainian, in that order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Where a text has bars, the count picks the form: in Polish 1, 2 and 5 orders each take a
 * different one, while English needs two. The short form has no bars and stays the same for any
 * count. Names in braces must match what the components pass in.
 */
export default {
  discountReport: {
    total: ['Łącznie udzielonych zniżek', 'Total discounts', 'Разом наданих знижок'],
    orders: [
      '({{count}} zamówienie)|({{count}} zamówienia)|({{count}} zamówień)',
      '({{count}} order)|({{count}} orders)',
      '({{count}} замовлення)|({{count}} замовлення)|({{count}} замовлень)',
    ],
    shortOrders: ['{{count}} zam.', '{{count}} orders', '{{count}} зам.'],
    none: [
      'Brak zamówień ze zniżką w wybranym okresie',
      'No discounted orders in this period',
      'Немає замовлень зі знижкою за вибраний період',
    ],
    unknownBranch: ['Nieznany lokal', 'Unknown branch', 'Невідома філія'],
    unknownEmployee: ['Nieznany pracownik', 'Unknown employee', 'Невідомий працівник'],
    today: ['Dzisiaj', 'Today', 'Сьогодні'],
    yesterday: ['Wczoraj', 'Yesterday', 'Вчора'],
    finalPrice: ['Cena finalna {{amount}}', 'Final price {{amount}}', 'Кінцева ціна {{amount}}'],
    discount: ['Rabat', 'Discount', 'Знижка'],
    preview: ['Podgląd zamówienia', 'Look at the order', 'Переглянути замовлення'],
    before: ['Przed rabatem:', 'Before the discount:', 'До знижки:'],
    taken: ['Rabat:', 'Discount:', 'Знижка:'],
    after: ['Po rabacie:', 'After the discount:', 'Після знижки:'],
    note: ['Notatka: {{note}}', 'Note: {{note}}', 'Нотатка: {{note}}'],
  },
} satisfies RoomTexts
