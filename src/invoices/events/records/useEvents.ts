/*
 * Reads catering events for three uses: a page of a tab, one event with its lines, and a month for
 * the calendar. The hooks take the current organisation, wait until its id is known and put it
 * into their query keys. The first word of each key is what useEventMutations invalidates after a
 * write, so renaming one here without the other would leave old data on the screen.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { dayAfter, getPolishToday } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { type EventStatus, FINISHED_STATUSES } from './event'

export const EVENTS_PAGE_SIZE = 20

/** What is due today or was due before and nobody has closed; what is still to come; what is finished. */
export type EventTab = 'today' | 'upcoming' | 'archived'

interface Filters {
  tab: EventTab
  page: number
  branchId: string | null
  status: EventStatus | null
  search: string
}

/**
 * Builds one query step by step, with each condition narrowing it further, and returns the rows of
 * one page with the count that the page switch needs.
 */
async function readPage(organizationId: string, { tab, page, branchId, status, search }: Filters) {
  let events = backendClient
    .from('events')
    .select([
      '*',
      { branches: ['name'], contractors: ['company_name', 'nip'], 'invoices:invoice_id': ['invoice_type'] },
    ])
    .eq('organization_id', organizationId)
  if (branchId) events = events.eq('branch_id', branchId)
  if (status) events = events.eq('status', status)
  if (search.trim()) {
    // Escapes the wildcards, so that "50%" becomes "%50\%%" and looks for a real percent sign. One
    // match among name, address and city is enough.
    const like = `%${search.replace(/[%_\\]/g, '\\$&')}%`
    events = events.or((row) =>
      row.ilike('event_name', like).ilike('delivery_address', like).ilike('delivery_city', like),
    )
  }
  const today = getPolishToday()
  // The two open tabs do not overlap: on 2027-01-10 one takes dates up to that day and the other
  // from 2027-01-11.
  if (tab === 'archived') events = events.in('status', FINISHED_STATUSES)
  else {
    for (const finished of FINISHED_STATUSES) events = events.neq('status', finished)
    events = tab === 'today' ? events.lte('event_date', today) : events.gte('event_date', dayAfter(today))
  }
  // The id settles ties of date and hour; without it rows could repeat or go missing between
  // pages. Pages count from 1, so page 2 asks for rows 20 to 39.
  const { data, count, error } = await events
    .order('event_date', tab === 'upcoming' ? 'asc' : 'desc')
    .order('delivery_time', tab === 'archived' ? 'desc' : 'asc')
    .order('id')
    .range((page - 1) * EVENTS_PAGE_SIZE, page * EVENTS_PAGE_SIZE - 1)
    .count()
  if (error) throw error
  return { events: data, totalCount: count }
}
export type ListedEvent = Awaited<ReturnType<typeof readPage>>['events'][number]

export function useEventsPaginated(filters: Filters) {
  const organizationId = useOrganization().currentOrganization?.id
  // The day is in the key because the tabs depend on it: a render after midnight reads anew.
  // Earlier rows stay visible while another page loads.
  return useQuery({
    queryKey: ['events-paginated', organizationId, filters, getPolishToday()],
    queryFn: () => readPage(organizationId!, filters),
    enabled: Boolean(organizationId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
}

/** An event with its lines in their order; null when the organisation has none with this id. */
export const readEvent = (organizationId: string, id: string) =>
  fetchData(
    backendClient
      .from('events')
      .select([
        '*',
        {
          branches: ['id', 'name'],
          contractors: ['company_name', 'nip', 'address', 'city', 'postal_code'],
          'author:created_by': ['full_name'],
          'invoices:invoice_id': ['invoice_number', 'invoice_type'],
          event_items: ['*'],
        },
      ])
      .nested('event_items', (item) => item.order('display_order'))
      .eq('organization_id', organizationId)
      .eq('id', id)
      .maybeSingle(),
  )
export type CateringEventDetails = NonNullable<Awaited<ReturnType<typeof readEvent>>>

export function useEvent(id: string | null | undefined) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['event', id, organizationId],
    queryFn: () => readEvent(organizationId!, id!),
    enabled: Boolean(id && organizationId),
    staleTime: 2 * 60_000,
  })
}

/** The events of a month such as "2027-01", without the cancelled ones. */
export function useEventsCalendar(branchId: string | null, month: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['events-calendar', organizationId, branchId, month],
    queryFn: () => {
      // Months count from 0 in Date.UTC, so the number 1 of "2027-01" already means February and
      // gives "2027-02-01" as the excluded end. December rolls over to the next January.
      const [year, number] = month.split('-').map(Number)
      const events = backendClient
        .from('events')
        .select(['id', 'event_name', 'event_date', 'delivery_time', 'people_count', 'status'])
        .eq('organization_id', organizationId!)
        .gte('event_date', `${month}-01`)
        .lt('event_date', new Date(Date.UTC(year!, number!, 1)).toISOString().slice(0, 10))
        .neq('status', 'cancelled')
        .order('event_date')
        .order('delivery_time')
      return fetchRows(branchId ? events.eq('branch_id', branchId) : events)
    },
    enabled: Boolean(organizationId),
    placeholderData: keepPreviousData,
    staleTime: 60_000,
  })
}
export type CalendarEvent = NonNullable<ReturnType<typeof useEventsCalendar>['data']>[number]
