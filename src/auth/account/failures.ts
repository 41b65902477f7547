/*
 * Turns a failed backend call into the Polish sentence that the user reads. Small predicates
 * recognise a kind of error by its status, its code or a piece of its message, and one function
 * for each action runs through its cases from the top. The first match wins, so the order of the
 * lines is part of the result. Nothing is shown or thrown here; that is left to the callers.
 */
import type { BackendError } from '@/core/client/connection'

export const NO_CONNECTION = 'Brak połączenia z internetem. Sprawdź swoje połączenie sieciowe i spróbuj ponownie.'

/** Nobody answered; each browser has words of its own for that. */
const isUnreached = ({ status, message }: BackendError) =>
  status === 0 || /network|fetch/.test(message) || !navigator.onLine

export const isUnconfirmed = ({ code, message }: BackendError) =>
  code === 'email_not_confirmed' || message.includes('Email not confirmed')

export const isWrongPassword = ({ code, message }: BackendError) =>
  code === 'invalid_credentials' || message.includes('Invalid login credentials')

const isTooOften = ({ status, code, message }: BackendError) =>
  status === 429 || code === 'over_request_rate_limit' || message.includes('rate')

/** What to tell somebody who could not sign in; null where the sign-in page says more itself. */
export function signInFailure(error: BackendError): string | null {
  // With null, signIn shows no notice but still throws the error, so its caller can react to the
  // unconfirmed address.
  if (isUnconfirmed(error)) return null
  if (isTooOften(error)) return 'Zbyt wiele prób logowania. Odczekaj chwilę i spróbuj ponownie.'
  if (error.code === 'user_banned' || error.message.includes('banned'))
    return 'Twoje konto zostało zablokowane. Skontaktuj się z administratorem.'
  if (isUnreached(error)) return NO_CONNECTION
  if (isWrongPassword(error)) return 'Nieprawidłowy adres e-mail lub hasło. Sprawdź dane i spróbuj ponownie.'
  return 'Nie udało się zalogować. Spróbuj ponownie za chwilę.'
}

export function resendFailure(error: BackendError): string {
  if (isTooOften(error)) return 'Zbyt wiele prób. Poczekaj chwilę przed ponownym wysłaniem.'
  if (error.message.includes('not found')) return 'Nie znaleziono użytkownika z tym adresem email.'
  if (error.message.includes('already confirmed')) return 'Email został już potwierdzony. Możesz się zalogować.'
  return `Nie udało się wysłać emaila: ${error.message || 'Nieznany błąd'}`
}

export function signUpFailure(error: BackendError): string {
  // Status 0 means that no answer came, so its message is not shown. Other errors show the
  // backend's own words, and an empty message falls through to the general sentence.
  if (error.status === 0) return NO_CONNECTION
  if (error.status === 429) return 'Zbyt wiele prób. Odczekaj chwilę i spróbuj ponownie.'
  return error.message || 'Nie udało się utworzyć konta'
}
