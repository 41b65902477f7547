/*
 * Holds the words of the monthly page, each in Polish, English and Ukrainian. The place in the
 * list tells the languages apart, so the order must be the same everywhere. Components reach a
 * text by its path, such as monthlySales.byBranch, and pass values for the marks in double braces;
 * a mark needs the same name in all three languages and in the call. `satisfies` checks the shape
 * and still keeps the exact keys in the type.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * For example, yearsNote with years set to "2027, 2026, 2025" ends in those three years in each
 * language. The 10 in top is written out by hand, so it has to change together with MOST_PRODUCTS
 * in useMonthlySales.
 */
export default {
  monthlySales: {
    summary: ['Podsumowanie: {{branch}}', 'Summary: {{branch}}', 'Підсумок: {{branch}}'],
    branch: ['Lokal', 'Branch', 'Філія'],
    month: ['Miesiąc', 'Month', 'Місяць'],
    refresh: ['Odśwież', 'Refresh', 'Оновити'],
    untilToday: ['{{month}}, do dziś', '{{month}}, until today', '{{month}}, до сьогодні'],
    yearAgo: ['vs rok temu', 'vs a year ago', 'порівняно з торік'],
    yearAgoDays: ['vs rok temu ({{days}})', 'vs a year ago ({{days}})', 'порівняно з торік ({{days}})'],
    receipts: ['Rachunki', 'Bills', 'Рахунки'],
    average: ['Śr. rachunek', 'Avg. bill', 'Сер. рахунок'],
    today: ['Dziś', 'Today', 'Сьогодні'],
    byBranch: ['Sprzedaż wg lokali', 'Sales by branch', 'Продажі за філіями'],
    byBranchNote: [
      'Szczegółowe zestawienie dla każdego lokalu',
      'Each branch in detail',
      'Детальний перелік для кожної філії',
    ],
    sum: ['SUMA', 'TOTAL', 'СУМА'],
    todayUnread: [
      'Dzisiejszej sprzedaży nie udało się odczytać.',
      'Today’s sales could not be read.',
      'Не вдалося прочитати сьогоднішні продажі.',
    ],
    top: ['Top 10 produktów w {{month}}', 'Top 10 products: {{month}}', 'Топ-10 продуктів: {{month}}'],
    topNote: [
      'Produkty sortowane od najlepiej do najgorzej sprzedających się',
      'From the best-selling one down',
      'Від найкраще до найгірше продаваних',
    ],
    product: ['Produkt', 'Product', 'Продукт'],
    quantity: ['Ilość', 'Quantity', 'Кількість'],
    revenue: ['Przychód', 'Revenue', 'Дохід'],
    share: ['Procent sprzedaży', 'Share of sales', 'Відсоток продажів'],
    years: ['Porównanie sprzedaży - 3 lata', 'Sales in three years', 'Порівняння продажів - 3 роки'],
    yearsNote: [
      'Suma sprzedaży dla każdego miesiąca: {{years}}',
      'Sales of each month: {{years}}',
      'Сума продажів за кожен місяць: {{years}}',
    ],
    map: [
      'Sprzedaż po miesiącach i lokalach (ostatnie 12 miesięcy)',
      'Sales by month and branch (last 12 months)',
      'Продажі за місяцями та філіями (останні 12 місяців)',
    ],
    mapNote: [
      'Mapa sprzedaży dla każdego miesiąca i lokalizacji',
      'The darker, the stronger the month',
      'Карта продажів для кожного місяця та філії',
    ],
    all: ['Razem', 'Total', 'Разом'],
    lastUpdate: ['Ostatnia aktualizacja: {{time}}', 'Last update: {{time}}', 'Останнє оновлення: {{time}}'],
  },
} satisfies RoomTexts
