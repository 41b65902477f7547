import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { type TextKey, translate } from '@/core/texts'
import { optionalText } from '@/core/ui'
import type { EventItem } from '../records/event'
import type { EventInput } from '../records/useEventMutations'

/** A line as the form holds it; saving gives all lines new ids. */
export type EventLine = EventItem & { id: string }

const needed = (text: TextKey) => ({ error: () => translate(text) })
const text = (missing: TextKey) => z.string(needed(missing)).trim().min(1, needed(missing))

export const eventSchema = z.object({
  event_name: text('events.nameRequired'),
  event_date: text('events.dateRequired'),
  delivery_time: text('events.timeRequired'),
  people_count: z.number(needed('events.peopleRequired')).int().min(1, needed('events.peopleRequired')),
  branch_id: text('events.branchRequired'),
  contractor_id: z.string().nullable(),
  delivery_address: optionalText(),
  delivery_postal_code: optionalText(),
  delivery_city: optionalText(),
  delivery_contact_name: optionalText(),
  delivery_contact_phone: optionalText(),
  special_requirements: optionalText(),
  notes: optionalText(),
  internal_notes: optionalText(),
  items: z.array(z.custom<EventLine>()).min(1, needed('events.itemRequired')),
})
type EventFormValues = z.input<typeof eventSchema>
type EventEntries = z.output<typeof eventSchema>
export type EventFormState = UseFormReturn<EventFormValues, unknown, EventEntries>

export const newEvent = (branch_id: string | null) => ({ delivery_time: '12:00', people_count: 1, branch_id })

/** What the form shows of a stored event. A line is known by its place, for its id does not outlive a change. */
export const entriesOf = ({ event_items, ...event }: Row<'events'> & { event_items: Row<'event_items'>[] }) => ({
  ...event,
  delivery_time: event.delivery_time?.slice(0, 5) ?? null,
  items: event_items.map((item, place) => ({ ...itemOf(item), id: String(place) })),
})

const itemOf = (item: EventItem): EventItem => ({
  product_id: item.product_id,
  name: item.name,
  description: item.description,
  quantity: item.quantity,
  unit: item.unit,
  price_net: item.price_net,
  vat_rate: item.vat_rate,
  amount_net: item.amount_net,
  amount_vat: item.amount_vat,
  amount_gross: item.amount_gross,
})

/** The entries, or what was changed of them, as they are saved. */
export const inputOf = ({ items, ...columns }: Partial<EventEntries>): EventInput => ({
  ...columns,
  ...(items && { items: items.map(itemOf) }),
})
