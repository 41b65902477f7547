/*
 * Holds the words of the daily sales report, looked up by keys such as dailySales.total. Each
 * entry lists the same text in Polish, English and Ukrainian, in that order, so swapping two
 * places shows the wrong language without any type error. Names in double braces are filled in by
 * the caller and have to be spelled alike in all three languages.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A bar separates plural forms: Polish and Ukrainian need three, English two. For bills, Polish
 * takes the first form for 1, the second for 2 and the third for 5. The check at the end of the
 * object compares its shape with RoomTexts but keeps the exact keys in the inferred type.
 */
export default {
  dailySales: {
    today: ['Dziś', 'Today', 'Сьогодні'],
    total: ['Sprzedaż razem', 'Total sales', 'Продажі разом'],
    receipts: ['Rachunki', 'Bills', 'Рахунки'],
    average: ['Średni rachunek', 'Average bill', 'Середній рахунок'],
    none: ['Brak sprzedaży w wybranym dniu', 'No sales on this day', 'Немає продажів у вибраний день'],
    years: [
      'Sprzedaż tego samego dnia w trzech latach',
      'Sales on the same day of three years',
      'Продажі того самого дня за три роки',
    ],
    untilNow: [
      'Dziś do {{time}}, poprzednie lata za cały dzień',
      'Today until {{time}}, earlier years for the whole day',
      'Сьогодні до {{time}}, попередні роки за цілий день',
    ],
    branch: ['Lokal', 'Branch', 'Філія'],
    sales: ['Sprzedaż', 'Sales', 'Продажі'],
    profit: ['Zysk', 'Profit', 'Прибуток'],
    foodCost: ['Food cost', 'Food cost', 'Food cost'],
    yearAgo: ['Rok temu', 'A year ago', 'Рік тому'],
    bills: ['rachunek|rachunki|rachunków', 'bill|bills', 'рахунок|рахунки|рахунків'],
    perBill: ['śr. {{amount}}', 'avg. {{amount}}', 'сер. {{amount}}'],
    ofSales: ['z {{share}} sprzedaży', 'of {{share}} of sales', 'з {{share}} продажів'],
    change: ['{{change}} r/r', '{{change}} y/y', '{{change}} р/р'],
    known: ['Ze znanym kosztem', 'With a known cost', 'З відомою вартістю'],
    unknown: ['Bez kosztu zakupu', 'Without a purchase cost', 'Без вартості закупівлі'],
    revenue: ['przychód', 'revenue', 'дохід'],
    cost: ['koszt brutto', 'gross cost', 'вартість брутто'],
    knownProfit: ['zysk', 'profit', 'прибуток'],
    knownFoodCost: ['food cost', 'food cost', 'food cost'],
    costsUnread: [
      'Kosztów towaru nie udało się odczytać.',
      'Couldn’t load the cost of goods.',
      'Не вдалося прочитати вартість товарів.',
    ],
    earlierUnread: [
      'Sprzedaży z poprzednich lat nie udało się odczytać.',
      'The sales of earlier years could not be read.',
      'Не вдалося прочитати продажі за попередні роки.',
    ],
    hours: ['Sprzedaż godzinowa — {{branch}}', 'Sales by hour — {{branch}}', 'Продажі за годинами — {{branch}}'],
    hoursNote: ['Rozkład utargu w ciągu dnia', 'How takings spread over the day', 'Розподіл виручки протягом дня'],
  },
} satisfies RoomTexts
