/*
 * Creates an event or edits a stored one, depending on whether the route has an id. EventForm
 * waits for what the form starts from, the stored event or the list of branches, and then mounts
 * Editor, which holds the entries. The lines are one array inside the form, edited by
 * EventItemsTable and added up for the bar at the foot. A submit goes through inputOf to
 * createEvent or updateEvent, and leaves the page only if the save succeeded.
 */
import { useState } from 'react'
import { useNavigate, useParams } from 'react-router'
import { ContractorCombobox } from '@/core/contractors'
import { getPolishToday } from '@/core/dates'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  ButtonLink,
  DateInput,
  FieldRow,
  Form,
  formatAmount,
  FormField,
  NumberInput,
  PageHeader,
  Section,
  Select,
  SubmitButton,
  Textarea,
  TextInput,
  TimeInput,
  useForm,
} from '@/core/ui'
import { useController, useWatch } from 'react-hook-form'
import { EventFound } from '../EventFound'
import { eventPath, EVENTS } from '../paths'
import { eventTotals } from '../records/event'
import { type CateringEventDetails, readEvent, useEvent } from '../records/useEvents'
import { useEventMutations } from '../records/useEventMutations'
import { EventDeliveryAddressFields } from './EventDeliveryAddressFields'
import { entriesOf, eventSchema, inputOf, newEvent } from './eventForm'
import { EventItemsTable } from './EventItemsTable'

export default function EventForm() {
  const { t } = useLanguage()
  const { id } = useParams()
  const organizationId = useOrganization().currentOrganization?.id
  // Called for a new event too, with an undefined id, since hooks may not be called conditionally.
  const found = useEvent(id)
  // A new event waits for loading to end, because the branch chosen in advance is among the form's
  // starting values.
  const { accessibleBranches, loading } = useUserBranches({ moduleName: 'tasks', includeInactive: false })
  // Editor needs an organisation for reading the event again and for choosing a contractor, so
  // nothing is drawn without one.
  if (!organizationId) return null
  return (
    <>
      <PageHeader
        title={t(id ? 'events.editTitle' : 'events.new')}
        back={{ to: id ? eventPath(id) : EVENTS, label: t('events.back') }}
      />
      {id ? (
        <EventFound from={found}>
          {(stored) => <Editor key={id} id={id} organizationId={organizationId} stored={stored} />}
        </EventFound>
      ) : (
        // the only branch needs no choice
        !loading && (
          <Editor
            organizationId={organizationId}
            firstBranch={accessibleBranches.length === 1 ? accessibleBranches[0]!.id : null}
          />
        )
      )}
    </>
  )
}

/**
 * Serves both new and stored events; stored tells them apart. For a stored event it is keyed by
 * id, so going from one event to another starts a fresh form instead of carrying entries over.
 */
