/** Platforms take these ids and translate them into their own codes; the words go to them in Polish. */
export const DENY_REASONS = [
  { id: 'no_ingredients', label: 'Brak składników' },
  { id: 'overloaded', label: 'Za duże obciążenie kuchni' },
  { id: 'closed', label: 'Lokal zamknięty' },
  { id: 'product_unavailable', label: 'Produkt niedostępny' },
  { id: 'pos_not_ready', label: 'POS niegotowy' },
  { id: 'pricing_mismatch', label: 'Niezgodność cen' },
  { id: 'missing_info', label: 'Brak informacji w zamówieniu' },
  { id: 'special_instructions', label: 'Nie można wykonać instrukcji' },
  { id: 'do_not_wish_to_serve', label: 'Odmowa obsługi klienta' },
  { id: 'other', label: 'Inny powód' },
] as const

export type DenyReasonId = (typeof DENY_REASONS)[number]['id']
