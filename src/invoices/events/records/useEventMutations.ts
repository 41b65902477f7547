import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { failureOf, fetchData, fetchRows } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { EventItem, EventStatus } from './event'

declare module '@/core/client/schema' {
  interface Shapes {
    'save_event.p_event': Partial<Row<'events'>>
    'save_event.p_items': EventItem[]
  }
}

/** What is written of an event: the named columns, and all lines when one of them has changed. */
export type EventInput = Partial<Row<'events'>> & { items?: EventItem[] }

/** What one does with a catering event. Each says how it went and answers whether it is done. */
export function useEventMutations() {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id

  const write = async (work: PromiseLike<unknown>, success: TextKey, failure: string): Promise<boolean> => {
    try {
      await work
    } catch (error) {
      console.error(failure, error)
      notify.error(failureOf(error))
      return false
    } finally {
      // also after a failure, for the list may have shown what is gone
      for (const key of ['events-paginated', 'events-calendar', 'event'])
        void cache.invalidateQueries({ queryKey: [key] })
    }
    notify.success(t(success))
    return true
  }
  const save = (event: Partial<Row<'events'>>, items?: EventItem[]) =>
    fetchData(
      backendClient.call('save_event', {
        p_event: event,
        p_items:
          items?.map((item) => ({ ...item, quantity: item.quantity ?? 0, price_net: item.price_net ?? 0 })) ?? null,
      }),
    )

  return {
    /** The id is the screen's, so that saving again after a lost answer makes no second event. */
    createEvent: (id: string, { items = [], ...event }: EventInput) =>
      write(
        save({ ...event, id, organization_id: organizationId! }, items),
        'events.created',
        'Błąd tworzenia wydarzenia:',
      ),
    updateEvent: (id: string, { items, ...changes }: EventInput) =>
      write(save({ ...changes, id }, items), 'events.updated', 'Błąd aktualizacji wydarzenia:'),
    updateEventStatus: (id: string, status: EventStatus) =>
      write(
        fetchData(backendClient.from('events').update({ status }).eq('id', id).select(['id']).single()),
        'events.statusChanged',
        'Błąd zmiany statusu:',
      ),
    deleteEvent: (id: string) =>
      // one that is gone already is deleted, perhaps by a try whose answer was lost
      write(
        fetchRows(backendClient.from('events').delete().eq('id', id).select(['id'])),
        'events.deleted',
        'Błąd usuwania wydarzenia:',
      ),
  }
}