function Editor({
  id: storedId,
  organizationId,
  stored,
  firstBranch = null,
}: {
  id?: string
  organizationId: string
  stored?: CateringEventDetails
  /**
   * Set only when exactly one branch is accessible. With two or more it is null, and the schema
   * then demands a choice.
   */
  firstBranch?: string | null
}) {
  const { t } = useLanguage()
  // EVENTS has to contain a query string already, since the submit below appends "&when=upcoming"
  // to it.
  const navigate = useNavigate()
  // Made once and kept in state, so sending a new event again after a failed save uses the same id
  // and does not create a second event. A plain call here would give a new id on each render.
  const [id] = useState(() => storedId ?? crypto.randomUUID())
  const { hasModulePermission } = usePermissions()
  const { accessibleBranches } = useUserBranches({ moduleName: 'tasks', includeInactive: false })
  // a closed branch is not offered, but keeps its events
  const own = stored?.branches
  // Compared by id, so a branch that is accessible anyway is not listed twice. Without the
  // addition, the select would hold a value that matches none of its options.
  const branches =
    own && !accessibleBranches.some((branch) => branch.id === own.id)
      ? [...accessibleBranches, own]
      : accessibleBranches
  const { createEvent, updateEvent } = useEventMutations()
  // A stored event supplies its own values, and newest reads it again from the database, falling
  // back to the copy at hand when nothing is found. A new event starts from defaults instead.
  const form = useForm(
    eventSchema,
    stored
      ? {
          values: entriesOf(stored),
          newest: async () => entriesOf((await readEvent(organizationId, id)) ?? stored),
        }
      : { defaultValues: newEvent(firstBranch) },
  )
  // The lines are controlled as a single value because the table hands back a whole new array at
  // each change. The schema's demand for at least one line is shown below the table.
  const items = useController({ control: form.control, name: 'items' })
  // Watched so that the stock picker follows the chosen branch straight away. Until one is chosen,
  // the table falls back to the stored event's branch.
  const branchId = useWatch({ control: form.control, name: 'branch_id' })
  // Without this right the form still opens, but shows a notice and has no submit button.
  const mayWrite = hasModulePermission('tasks', stored ? 'edit' : 'create')
  // Counted from the lines as they stand in the form, so the foot shows the sum before anything is
  // saved.
  const totals = eventTotals(items.field.value)
  return (
    <div className="k-rest max-w-212">
      <Form
        wide
        form={form}
        onSubmit={async (entries, changes) => {
          // A stored event sends only what was changed: editing just the notes passes on just the
          // notes, and the lines are left out altogether. A new event sends every entry. After a
          // failed save the answer is false and the page stays open with its entries. An event
          // dated today counts as not upcoming, as the comparison is strict.
          const isSaved = await (stored ? updateEvent(id, inputOf(changes)) : createEvent(id, inputOf(entries)))
          if (!isSaved) return false
          // a new one is seen where it stands
          void navigate(!stored && entries.event_date > getPolishToday() ? `${EVENTS}&when=upcoming` : EVENTS)
        }}
        foot={
          <ActionBar
            label={t('events.gross')}
            sum={totals.gross}
            note={t('events.parts', { net: formatAmount(totals.net), vat: formatAmount(totals.vat) })}
          >
            <ButtonLink to={stored ? eventPath(id) : EVENTS}>{t('events.cancel')}</ButtonLink>
            {mayWrite && <SubmitButton>{t(stored ? 'events.save' : 'events.create')}</SubmitButton>}
          </ActionBar>
        }
      >
        {!mayWrite && <Alert>{t('access.viewOnlyMode')}</Alert>}
        <FormField form={form} name="event_name" label={t('events.name')}>
          {(field) => <TextInput {...field} autoComplete="off" placeholder={t('events.namePlaceholder')} />}
        </FormField>
        <FormField form={form} name="contractor_id" label={t('events.orderedBy')}>
          {({ value, onValueChange }) =>
            hasModulePermission('contractors', 'view') ? (
              <ContractorCombobox value={value} organizationId={organizationId} onValueChange={onValueChange} />
            ) : (
              <p className="k-soft">{t('events.noContractorRight')}</p>
            )
          }
        </FormField>
        <FieldRow>
          <FormField form={form} name="event_date" label={t('events.eventDate')}>
            {(field) => <DateInput {...field} />}
          </FormField>
          <FormField form={form} name="delivery_time" label={t('events.time')}>
            {(field) => <TimeInput {...field} />}
          </FormField>
          <FormField form={form} name="people_count" label={t('events.people')}>
            {(field) => <NumberInput {...field} decimals={0} />}
          </FormField>
        </FieldRow>
        <FormField form={form} name="branch_id" label={t('events.doneBy')}>
          {(field) => (
            <Select
              {...field}
              placeholder={t('events.chooseBranch')}
              options={branches.map(({ id: value, name }) => ({ value, label: name }))}
            />
          )}
        </FormField>
        <div>
          <EventItemsTable
            items={items.field.value}
            onChange={items.field.onChange}
            branchId={branchId || stored?.branch_id}
          />
          {items.fieldState.error && (
            <p role="alert" className="k-error">
              {items.fieldState.error.message}
            </p>
          )}
        </div>
        <EventDeliveryAddressFields form={form} />
        <Section className="mt-0" title={t('events.notesAndNeeds')}>
          <div className="grid gap-y-5">
            <FormField form={form} name="special_requirements" label={t('events.needs')}>
              {(field) => <Textarea {...field} rows={3} placeholder={t('events.needsPlaceholder')} />}
            </FormField>
            <FormField form={form} name="notes" label={t('events.clientNotes')}>
              {(field) => <Textarea {...field} rows={3} />}
            </FormField>
            <FormField form={form} name="internal_notes" label={t('events.internalNotes')}>
              {(field) => <Textarea {...field} rows={3} placeholder={t('events.internalPlaceholder')} />}
            </FormField>
          </div>
        </Section>
      </Form>
    </div>
  )
}
