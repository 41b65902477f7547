import { addMinutes } from 'date-fns'
import { backendClient } from '@/core/client/backendClient'
import type { HistoryOrder } from '../records'

const AROUND_MINUTES = 10

interface Receipt {
  receipt_number: string | null
  created_at: string
}

/**
 * The number of a receipt that nobody has stored, though those before and after it are: it may be this order's. Receipts come
 * in the order of their sales.
 */
export function missingNumber(receipts: readonly Receipt[], soldAt: string): number | null {
  const firstAt = new Map<number, number>()
  for (const { receipt_number, created_at } of receipts) {
    const number = /^\d/.test(receipt_number ?? '') ? Number.parseInt(receipt_number!, 10) : null
    if (number !== null && !firstAt.has(number)) firstAt.set(number, Date.parse(created_at))
  }
  const sold = Date.parse(soldAt)
  const numbers = [...firstAt.keys()].sort((one, other) => one - other)
  const before = numbers.find((lower, index) => {
    const higher = numbers[index + 1]
    return higher && higher - lower > 1 && firstAt.get(lower)! <= sold && sold <= firstAt.get(higher)!
  })
  return before === undefined ? null : before + 1
}

/**
 * The same, as the backend knows the branch's receipts around the payment whose own is missing; what cannot be read keeps nobody
 * from printing.
 */
export async function findMissingNumber({ id, branch_id, created_at }: HistoryOrder): Promise<number | null> {
  const receipts = backendClient.from('pos_order_receipts').select(['receipt_number', 'created_at'])
  const { data: own } = await receipts.eq('order_id', id).is('receipt_number', null).order('id').limit(1)
  const paidAt = own?.[0]?.created_at ?? created_at
  const { data } = await receipts
    .eq('branch_id', branch_id)
    .notNull('receipt_number')
    .gte('created_at', addMinutes(paidAt, -AROUND_MINUTES).toISOString())
    .lte('created_at', addMinutes(paidAt, AROUND_MINUTES).toISOString())
    .order('created_at')
  return missingNumber(data ?? [], paidAt)
}
