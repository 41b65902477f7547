import type { Tone } from '@/core/ui'

const labels: readonly [label: string, states: string[], tone?: Tone][] = [
  ['Oczekuje', ['created', 'received', 'OFFERED'], 'wait'],
  ['Pobrane', ['fetched'], 'wait'],
  ['Nowe', ['dispatched', 'new'], 'wait'],
  ['Zaakceptowane', ['accepted', 'ACCEPTED', 'acknowledged']],
  ['W przygotowaniu', ['production', 'preparing', 'in_preparation']],
  ['W drodze', ['out_for_delivery', 'in_delivery']],
  ['Gotowe', ['ready', 'READY', 'ready_for_pickup', 'awaiting_collection']],
  ['Odebrane', ['picked_up', 'PICKED_UP', 'picked_up_by_customer']],
  ['Dostarczone', ['delivered', 'SUCCEEDED', 'completed']],
  ['Przekazane', ['HANDED_OFF']],
  ['Odrzucone', ['denied', 'rejected'], 'wrong'],
  ['Nieudane', ['FAILED'], 'wrong'],
  ['Dostawa nieudana', ['delivery_failed'], 'wrong'],
  ['Wygasło', ['released'], 'wrong'],
  ['Anulowane', ['cancelled'], 'wrong'],
]

/** A platform's word for the state of an order, as staff say it; a new one goes by its own text. */
export function stateLabel(state: string): { label: string; tone?: Tone } {
  const [label, , tone] = labels.find(([, states]) => states.includes(state)) ?? [state]
  return { label, tone }
}

const kinds: readonly [label: string, types: string[]][] = [
  ['Dostawa', ['delivery']],
  ['Na wynos', ['takeaway']],
  ['Na miejscu', ['dine_in', 'eat_in']],
  ['Dostawa Uber', ['DELIVERY_BY_UBER']],
  ['Odbiór', ['PICKUP', 'collection-by-customer', 'collection']],
  ['Dostawa własna', ['DELIVERY_BY_RESTAURANT', 'delivery-by-merchant']],
  ['Dostawa (partner)', ['delivery-by-delivery-partner']],
]

/** How the guest gets the order; null when the platform says it in a way that nobody knows. */
export const orderTypeLabel = (type: string | null): string | null =>
  kinds.find(([, types]) => type && types.includes(type))?.[0] ?? null
