/** Platforms take these ids and translate them into their own codes; the words go to them in Polish. */
export const DENY_REASONS = [
  { id: 'no_ingredients', label: 'Brak skladnikow' },
  { id: 'overloaded', label: 'Za duze obciazenie kuchni' },
  { id: 'closed', label: 'Lokal zamkniety' },
  { id: 'product_unavailable', label: 'Produkt niedostepny' },
  { id: 'pos_not_ready', label: 'POS niegotowy' },
  { id: 'pricing_mismatch', label: 'Niezgodnosc cen' },
  { id: 'missing_info', label: 'Brak informacji w zamowieniu' },
  { id: 'special_instructions', label: 'Nie mozna wykonac instrukcji' },
  { id: 'do_not_wish_to_serve', label: 'Odmowa obslugi klienta' },
  { id: 'other', label: 'Inny powod' },
] as const

export type DenyReasonId = (typeof DENY_REASONS)[number]['id']
