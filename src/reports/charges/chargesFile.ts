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

interface Amount {
  amount: number
}

/** A name that would break the line stands in quotes, and none becomes a formula. Polish spreadsheets read 5.12 as a day. */
const cell = (content: string | number | Amount): string => {
  if (typeof content === 'number') return String(content).replace('.', ',')
  if (typeof content === 'object') return content.amount.toFixed(2).replace('.', ',')
  const text = content.replace(/^[=+\-@\t\r]/, "'$&")
  return /[;"\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text
}

/** The report as a file for spreadsheets. */
export function chargesFile(charge: Charge, report: ChargeReport, { from, to }: Period) {
  const said = words[charge]
  const day = (wanted: string) => writeDay(wanted, 'pl', { brief: true })
  const rows = (entries: ChargeReport['byType']) =>
    entries.map(({ name, quantity, amount }) => [name, quantity, { amount }])
  const lines: (string | number | Amount)[][] = [
    [said.title],
    [`Okres: ${day(from)} - ${day(to)}`],
    [],
    ['Podsumowanie'],
    [said.quantity, report.totalQuantity],
    [said.value, { amount: report.totalValue }],
    [said.orders, report.orderCount],
    [said.average, { amount: report.avgPerOrder }],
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
