import type { Attempt, AttemptOutcome } from './attempts'

const KEY = 'kelmora_terminal_attempts'

export interface Untold {
  attempt: Attempt
  outcome: AttemptOutcome
  /** when it ended, by this device's clock; an earlier version did not keep that */
  at?: number
}

/** Payments whose end the backend has not heard, oldest first. */
export function findUntold(): Untold[] {
  try {
    return JSON.parse(localStorage.getItem(KEY) ?? '[]') as Untold[]
  } catch {
    return []
  }
}

export const hasUntoldAttempts = (): boolean => findUntold().length > 0

/** The backend knows this outcome; a later one of the same payment is still to be told. */
export function forgetTold({ attempt: { idempotencyKey }, outcome }: Untold): void {
  const kept = findUntold().find(({ attempt }) => attempt.idempotencyKey === idempotencyKey)
  if (JSON.stringify(kept?.outcome) === JSON.stringify(outcome)) keepUntold(idempotencyKey, null)
}

/** Has one outlast a power cut until the backend knows it; nothing forgets it. */
export function keepUntold(key: string, untold: Untold | null): void {
  const others = findUntold().filter(({ attempt }) => attempt.idempotencyKey !== key)
  const left = untold ? [...others, untold] : others
  try {
    if (left.length > 0) localStorage.setItem(KEY, JSON.stringify(left))
    else localStorage.removeItem(KEY)
  } catch (failure) {
    console.error('[eService] A payment could not be kept on the device:', failure)
  }
}
