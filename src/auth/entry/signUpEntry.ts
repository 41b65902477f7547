import { isPasswordValid } from '../passwordRules'
import { isValidNip } from '@/core/nip'
import type { CompanyEntry } from './company/useCompany'

export interface SignUpEntry {
  fullName: string
  email: string
  phone: string
  password: string
  repeated: string
  /** as the password field has found it */
  isPasswordValid: boolean
  hasAcceptedTerms: boolean
  hasAcceptedPrivacy: boolean
}

export const emptyEntry: SignUpEntry = {
  fullName: '',
  email: '',
  phone: '',
  password: '',
  repeated: '',
  isPasswordValid: false,
  hasAcceptedTerms: false,
  hasAcceptedPrivacy: false,
}

const barePhone = (phone: string) => phone.replace(/[\s\-()+]/g, '')
const WEAK_PASSWORD = 'Hasło nie spełnia wymagań bezpieczeństwa'
const MISMATCH = 'Hasła nie są identyczne'

/** The first reason for which no account can be made yet. */
export function problemOf(entry: SignUpEntry, company: CompanyEntry): string | null {
  if (!isPasswordValid(entry.password)) return WEAK_PASSWORD
  if (entry.password !== entry.repeated) return MISMATCH
  if (!entry.hasAcceptedTerms || !entry.hasAcceptedPrivacy)
    return 'Musisz zaakceptować regulamin oraz politykę prywatności'
  if (!/^\d{9,15}$/.test(barePhone(entry.phone))) return 'Podaj prawidłowy numer telefonu (min. 9 cyfr)'
  if (!isValidNip(company.nip)) return 'Podaj prawidłowy NIP (10 cyfr, poprawna suma kontrolna)'
  if (!company.name.trim()) return 'Brak nazwy firmy — wpisz ją ręcznie lub odczekaj na pobranie z GUS'
  return null
}

const hasPhone = ({ phone }: SignUpEntry) => barePhone(phone).length >= 9

/** Whether the form may be sent; what the fields say is enough for that. */
export const isReady = (entry: SignUpEntry, company: CompanyEntry) =>
  entry.isPasswordValid &&
  entry.password === entry.repeated &&
  entry.hasAcceptedTerms &&
  entry.hasAcceptedPrivacy &&
  hasPhone(entry) &&
  isValidNip(company.nip) &&
  company.name.trim() !== '' &&
  !company.isLookingUp

/** What is said at the fields: about a repeat that differs at once, about the rest only when asked to. */
export function fieldErrors(entry: SignUpEntry, isAsked: boolean) {
  const { fullName, email, repeated, password } = entry
  const when = (isWrong: boolean, text: string) => (isAsked && isWrong ? text : undefined)
  return {
    fullName: when(!fullName.trim(), 'Uzupełnij imię i nazwisko'),
    email: when(!email.trim(), 'Uzupełnij adres e-mail'),
    phone: when(!hasPhone(entry), 'Podaj numer telefonu (min. 9 cyfr)'),
    password: when(!entry.isPasswordValid, WEAK_PASSWORD),
    repeated: repeated && repeated !== password ? MISMATCH : when(!repeated, 'Powtórz hasło'),
  }
}
