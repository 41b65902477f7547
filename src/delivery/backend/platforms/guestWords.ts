import { DENY_REASONS, type DenyReasonId } from '../../pending/denyReasons'

const sentences: Record<Exclude<DenyReasonId, 'other'>, string> = {
  no_ingredients: 'Przepraszamy, zabrakło nam składników na to zamówienie.',
  overloaded: 'Przepraszamy, mamy teraz zbyt wiele zamówień, żeby przygotować to na czas.',
  closed: 'Przepraszamy, lokal jest teraz zamknięty.',
  product_unavailable: 'Przepraszamy, jeden z zamówionych produktów właśnie się skończył.',
  pos_not_ready: 'Przepraszamy, nie możemy teraz przyjąć tego zamówienia.',
  pricing_mismatch: 'Przepraszamy, ceny w tym zamówieniu są już nieaktualne.',
  missing_info: 'Przepraszamy, w zamówieniu brakuje informacji, których potrzebujemy.',
  special_instructions: 'Przepraszamy, nie możemy spełnić życzeń z tego zamówienia.',
  do_not_wish_to_serve: 'Przepraszamy, nie możemy zrealizować tego zamówienia.',
}

/** What a guest reads where staff chose one of the till's reasons; what they typed themselves stays. */
export function guestWords(reason: string | undefined): string | undefined {
  const chosen = DENY_REASONS.find(({ label }) => label === reason)?.id
  // a cancelled order comes without a reason that says anything
  if (reason === 'OTHER' || chosen === 'other') return undefined
  return chosen ? sentences[chosen] : reason
}
