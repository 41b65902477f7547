import { NOT_SUBJECT, round2, toGrosze } from '@/core/money'
import type { ReceiptPayment } from './receipt'

const fiscalMethods: Readonly<Record<string, ReceiptPayment['method'] | undefined>> = {
  cash: 'cash',
  card: 'card',
  blik: 'card',
  transfer: 'transfer',
  przelew: 'transfer',
  voucher: 'voucher',
}

export const toFiscalPaymentMethod = (method: string): ReceiptPayment['method'] => fiscalMethods[method] ?? 'other'

/** How the guest paid a receipt of this total, in grosze: what paid for deposits and other things that are no sale is left out. */
export function fiscalPayments(parts: readonly { method: string; amount: number }[], total: number): ReceiptPayment[] {
  let others = parts.reduce((sum, { amount }) => sum + toGrosze(amount), -total)
  return parts
    .toReversed()
    .map(({ method, amount }) => {
      const part = Math.max(toGrosze(amount) - others, 0)
      others -= toGrosze(amount) - part
      return { method: toFiscalPaymentMethod(method), amount: part }
    })
    .filter(({ amount }) => amount > 0)
    .toReversed()
}

interface Deposit {
  deposit_name: string
  quantity: number
  unit_amount: number
  total_amount: number
}

interface UnprintedLine {
  variant_name?: string | null
  vat_rate?: number | null
  exclude_from_fiscal?: boolean
  /** such as a tip */
  is_fee?: boolean
}

/** The variant under which a deposit is sold as a product of its own, such as a returnable cup. */
export const DEPOSIT_VARIANT = 'Kaucja'

/** Whether a line stands on no fiscal receipt because it is a voucher or the like, neither a deposit nor a tip. */
export const isVoucher = ({ variant_name, vat_rate, exclude_from_fiscal, is_fee }: UnprintedLine): boolean =>
  !!exclude_from_fiscal && !is_fee && vat_rate === NOT_SUBJECT && variant_name !== DEPOSIT_VARIANT

export const isSoldDeposit = (line: UnprintedLine): boolean =>
  !!line.exclude_from_fiscal && !line.is_fee && !isVoucher(line)

interface SoldLine extends UnprintedLine {
  product_name: string
  quantity: number
  total_price: number
}

/** Deposits that guests bought as products of their own. */
export const soldDeposits = (lines: readonly SoldLine[]): Deposit[] =>
  lines
    .filter((line) => isSoldDeposit(line) && line.total_price > 0)
    .map(({ product_name, quantity, total_price }) => ({
      // below the receipt it is called a deposit anyway
      deposit_name: product_name.replace(/^kaucja (za )?/i, ''),
      quantity,
      unit_amount: round2(total_price / quantity),
      total_amount: total_price,
    }))

/** Deposits are no sale: they stand below the fiscal part. `toPay` is what the guest pays, deposits included. */
export function depositFooter(deposits: readonly Deposit[], toPay: number): string[] {
  const sum = round2(deposits.reduce((reached, { total_amount }) => reached + total_amount, 0))
  if (sum <= 0) return []
  return [
    '--- KAUCJA OPAKOWANIOWA ---',
    '(pozycja niefiskalna)',
    ...deposits.map(
      ({ deposit_name, quantity, unit_amount, total_amount }) =>
        `Kaucja ${deposit_name} ${quantity}x${unit_amount.toFixed(2)} = ${total_amount.toFixed(2)}`,
    ),
    `RAZEM KAUCJA: ${sum.toFixed(2)} PLN`,
    `DO ZAPLATY: ${toPay.toFixed(2)} PLN`,
  ]
}
