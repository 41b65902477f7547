/*
 * Checks and saves a branch's delivery settings. Each value sent passes its own check in the
 * settings table; opening hours must also pass requireTakenHours and be accepted by the aggregator
 * before one update writes everything to the branch's connection.
 */
import { asService } from '#backend/auth/accounts'
import { type FunctionContext, refuse } from '#backend/functions/serverFunction'
import type { DeliverySettings, OpeningHours, WeekDay } from '../../serverFunctions'
import { askAggregator, linkOf } from './link'

const isWhole = (value: unknown) => Number.isInteger(value) && (value as number) >= 0 && (value as number) <= 100_000
const days: WeekDay[] = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday']

/**
 * Looks at the shape alone: an empty time or "25:00" passes here and is refused by
 * requireTakenHours, which can name the day.
 */
function areHours(value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return false
  return Object.entries(value as OpeningHours).every(
    ([day, slots]) =>
      days.includes(day as WeekDay) &&
      Array.isArray(slots) &&
      slots.length <= 20 &&
      slots.every(({ from, to }) =>
        [from, to].every((time) => typeof time === 'string' && /^(\d\d:\d\d)?$/.test(time)),
      ),
  )
}

const dayNames: Record<WeekDay, string> = {
  monday: 'Poniedziałek',
  tuesday: 'Wtorek',
  wednesday: 'Środa',
  thursday: 'Czwartek',
  friday: 'Piątek',
  saturday: 'Sobota',
  sunday: 'Niedziela',
}
const MORNING = '06:00'

/** Platforms take a night until the morning, but neither 24:00 nor hours that overlap, and no week without any. */
function requireTakenHours(hours: OpeningHours): void {
  for (const day of days) {
    // Sorted in a copy, so that overlaps show between neighbours while the hours are sent in the
    // order given.
    const slots = (hours[day] ?? []).toSorted((one, other) => one.from.localeCompare(other.from))
    for (const [index, { from, to }] of slots.entries()) {
      // Zero-padded times compare correctly as text. 18:00–02:00 is a night; 18:00–06:00 is not,
      // and is refused.
      const isNight = to <= from && to < MORNING
      if (!isTime(from) || !isTime(to) || (to <= from && !isNight))
        refuse(`${dayNames[day]}: popraw godziny ${from || '…'}–${to || '…'}`)
      const next = slots[index + 1]
      // A night must be the day's last slot. After 12:00–15:00 the next may start at 15:00, not at
      // 14:30.
      if (next && (isNight || next.from < to)) refuse(`${dayNames[day]}: godziny się nakładają`)
    }
  }
  if (days.every((day) => !hours[day]?.length))
    refuse('Podaj godziny choć jednego dnia. Zamówienia wstrzymasz przyciskiem „Pauza”.')
}

const isTime = (time: string) => /^([01]\d|2[0-3]):[0-5]\d$/.test(time)

/**
 * The keys are also the column names put into the update, so no name from the caller reaches the
 * SQL.
 */
const settings: Record<keyof DeliverySettings, (value: unknown) => boolean> = {
  auto_accept_orders: (value) => typeof value === 'boolean',
  auto_accept_delay_seconds: isWhole,
  default_prep_time_minutes: isWhole,
  opening_hours: areHours,
}

/** Saves the settings that were sent and no other; opening hours hold once the platforms have them. */
export async function changeSettings(
  { branch_id, ...sent }: { branch_id: string } & Partial<DeliverySettings>,
  context: FunctionContext,
): Promise<object> {
  const link = await linkOf(branch_id, context)
  const changed = Object.entries(settings).flatMap(([name, isValid]) => {
    const value = sent[name as keyof DeliverySettings]
    if (value === undefined) return []
    // One bad value, null included, refuses the whole request before anything is sent or written.
    return isValid(value) ? [[name, value] as const] : refuse('Nieprawidłowa wartość ustawienia')
  })
  if (changed.length === 0) return {}
  if (sent.opening_hours) {
    requireTakenHours(sent.opening_hours)
    // A refusal throws here, so the other settings sent along are not saved either.
    await askAggregator(context.backend, link.id, {
      method: 'PATCH',
      path: '/location',
      body: { opening_hours: sent.opening_hours },
    })
  }
  // $1 is the link's id, so the first setting is $2; names and values come from the same list and
  // keep the same order.
  await asService(context.backend)(
    `update hubrise_connections set updated_at = now()${changed.map(([name], index) => `, ${name} = $${index + 2}`).join('')}
     where id = $1`,
    [link.id, ...changed.map(([, value]) => value)],
  )
  return {}
}
