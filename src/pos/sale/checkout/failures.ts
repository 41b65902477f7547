import { translate } from '@/core/texts'
import { isTimeoutError } from '../startData/timeLimit'

export interface Failure {
  name?: string
  message: string
  code?: string
  /** of the backend's answer; 0 or none when it did not answer */
  status?: number
}

export const failureOf = (thrown: unknown): Failure =>
  thrown instanceof Error || (typeof thrown === 'object' && thrown !== null && 'message' in thrown)
    ? (thrown as Failure)
    : { message: String(thrown) }

/** The backend says of itself that it cannot work now. */
const isTrouble = (status: number) => [502, 503, 504].includes(status)

/** The backend was not reached, or nobody knows whether it was. What it refused stays refused, also on a poor line. */
export function isConnectionFailure(thrown: unknown, isOffline: boolean): boolean {
  const { name, code, status } = failureOf(thrown)
  if (status !== undefined) return status === 0 || isTrouble(status) || code === 'PGRST301'
  return isOffline || isTimeoutError(thrown) || name === 'TypeError'
}

const has = (text: string, ...words: string[]) => words.some((word) => text.includes(word))

/** The stock does not hold what was ordered. */
export const isShortage = (message: string): boolean => has(message, 'Niewystarczający stan', 'Insufficient stock')

interface RefusedSale {
  text: string
  /** nothing helps but a new start of the application */
  needsRestart?: true
}

/** What the backend refused, in words for the cashier. */
export function refusedSale(thrown: unknown, errorWord: string): RefusedSale {
  const { message } = failureOf(thrown)
  if (isShortage(message)) return { text: translate('till.shortage', { message }) }
  if (has(message, 'Access denied', 'Brak dostępu')) return { text: translate('till.noRight') }
  if (has(message, 'quantity', 'ilość')) return { text: translate('till.wrongAmountOf', { message }) }
  if (has(message, 'pos_orders_terminal_id_fkey', 'terminal_id'))
    return { text: translate('till.stationChanged'), needsRestart: true }
  return { text: `${errorWord}: ${message}` }
}
