/*
 * Shows one form in a drawer for both a new booking and an existing one. The outer component
 * decides whether the drawer is open and which booking it holds; the inner one sets up the
 * entries, the choices of table and duration, and the write. A new booking sends all its entries
 * under an id made here, an existing one only its changes. The evening of the chosen table is
 * drawn from the same form state, so it follows the entries while they are typed.
 */
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  DateInput,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  NumberInput,
  Select,
  SubmitButton,
  Textarea,
  TextInput,
  TimeInput,
  useForm,
  useLast,
} from '@/core/ui'
import { entriesOf, newReservation, RESERVATION_FORM_SCHEMA } from './reservationForm'
import { TableEvening } from './TableEvening'
import type { BookableTable } from './useBookableTables'
import type { Reservation } from './useReservations'
import { useReservationWrites } from './useReservationWrites'

interface Props {
  branchId: string
  /** none while the form is closed */
  reservation: Reservation | 'new' | null
  /**
   * The tables on offer; an existing booking may add its own to them.
   */
  tables: BookableTable[]
  /**
   * Preselected in a new booking only, and dropped when it is not among `tables`.
   */
  defaultTableId: string | null
  /**
   * The day that the list shows, or null when it shows all days.
   */
  defaultDay: string | null
  onClose: () => void
}

export function POSReservationFormDialog(props: Props) {
  const { t } = useLanguage()
  // Whether the drawer is open follows the prop itself, while title and content follow this value,
  // so the two need not change at the same moment.
  const shown = useLast(props.reservation)
  return (
    <Drawer open={props.reservation !== null} onOpenChange={(isOpen) => !isOpen && props.onClose()}>
      <DrawerContent title={t(shown === 'new' ? 'reservations.new' : 'reservations.edit')}>
        {shown && <ReservationForm {...props} reservation={shown === 'new' ? null : shown} />}
      </DrawerContent>
    </Drawer>
  )
}

/**
 * In minutes; a booking of another length adds its own, see `durations`.
 */
const DURATIONS = [60, 90, 120, 150, 180, 240]

function ReservationForm({
  branchId,
  reservation,
  tables,
  defaultTableId,
  defaultDay,
  onClose,
}: Omit<Props, 'reservation'> & { reservation: Reservation | null }) {
  const { t } = useLanguage()
  const { createReservation, updateReservation } = useReservationWrites(branchId)
  // Made once per mounted form: submitting again after a failure sends the same id, not a second
  // booking under a new one. The evening below gets it too, as the identity of a booking that is
  // not stored yet.
  const [newId] = useState(() => crypto.randomUUID())
  const today = getPolishToday()
  // The default comes from outside and may name a table that cannot be booked; the select would
  // then hold a value without an option, so it starts empty instead.
  const tableId = tables.some(({ id }) => id === defaultTableId) ? defaultTableId : null
  // An existing booking passes its stored values and a way to read the newest ones; a new one has
  // only defaults. Days are compared as text, which works for year-month-day: with today
  // 2027-02-12, a list standing at 2027-02-10 gives today, and one at 2027-02-20 gives that day.
  const form = useForm(
    RESERVATION_FORM_SCHEMA,
    reservation
      ? {
          values: entriesOf(reservation),
          newest: async () => entriesOf(await newestRow('pos_table_reservations', reservation.id)),
        }
      : { defaultValues: newReservation(tableId, defaultDay && defaultDay > today ? defaultDay : today) },
  )
  const lasting = reservation?.duration_minutes
  // A length outside the list must stay selectable, or the select could not show it: 75 gives 75,
  // 60, 90 and so on, while 90 leaves the list as it is.
  const durations = lasting && !DURATIONS.includes(lasting) ? [lasting, ...DURATIONS] : DURATIONS
  // a booking keeps the table that is out of use by now
  const kept = reservation?.table && !tables.some(({ id }) => id === reservation.table_id) ? [reservation.table] : []
  // A write that succeeds closes the form. One that fails is turned into `false` instead of a
  // rejection, and since `onClose` is not called the entries stay on the screen.
  return (
    <Form
      form={form}
      onSubmit={(entries, changes) =>
        (reservation
          ? updateReservation({ id: reservation.id, changes })
          : createReservation({ ...entries, id: newId })
        ).then(onClose, () => false as const)
      }
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t(reservation ? 'common.save' : 'reservations.add')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="table_id" label={t('reservations.table')}>
        {(field) => (
          <Select
            {...field}
            placeholder={t('reservations.chooseTable')}
            options={[...tables, ...kept].map(({ id, table_number, name, seats }) => ({
              value: id,
              label: `${t('reservations.table')} ${table_number}${name ? ` - ${name}` : ''} (${seats} ${t('reservations.persons')})`,
            }))}
          />
        )}
      </FormField>
      <TableEvening form={form} branchId={branchId} booking={reservation ?? { id: newId }} />
      <FormField form={form} name="customer_name" label={t('reservations.name')}>
        {(field) => <TextInput {...field} autoComplete="off" placeholder="Jan Kowalski" />}
      </FormField>
      <FormField form={form} name="customer_phone" label={t('reservations.phone')} short>
        {(field) => <TextInput {...field} type="tel" autoComplete="off" placeholder="+48 123 456 789" />}
      </FormField>
      <FormField form={form} name="party_size" label={t('reservations.partySize')} short>
        {(field) => <NumberInput {...field} decimals={0} />}
      </FormField>
      <FormField form={form} name="reservation_date" label={t('reservations.date')} short>
        {(field) => <DateInput {...field} ahead min={today} />}
      </FormField>
      <FormField form={form} name="reservation_time" label={t('reservations.time')} short>
        {(field) => <TimeInput {...field} />}
      </FormField>
      <FormField form={form} name="duration_minutes" label={t('reservations.duration')} short>
        {(field) => (
          <Select
            {...field}
            options={durations.map((minutes) => ({
              value: minutes,
              label: t('reservations.durations', String(minutes), `${minutes} ${t('reservations.minutes')}`),
            }))}
          />
        )}
      </FormField>
      <FormField form={form} name="customer_email" label={t('reservations.email')} short>
        {(field) => <TextInput {...field} type="email" autoComplete="off" placeholder="jan@example.com" />}
      </FormField>
      <FormField form={form} name="notes" label={t('reservations.notes')}>
        {(field) => <Textarea {...field} rows={2} placeholder={t('reservations.notesExample')} />}
      </FormField>
    </Form>
  )
}
