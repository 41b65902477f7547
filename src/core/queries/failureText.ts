import { type TextKey, translate } from '@/core/texts'

const knownFailures: Record<string, TextKey> = {
  '42501': 'failures.noRight',
  '22003': 'failures.tooLarge',
  P0002: 'failures.gone',
  // somebody asked for the one row that he has on the screen
  PGRST116: 'failures.gone',
}

/** Whether nobody answered. What was asked for may be done all the same. */
export const isUnreached = (error: unknown): boolean => (error as { status?: number } | undefined)?.status === 0

/** By its status, what cannot be sent now and waits: the backend was not reached, or is busy, or nobody is signed in. */
export const isUnheard = (status: number) => status === 0 || status >= 500 || [401, 408, 429].includes(status)

/** What went wrong, for behind "Błąd: ": in words for what happens to everybody, else as the backend says it. */
export function failureText(error: unknown): string {
  const { code = '', status, message = '' } = error as { code?: string; status?: number; message?: string }
  // the database's own reasons begin with a small letter, those for people are sentences
  const isSaid = code === '42501' && /^\p{Lu}/u.test(message)
  const known = isSaid ? undefined : status === 0 && !knownFailures[code] ? 'failures.noNetwork' : knownFailures[code]
  return known ? translate(known) : message
}

/** "Błąd: Ten kod jest już zajęty." */
export const failureOf = (error: unknown): string => `${translate('common.error')}: ${failureText(error)}`
