import { round2, vatPercent } from '@/core/money'
import type { PickedLine } from '@/warehouse'
import { computeInvoiceLine, type InvoiceLine, type LineAmounts } from '../../shared/invoiceLine'

export type InputMode = 'net' | 'gross'

/** A line as somebody writes it. Amounts and the price that is not typed follow from the rest. */
export interface FormLine extends LineAmounts {
  id: string
  name: string
  pkwiu: string
  cn: string | null
  quantity: number | null
  unit: string
  price_net: number
  price_gross: number
  vat_rate: string
  discount_percent: number | null
  input_mode: InputMode
  gtu: string | null
}

export const newLine = (line: Partial<FormLine> = {}): FormLine => ({
  id: crypto.randomUUID(),
  name: '',
  pkwiu: '',
  cn: null,
  quantity: 1,
  unit: 'szt.',
  price_net: 0,
  price_gross: 0,
  vat_rate: '23',
  discount_percent: null,
  input_mode: 'net',
  gtu: null,
  amount_net: 0,
  amount_vat: 0,
  amount_gross: 0,
  ...line,
})

const computed = (line: FormLine): FormLine => ({
  ...line,
  ...computeInvoiceLine({ ...line, quantity: line.quantity ?? 0, discount_percent: line.discount_percent ?? 0 }),
})

/** What names a line does not change what it costs, so that a stored one keeps its amounts. */
const counts = ['quantity', 'price_net', 'price_gross', 'vat_rate', 'discount_percent', 'input_mode']

export function updateInvoiceLine(line: FormLine, changes: Partial<FormLine>): FormLine {
  const next = { ...line, ...changes }
  return Object.keys(changes).some((name) => counts.includes(name)) ? computed(next) : next
}

export function formLineOf(item: Omit<InvoiceLine, 'unit'> & { id?: string; unit: string | null }): FormLine {
  const { quantity, price_net, price_gross, rabat_kwota, vat_rate } = item
  const before = price_net * quantity
  return newLine({
    ...(item.id && { id: item.id }),
    name: item.name,
    pkwiu: item.pkwiu || item.cn || '',
    cn: item.cn ?? null,
    quantity,
    unit: item.unit || 'szt.',
    price_net,
    price_gross: price_gross ?? price_net * (1 + vatPercent(vat_rate) / 100),
    vat_rate: vat_rate || '23',
    // what costs nothing was given away
    discount_percent:
      before === 0 && price_net === 0 ? 100 : rabat_kwota && before ? round2((rabat_kwota / before) * 100) : null,
    input_mode: price_gross === null ? 'net' : 'gross',
    gtu: item.gtu ?? null,
    amount_net: item.amount_net,
    amount_vat: item.amount_vat,
    amount_gross: item.amount_gross,
  })
}

export const storedLineOf = (line: FormLine): InvoiceLine => ({
  name: line.name.trim(),
  quantity: line.quantity ?? 0,
  unit: line.unit.trim(),
  price_net: line.price_net,
  price_gross: line.input_mode === 'gross' ? line.price_gross : null,
  vat_rate: line.vat_rate,
  amount_net: line.amount_net,
  amount_vat: line.amount_vat,
  amount_gross: line.amount_gross,
  rabat_kwota: line.discount_percent
    ? round2((line.price_net * (line.quantity ?? 0) * line.discount_percent) / 100) || null
    : null,
  // a stored line can have its classification in either column
  pkwiu: line.pkwiu.trim() && line.pkwiu.trim() !== line.cn ? line.pkwiu.trim() : null,
  cn: line.pkwiu.trim() === line.cn ? line.cn : null,
  gtu: line.gtu,
})

export const isEmptyLine = (line: FormLine): boolean => !line.name.trim() && line.price_net === 0

/** Behind the lines that are there; an empty one gives way. */
export function addPickedProductsAsLines(lines: readonly FormLine[], picked: readonly PickedLine[]): FormLine[] {
  const added = picked.map(({ name, unit, price, price_gross, quantity, vat_rate }) =>
    updateInvoiceLine(
      newLine({ name, unit, vat_rate }),
      // what the whole line costs with VAT stands, and its net amount is taken out of it
      price_gross ? { quantity, price_gross, input_mode: 'gross' } : { quantity, price_net: price },
    ),
  )
  const mode = lines[0]?.input_mode ?? 'net'
  return [
    ...lines.filter((line) => !isEmptyLine(line)),
    ...added.map((line) => (mode === line.input_mode ? line : updateInvoiceLine(line, { input_mode: mode }))),
  ]
}
