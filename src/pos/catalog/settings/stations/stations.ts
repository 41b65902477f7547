import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { translate } from '@/core/texts'
import { requiredText } from '@/core/ui'
import { DEFAULT_PRINTER_MODEL, getDefaultPrinterPort, PRINTER_MODELS } from '@/pos/fiscal'

/** A till of a branch with the receipt printer that it drives. */
export type Station = Row<'pos_terminals'>

export const modelOf = ({ printer_model }: Pick<Station, 'printer_model'>) => printer_model || DEFAULT_PRINTER_MODEL

/** "192.168.1.100:6001"; a printer without a port of its own answers on its model's. */
export const printerAddress = (station: Pick<Station, 'printer_ip' | 'printer_port' | 'printer_model'>) =>
  `${station.printer_ip}:${station.printer_port || getDefaultPrinterPort(modelOf(station))}`

export const modelName = (id: string | null) => PRINTER_MODELS.find((model) => model.id === id)?.name ?? (id || '—')

const offered = PRINTER_MODELS.filter(({ supported }) => supported)

/** Printers by maker; a stored one that is no longer offered can stay. */
export function modelOptions(stored: string) {
  const options = offered.map(({ id, name, manufacturer }) => ({ value: id, label: name, group: manufacturer }))
  return offered.some(({ id }) => id === stored)
    ? options
    : [{ value: stored, label: modelName(stored), group: undefined }, ...options]
}

const makersByPort: Record<number, string> = { 6666: 'Posnet', 6001: 'Novitus', 1001: 'Elzab', 9100: 'ESC/POS' }

/** What a printer that answers on this port most likely is. */
export const modelOnPort = (port: number) => offered.find(({ manufacturer }) => manufacturer === makersByPort[port])?.id

export const STATION_SCHEMA = z
  .object({
    name: requiredText(),
    printer_model: z.string(),
    printer_ip: z
      .string()
      .trim()
      .refine((ip) => !ip || z.ipv4().safeParse(ip).success, { error: () => translate('pos.printerIpInvalid') })
      .transform((ip) => ip || null),
    printer_port: z.string().transform(Number).pipe(z.number().max(65_535)),
    printer_mac: z.string().nullable(),
    auto_print: z.boolean(),
    print_order_number: z.boolean(),
  })
  .transform((station) => ({
    ...station,
    printer_port: station.printer_port || getDefaultPrinterPort(station.printer_model),
  }))

/** What the form begins with, for a new station too. */
export function formValues(station: Station | null) {
  const printer_model = station ? modelOf(station) : DEFAULT_PRINTER_MODEL
  return {
    name: station?.name ?? '',
    printer_model,
    printer_ip: station?.printer_ip ?? '',
    printer_port: String(station?.printer_port || getDefaultPrinterPort(printer_model)),
    printer_mac: station?.printer_mac ?? null,
    auto_print: station?.auto_print ?? true,
    print_order_number: station?.print_order_number ?? true,
  }
}
