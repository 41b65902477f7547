/** What is known of a letter that the mail server did not confirm. */
interface Failure {
  code?: string
  /** what the server said, and its first number */
  response?: string
  responseCode?: number
  /** of an error of the network */
  originalCode?: string
  timeoutType?: string
}

/** "Try again later", as a server says that is busy or does not know the sender yet. */
export const isPutOff = (error: unknown) => Math.trunc(((error as Failure).responseCode ?? 0) / 100) === 4

const UNKNOWN_ADDRESS = /^5\d\d[ -]5\.1\.(1|2|3|6|10)\b/

/**
 * For letters that are sent until they are out: to an address that nobody has, there is nothing more to do. Any other refusal
 * may be the sender's own fault, such as a wrong password.
 */
export function unlessNobodyHasIt(error: unknown): void {
  if (!UNKNOWN_ADDRESS.test((error as Failure).response ?? '')) throw error
}

/** Whether the letter surely went nowhere. A connection that broke may have broken behind it. */
export function isSurelyUnsent(error: unknown): boolean {
  const { code, responseCode, originalCode, timeoutType } = error as Failure
  if (responseCode) return true
  if (code === 'ETIMEDOUT') return timeoutType !== 'SOCKET_TIMEOUT'
  return code === 'ECONNECTION' || code === 'ESOCKET' ? originalCode === 'ECONNREFUSED' : true
}
