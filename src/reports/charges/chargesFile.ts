import { type Period, writeDay } from '@/core/dates'
import type { Charge, ChargeReport } from './readCharges'

/** The words of the file; it is Polish in every language. */
const words = {
  deposits: {
    title: 'Raport kaucji ustawowych',
    quantity: 'Łączna ilość kaucji',
    value: 'Łączna wartość kaucji',
    orders: 'Liczba zamówień z kaucją',
    average: 'Średnia kaucja/zamówienie',
    types: 'Podział wg typu kaucji',
    typeColumns: ['Typ kaucji', 'Ilość', 'Wartość'],
    top: 'Top produkty z kaucjami',
    topColumns: ['Produkt', 'Ilość kaucji', 'Wartość kaucji'],
    name: 'raport_kaucje',
  },
  sup: {
    title: 'Raport SUP',
    quantity: 'Łączna ilość opakowań',
    value: 'Łączna wartość SUP',
    orders: 'Liczba zamówień z SUP',
    average: 'Średnia opłata/zamówienie',
    types: 'Podział wg typu opakowania',
    typeColumns: ['Typ opakowania', 'Ilość', 'Wartość'],
    top: 'Top produkty z opłatami SUP',
    topColumns: ['Produkt', 'Ilość opakowań', 'Wartość SUP'],
    name: 'raport_sup',
  },
}

/** A name that would break the line stands in quotes, and none becomes a formula. */
const cell = (content: string | number): string => {
  if (typeof content === 'number') return String(content)
  const text = content.replace(/^[=+\-@\t\r]/, "'$&")
  return /[;"\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text
}

/** The report as a file for spreadsheets. */
export function chargesFile(charge: Charge, report: ChargeReport, { from, to }: Period) {
  const said = words[charge]
  const day = (wanted: string) => writeDay(wanted, 'pl', { brief: true })
  const rows = (entries: ChargeReport['byType']) =>
    entries.map(({ name, quantity, amount }) => [name, quantity, amount.toFixed(2)])
  const lines: (string | number)[][] = [
    [said.title],
    [`Okres: ${day(from)} - ${day(to)}`],
    [],
    ['Podsumowanie'],
    [said.quantity, report.totalQuantity],
    [said.value, report.totalValue.toFixed(2)],
    [said.orders, report.orderCount],
    [said.average, report.avgPerOrder.toFixed(2)],
    [],
    [said.types],
    said.typeColumns,
    ...rows(report.byType),
    [],
    [said.top],
    said.topColumns,
    ...rows(report.byProduct),
  ]
  return {
    name: `${said.name}_${from}_${to}.csv`,
    // the mark tells spreadsheets that the letters are Polish
    text: `\ufeff${lines.map((line) => line.map(cell).join(';')).join('\n')}`,
  }
}
