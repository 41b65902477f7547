/*
 * Holds the texts a sales chat shows around its conversation, each in two versions. Whether there
 * is an assistant is decided once, when the module loads, and the greeting, replies, presence and
 * note all follow that one answer, so they cannot contradict each other.
 */
import { productSetting } from '@/core/client/productSettings'

/** Without a model a person answers, later and by e-mail. */
const hasAssistant = productSetting('SALES_ASSISTANT') !== ''

export const SALES_CHAT_GREETING = hasAssistant
  ? `Cześć! 👋 Jestem doradcą Kelmora — pomogę Ci od pomysłu, przez otwarcie, aż po prowadzenie zyskownego lokalu.

Powiedz mi w 2 słowach **na jakim jesteś etapie**:
- dopiero planujesz / szukasz lokalu?
- masz już lokal i kompletujesz?
- prowadzisz biznes i szukasz lepszego systemu?`
  : 'Napisz, o co chcesz zapytać. Odpowie Ci człowiek, na Twój adres e-mail.'

/**
 * Without an assistant this is an empty array, so code that lists the replies needs no separate
 * case.
 */
export const SALES_CHAT_QUICK_REPLIES = hasAssistant
  ? [
      'Dopiero planuję otworzyć lokal',
      'Mam już lokal — chcę zacząć od POS',
      'Prowadzę biznes — co zyskam?',
      'Ile to kosztuje?',
      'Czy mogę zacząć za darmo?',
    ]
  : []

export const PRESENCE = hasAssistant ? 'Online — odpowiada teraz' : 'Odpowiada w ciągu jednego dnia roboczego'

export const NOTE = hasAssistant
  ? 'Rozmowa z asystentem AI — może popełniać błędy. Po szczegóły umów rozmowę z konsultantem.'
  : 'Rozmowę przechowujemy przez 90 dni.'
