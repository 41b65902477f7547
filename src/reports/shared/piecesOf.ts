import { dayAfter } from '@/core/dates'

/** Orders that are summed up in one go: on the embedded database all tills wait meanwhile. */
const MOST_ORDERS = 8000

/** Cuts days with so many orders into spans of equal length that are read one after the other. */
export function piecesOf(
  from: string,
  to: string,
  orderCount: number,
  most = MOST_ORDERS,
): { from: string; to: string }[] {
  const days = Math.round((Date.parse(to) - Date.parse(from)) / 86_400_000) + 1
  const length = Math.ceil(days / Math.min(days, Math.max(1, Math.ceil(orderCount / most))))
  return Array.from({ length: Math.ceil(days / length) }, (_, place) => {
    const last = dayAfter(from, (place + 1) * length - 1)
    return { from: dayAfter(from, place * length), to: last < to ? last : to }
  })
}
