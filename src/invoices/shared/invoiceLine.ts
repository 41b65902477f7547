import { roundBothWays, vatPercent } from '@/core/money'

export interface LineAmounts {
  amount_net: number
  amount_vat: number
  amount_gross: number
}

export interface InvoiceLine extends LineAmounts {
  name: string
  quantity: number
  unit: string
  /** of one unit, before any discount */
  price_net: number
  /** where the line is counted from what one unit costs with VAT */
  price_gross: number | null
  vat_rate: string
  /** what the discount takes off the net price */
  rabat_kwota?: number | null
  pkwiu?: string | null
  cn?: string | null
  gtu?: string | null
}

declare module '@/core/client/schema' {
  interface Shapes {
    'create_invoice_atomic.p_items': readonly InvoiceLine[]
    create_invoice_atomic: { invoice_id: string; invoice_number: string }
    'replace_invoice_items.p_items': readonly InvoiceLine[]
  }
}

interface Counted {
  quantity: number
  input_mode: 'net' | 'gross'
  price_net: number
  price_gross: number
  /** a code; where a line has a rate of its own, that one */
  vat_rate: string | number
  discount_percent: number
}

/** VAT is a part of what the whole line costs. */
export function amountsFromGross(gross: number, vatRate: string | number): LineAmounts {
  const amount_gross = roundBothWays(gross)
  const amount_net = roundBothWays((amount_gross * 100) / (100 + vatPercent(vatRate)))
  return { amount_net, amount_vat: roundBothWays(amount_gross - amount_net), amount_gross }
}

export function amountsFromNet(net: number, vatRate: string | number): LineAmounts {
  const amount_net = roundBothWays(net)
  const amount_vat = roundBothWays((amount_net * vatPercent(vatRate)) / 100)
  return { amount_net, amount_vat, amount_gross: roundBothWays(amount_net + amount_vat) }
}

/** The unit price that is not typed, and the amounts of a line to the grosz. */
export function computeInvoiceLine(line: Counted): LineAmounts & { price_net: number; price_gross: number } {
  const { quantity, input_mode, vat_rate } = line
  const withVat = 1 + vatPercent(vat_rate) / 100
  const charged = quantity * (1 - line.discount_percent / 100)
  return input_mode === 'net'
    ? {
        price_net: line.price_net,
        price_gross: line.price_net * withVat,
        ...amountsFromNet(charged * line.price_net, vat_rate),
      }
    : {
        price_net: line.price_gross / withVat,
        price_gross: line.price_gross,
        ...amountsFromGross(charged * line.price_gross, vat_rate),
      }
}
