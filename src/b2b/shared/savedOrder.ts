import { formatMoney } from '@/core/ui'

/** A line for which the seller's price is no longer the one that the buyer saw. */
export interface Repriced {
  seller_product_id: string
  product_name: string
  former_price: number
  unit_price: number
}

declare module '@/core/client/schema' {
  interface Shapes {
    /** With another price than was shown, the order stays a draft. */
    save_inter_org_order: { status: string; order_number: string; total_value: number; repriced: Repriced[] }
    set_inter_org_order_status: { status: string; repriced: Repriced[] }
  }
}

/** "Mąka 2,40 zł → 2,50 zł, Cukier …" */
export const repricedText = (lines: readonly Repriced[]): string =>
  lines
    .map((line) => `${line.product_name} ${formatMoney(line.former_price)} → ${formatMoney(line.unit_price)}`)
    .join(', ')
