/*
 * Shows one stored event, found by the id in the route. The outer component runs the query and
 * draws the header, while EventFound hands the loaded event to Details for the facts, lines,
 * notes, totals and delivery. Changing the status and deleting go through hooks from the records
 * folder. Each control appears only with the matching right on the 'tasks' module, which is the
 * one that governs events here.
 */
import { Pencil, Trash2 } from 'lucide-react'
import { useNavigate, useParams } from 'react-router'
import { writeDay, writeMoment } from '@/core/dates'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink, Facts, PageHeader, Section, Select } from '@/core/ui'
import { EventFound } from '../EventFound'
import { eventPath, EVENTS } from '../paths'
import { EVENT_STATUSES } from '../records/event'
import { EventStatusBadge } from '../records/EventStatusBadge'
import { useDeleteEvent } from '../records/useDeleteEvent'
import { useEventMutations } from '../records/useEventMutations'
import { type CateringEventDetails, useEvent } from '../records/useEvents'
import { EventDeliveryAddressView } from './EventDeliveryAddressView'
import { EventItemsView } from './EventItemsView'
import { EventSummary } from './EventSummary'

export default function EventDetails() {
  const { t } = useLanguage()
  const { id } = useParams()
  const { hasModulePermission } = usePermissions()
  // Used twice: its data fills the header, and the whole result goes to EventFound, which deals
  // with waiting and with an event that is not there.
  const found = useEvent(id)
  // Undefined until the event has arrived, so the header starts with an empty title and no edit
  // link.
  const event = found.data
  return (
    <>
      <PageHeader title={event?.event_name ?? ''} back={{ to: EVENTS, label: t('events.back') }}>
        {event && hasModulePermission('tasks', 'edit') && (
          <ButtonLink variant="plain" icon={Pencil} title={t('events.edit')} to={`${eventPath(event.id)}/edit`}>
            <span className="max-md:sr-only">{t('events.edit')}</span>
          </ButtonLink>
        )}
      </PageHeader>
      <EventFound from={found}>{(loaded) => <Details event={loaded} />}</EventFound>
    </>
  )
}

/**
 * Mounted only once the event is loaded, so its columns can be read without checking for a missing
 * event.
 */
function Details({ event }: { event: CateringEventDetails }) {
  const { t, count, locale } = useLanguage()
  const { hasModulePermission } = usePermissions()
  const { updateEventStatus } = useEventMutations()
  const navigate = useNavigate()
  const remove = useDeleteEvent()
  // Null for an event without a customer. The customer fact below then becomes false instead of a
  // label with nothing beside it.
  const customer = event.contractors
  // Pairs of label and text, of which only those with text stay: an event with nothing but client
  // notes gives one pair, and one with no notes at all loses the whole section. The cast is needed
  // because this filter does not narrow the type of the text.
  const notes = [
    [t('events.needs'), event.special_requirements],
    [t('events.clientNotes'), event.notes],
    [t('events.internalNotes'), event.internal_notes],
  ].filter(([, text]) => text) as [string, string][]
  return (
    <div className="grid grid-cols-1 items-start gap-x-16 gap-y-9 lg:grid-cols-[minmax(0,1fr)_21rem]">
      <div>
        <Facts
          facts={[
            [
              t('events.status'),
              hasModulePermission('tasks', 'edit') ? (
                <Select
                  aria-label={t('events.status')}
                  className="max-w-56"
                  value={event.status}
                  onValueChange={(status) => void updateEventStatus(event.id, status)}
                  options={EVENT_STATUSES.map((value) => ({ value, label: t(`events.statuses.${value}`) }))}
                />
              ) : (
                <EventStatusBadge status={event.status} />
              ),
            ],
            [t('events.date'), writeDay(event.event_date, locale, { weekday: true, begins: true })],
            [t('events.hour'), event.delivery_time?.slice(0, 5)],
            [t('events.people'), count(event.people_count, 'events.peopleCount')],
            [t('events.branch'), event.branches?.name],
            customer !== null && [
              t('events.customer'),
              [customer.company_name, customer.nip && `NIP: ${customer.nip}`].filter(Boolean).join('\n'),
            ],
          ]}
        />
        <Section title={t('events.items')}>
          <EventItemsView items={event.event_items} />
        </Section>
        {notes.length > 0 && (
          <Section title={t('events.notes')}>
            <Facts facts={notes} />
          </Section>
        )}
      </div>
      <div>
        <EventSummary event={event} />
        <Section title={t('events.delivery')}>
          <EventDeliveryAddressView data={event} />
        </Section>
        <p className="k-help pt-6">
          {t('events.madeAt')}: {writeMoment(event.created_at, locale)}
          {event.author?.full_name && `, ${event.author.full_name}`}
          <br />
          {t('events.changedAt')}: {writeMoment(event.updated_at, locale)}
        </p>
        {hasModulePermission('tasks', 'delete') && (
          <Button
            variant="plain"
            icon={Trash2}
            className="mt-4 -ml-4"
            onClick={async () => {
              // The page is left only when the deletion reports success. Otherwise the event stays
              // open, as it still exists.
              if (await remove(event.id)) void navigate(EVENTS)
            }}
          >
            {t('events.deleteAction')}
          </Button>
        )}
      </div>
    </div>
  )
}
