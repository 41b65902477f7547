import { translate } from '@/core/texts'
import type { AppBatch } from '../plugins/gptomApp2App'
import type { ServerBatch } from '../serverFunctions'

const COUNT = 4
const AMOUNT = 12
const METHOD = 16

export const formatGrosze = (grosze: number | null | undefined): string => `${((grosze ?? 0) / 100).toFixed(2)} zł`

/** As wide as a column of a receipt, cut where it is longer. */
export const cell = (text: string, width: number) => text.padEnd(width).slice(0, width)

/** One line of a day close; the label is as wide as its column. */
const batchLine = (label: string, count: number | undefined, amount: number | undefined) =>
  `${label}${String(count ?? 0).padStart(COUNT)} szt. ${formatGrosze(amount).padStart(AMOUNT)}`

const totals = (returned: string, batch: AppBatch) => [
  batchLine('Sprzedaż:   ', batch.saleCount, batch.saleAmount),
  batchLine(returned, batch.voidCount, batch.voidAmount),
  batchLine('RAZEM:      ', batch.totalCount, batch.totalAmount),
]

/** What a payment app has settled. */
export const formatAppBatchLines = (batch: AppBatch): string[] => [
  ...(batch.batchNumber ? [`Numer partii: ${batch.batchNumber}`] : []),
  ...totals('Cofnięcia:  ', batch),
]

/** What a terminal has settled that the server drives. */
export function formatGpTomBatchLines(batch: Partial<ServerBatch> | null | undefined): string[] {
  if (!batch) return [translate('terminalDay.noServerBatch')]
  const { batchNumber, date, subBatches = [] } = batch
  return [
    ...(batchNumber === undefined ? [] : [`Numer partii: ${batchNumber}`]),
    ...(date ? [`Data: ${date}`] : []),
    '',
    ...totals('Anulowania: ', batch),
    ...(subBatches.length > 0 ? ['', '== WG METODY PŁATNOŚCI =='] : []),
    ...subBatches.map(({ name, paymentMethod, totalCount, totalAmount }) =>
      batchLine(`${cell(name || paymentMethod || '—', METHOD)} `, totalCount, totalAmount),
    ),
  ]
}
