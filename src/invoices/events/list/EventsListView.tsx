/*
 * Shows catering events as a paged table under three tabs, with a search, a status filter and a
 * button for a new event. The tab lives in the address, while search and status are state of this
 * component and the branch comes from its parent. Together these make the filters that
 * useEventsPaginated reads by, and the same values decide which page is open. The answer feeds the
 * table, the page switch and the choice of empty text. Deleting or changing an event happens in no
 * handler here; each row only carries its own menu.
 */
import { ChefHat, Plus } from 'lucide-react'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { getPolishToday, shortDay } from '@/core/dates'
import { PermissionGate } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Badge, ButtonLink, EmptyState, Pages, PageTools, SearchInput, Select, Table, Tabs, usePageOf } from '@/core/ui'
import { eventPath, NEW_EVENT } from '../paths'
import { EVENT_STATUSES, type EventStatus, FINISHED_STATUSES, isInvoiced } from '../records/event'
import { EventStatusBadge } from '../records/EventStatusBadge'
import { EVENTS_PAGE_SIZE, type EventTab, type ListedEvent, useEventsPaginated } from '../records/useEvents'
import { EventMenu } from './EventMenu'

/**
 * Its keys are also the tabs and their order on the screen, so a tab added here needs a matching
 * branch in readPage and a text under "events".
 */
const emptyTexts = {
  today: 'events.noneToday',
  upcoming: 'events.noneUpcoming',
  archived: 'events.noneArchived',
} as const
const tabs = Object.keys(emptyTexts) as EventTab[]

/** Catering events: today's with those that nobody has closed, those to come, and finished ones. */
export default function EventsListView({ branchId }: { branchId: string | null }) {
  const { t } = useLanguage()
  const [address, setAddress] = useSearchParams()
  // A missing or unknown "when" in the address falls back to today's events.
  const tab = tabs.find((one) => one === address.get('when')) ?? 'today'
  const [search, setSearch] = useState('')
  const [status, setStatus] = useState<EventStatus | null>(null)
  // a page belongs to what it was opened for
  const listed = [tab, search, status, branchId].join()
  // Null joins as an empty piece, so the first tab without filters gives "today,,,". Whatever
  // narrows the list has to be part of this text, or a page number could outlive the list it was
  // counted in.
  const [page, turnTo] = usePageOf(listed)
  const found = useEventsPaginated({ tab, page, branchId, status, search })
  // Decides between "nothing found" and the tab's own empty text; the tab itself does not count as
  // narrowing.
  const isNarrowed = Boolean(search || status || branchId)
  // While the count is still unknown this stays false, so the button for a new event waits in the
  // toolbar. Once true, the button moves into the empty state and is not shown twice.
  const isFirst = found.data?.totalCount === 0 && !isNarrowed && tab !== 'archived'

  const today = getPolishToday()
  // Dates are compared as text, which works because year, month and day stand in that order:
  // "2027-01-09" < "2027-01-10". Only rows of today's tab can pass, as the other two hold later
  // days or finished statuses.
  const isLeftOpen = ({ event_date, status: now }: ListedEvent) =>
    event_date < today && !FINISHED_STATUSES.includes(now)
  const add = (label: string) => (
    <PermissionGate module="tasks" action="create">
      <ButtonLink variant="primary" icon={Plus} to={NEW_EVENT}>
        {label}
      </ButtonLink>
    </PermissionGate>
  )
  return (
    <>
      <PageTools
        className="mt-3"
        search={
          <SearchInput
            aria-label={t('events.search')}
            placeholder={t('events.search')}
            delay={300}
            value={search}
            onValueChange={setSearch}
          />
        }
        filters={
          <Select<EventStatus | null>
            aria-label={t('events.status')}
            value={status}
            onValueChange={setStatus}
            options={[
              { value: null, label: t('events.allStatuses') },
              ...EVENT_STATUSES.map((value) => ({ value, label: t(`events.statuses.${value}`) })),
            ]}
          />
        }
        action={!isFirst && add(t('events.new'))}
      />
      <Tabs
        aria-label={t('events.when')}
        value={tab}
        onValueChange={(when) =>
          setAddress(
            (before) => {
              // Changes just this parameter, so that others such as "tab=events" survive.
              // Replacing the history entry lets the back button leave the list instead of walking
              // through the tabs.
              before.set('when', when)
              return before
            },
            { replace: true },
          )
        }
        tabs={tabs.map((value) => ({ value, label: t(`events.${value}`) }))}
      />
      <Table
        aria-label={t('events.tab')}
        rows={found.data?.events}
        from={found}
        to={({ id }) => eventPath(id)}
        empty={
          <EmptyState icon={ChefHat} title={t('events.none')} action={isFirst && add(t('events.addFirst'))}>
            {t(isNarrowed ? 'events.noneFound' : emptyTexts[tab])}
          </EmptyState>
        }
        columns={[
          {
            key: 'date',
            head: t('events.date'),
            phone: 'meta',
            cell: ({ event_date }) => shortDay(event_date, { year: tab === 'archived' }),
          },
          {
            key: 'time',
            head: t('events.hour'),
            phone: 'meta',
            // Cuts the seconds: "12:30:00" becomes "12:30". Without an hour the cell stays empty.
            cell: ({ delivery_time }) => delivery_time?.slice(0, 5),
          },
          {
            key: 'event',
            head: t('events.event'),
            phone: 'title',
            cell: ({ event_name }) => event_name,
            second: ({ contractors }) => contractors?.company_name,
          },
          {
            key: 'people',
            head: t('events.people'),
            number: true,
            phone: 'meta',
            cell: ({ people_count }) => t('events.peopleShort', { count: people_count }),
          },
          { key: 'branch', head: t('events.branch'), wide: true, cell: ({ branches }) => branches?.name },
          { key: 'city', head: t('events.city'), wide: true, cell: ({ delivery_city }) => delivery_city },
          {
            key: 'status',
            head: t('events.status'),
            phone: 'state',
            // The warning takes the place of the status: an event from yesterday still "confirmed"
            // shows as not closed.
            cell: (event) =>
              isLeftOpen(event) ? (
                <Badge tone="wait">{t('events.notClosed')}</Badge>
              ) : (
                <EventStatusBadge status={event.status} />
              ),
            // An event linked to a pro forma or an advance invoice names that type instead, and
            // one without an invoice shows nothing.
            second: (event) =>
              isInvoiced(event)
                ? t('events.invoiced')
                : event.invoices && t(`invoiceCodes.types.${event.invoices.invoice_type}`),
          },
          {
            key: 'gross',
            head: t('events.gross'),
            money: true,
            phone: 'sum',
            cell: ({ total_gross }) => total_gross,
          },
          { key: 'tools', head: t('common.actions'), tools: true, cell: (event) => <EventMenu event={event} /> },
        ]}
      />
      <Pages
        from={found}
        page={page}
        pageSize={EVENTS_PAGE_SIZE}
        total={found.data?.totalCount ?? 0}
        onPageChange={turnTo}
      />
    </>
  )
}
