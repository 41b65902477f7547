/*
 * Works out a proposed month of shifts for a branch, with its gaps, strains, hours and cost.
 * Employees and need are read first, because the second round of queries wants the employees' ids
 * and the days left to plan. Shifts that would be made anew are withheld from the planner, while
 * the other entries block days, add hours and continue runs of work. generateSchedule then makes
 * the plan, and the remaining figures derive from its result. Two cases end early with a word
 * instead of a plan.
 */
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { groupBy } from '@/core/groupBy'
import { fetchAllPages, fetchRows } from '@/core/queries'
import { requirementsInForce } from '@/core/requirementsInForce'
import { translate } from '@/core/texts'
import { estimateCost } from './estimateCost'
import { generateSchedule } from './planning/generateSchedule'
import { addDaysToIsoDate } from './planning/minutes'
import { strainsOf } from './planning/strains'

export interface Rules {
  branchId: string
  /** "2026-06" */
  month: string
  maxConsecutiveDays: number
  minRestDays: number
}

/**
 * Stands in month_year where a need is not tied to one month; loadNeed fetches both kinds and
 * requirementsInForce settles which rows apply.
 */
const TEMPLATE = 'permanent'

/** Whether a week of the branch has a day to plan for. One whose hours nobody has entered is open. */
export const isEverOpen = (entered: readonly { is_open: boolean }[]): boolean =>
  entered.filter(({ is_open }) => !is_open).length < 7

/** The month's days that are to be planned: without those that are over, where these are locked. */
export function daysToPlan(month: string, isLocked: boolean, today = getPolishToday()) {
  const first = `${month}-01`
  // 31 days are counted from the 1st and those that run into the next month are dropped: for
  // 2026-02 the last three, March 1 to 3, go and 28 stay.
  const whole = Array.from({ length: 31 }, (_, index) => addDaysToIsoDate(first, index)).filter((date) =>
    date.startsWith(month),
  )
  // ISO dates compare as text in calendar order. Today itself is still planned; a month that is
  // over leaves an empty list, which the preview reports as 'past'.
  const days = isLocked ? whole.filter((date) => date >= today) : whole
  return { days, skippedPastDays: whole.length - days.length }
}

async function loadEmployees(organizationId: string, branchId: string) {
  const listed = await fetchRows(backendClient.call('get_branch_employees_secure', { p_branch_id: branchId }))
  // A user may be listed more than once. A Map keeps the last value it is given, so reversing lets
  // the first row's name win.
  const names = new Map(listed.toReversed().map(({ user_id, full_name }) => [user_id, full_name]))
  // Keeps the order of the list, which matters: the planner gives a shift to the one named first
  // when two are otherwise alike.
  const ids = [...new Set(listed.map(({ user_id }) => user_id))]
  const [preferences, positions] = await Promise.all([
    fetchRows(
      backendClient
        .from('employee_schedule_preferences')
        .select()
        .eq('organization_id', organizationId)
        .in('user_id', ids),
    ),
    fetchAllPages((from, to) =>
      backendClient
        .from('employee_positions')
        .select(['user_id', 'position_id'])
        .eq('organization_id', organizationId)
        .in('user_id', ids)
        .order('id')
        .range(from, to),
    ),
  ])
  return ids.map((user_id) => ({
    user_id,
    full_name: names.get(user_id) ?? null,
    preferences: preferences.find((said) => said.user_id === user_id) ?? null,
    positionIds: positions.filter((held) => held.user_id === user_id).map(({ position_id }) => position_id),
  }))
}

async function loadNeed(organizationId: string, branchId: string, month: string) {
  // The sorting gives the rows a steady order. Where equally many people are able to fill two
  // needs, the planner takes them as they come, so another order could give another plan.
  const [requirements, workHours, positions] = await Promise.all([
    fetchRows(
      backendClient
        .from('branch_staffing_requirements')
        .select()
        .eq('organization_id', organizationId)
        .eq('branch_id', branchId)
        .in('month_year', [month, TEMPLATE])
        .order('position_id')
        .order('start_time')
        .order('id'),
    ),
    fetchRows(
      backendClient
        .from('branch_work_hours')
        .select(['day_of_week', 'is_open'])
        .eq('organization_id', organizationId)
        .eq('branch_id', branchId),
    ),
    fetchRows(
      backendClient
        .from('organization_positions')
        .select(['id', 'position_name'])
        .eq('organization_id', organizationId),
    ),
  ])
  const names = new Map(positions.map(({ id, position_name }) => [id, position_name]))
  const of = (wanted: string) => requirements.filter(({ month_year }) => month_year === wanted)
  return {
    workHours,
    requirements: requirementsInForce(of(month), of(TEMPLATE)).map((row) => ({
      ...row,
      position_label: names.get(row.position_id) ?? null,
    })),
  }
}

/**
 * What people have in their schedules already, here or elsewhere: all of the month, which counts towards the hours that they
 * want, and so many days before. What the generator planned here for these days is planned anew.
 */
async function loadOtherEntries(
  organizationId: string,
  branchId: string,
  ids: string[],
  [from, to]: [string, string],
  daysBefore: number,
) {
  // Whichever is earlier counts. From June 1 with 6 days before, reading starts on May 26, so that
  // a run of work from the last month is seen; from June 20 it would be June 14, so June 1 is
  // taken to have all the month's hours.
  const [monthBegins, runBegins] = [`${from.slice(0, 7)}-01`, addDaysToIsoDate(from, -daysBefore)]
  // One day past the end is read too, since a shift planned for the last day may begin after
  // midnight and bear the next date.
  const entries = await fetchAllPages((first, last) =>
    backendClient
      .from('schedules')
      .select(['user_id', 'branch_id', 'date', 'start_time', 'end_time', 'break_minutes', 'generated_until'])
      .eq('organization_id', organizationId)
      .in('user_id', ids)
      .gte('date', monthBegins < runBegins ? monthBegins : runBegins)
      .lte('date', addDaysToIsoDate(to, 1))
      .order('id')
      .range(first, last),
  )
  const isReplaced = ({ branch_id, date, generated_until }: (typeof entries)[number]) => {
    if (branch_id !== branchId || generated_until === null) return false
    // generated_until caps the day that a shift belongs to. One dated July 1 with generated_until
    // June 30 was planned for June 30 and is replaced with that day; one dated June 10 counts for
    // June 10.
    const plannedFor = date < generated_until ? date : generated_until
    return plannedFor >= from && plannedFor <= to
  }
  const today = getPolishToday()
  // Replaced entries are left out of others, or the planner would take its own old plan for days
  // that are already filled.
  return {
    /** Shifts that are over and would be planned anew. */
    worked: entries.filter((entry) => entry.date < today && isReplaced(entry)).length,
    others: groupBy(
      entries.filter((entry) => !isReplaced(entry)),
      ({ user_id }) => user_id,
    ),
  }
}

/** Who gave a shift away, and on which day: he could not come then. */
const loadGivenAway = (organizationId: string, branchId: string, from: string, to: string) =>
  fetchAllPages((first, last) =>
    backendClient
      .from('shift_replacements')
      .select(['requester_id', 'shift_date'])
      .eq('organization_id', organizationId)
      .eq('branch_id', branchId)
      .eq('status', 'accepted')
      .gte('shift_date', from)
      .lte('shift_date', to)
      .order('id')
      .range(first, last),
  )

/** Shifts that people entered for this branch: they stay, and whom they bring is not needed twice. */
const loadKept = (organizationId: string, branchId: string, from: string, to: string) =>
  fetchAllPages((first, last) =>
    backendClient
      .from('schedules')
      .select(['user_id', 'date', 'start_time', 'end_time'])
      .eq('organization_id', organizationId)
      .eq('branch_id', branchId)
      .eq('schedule_type', 'work')
      .is('generated_until', null)
      .gte('date', from)
      .lte('date', to)
      .order('id')
      .range(first, last),
  )

/**
 * Dividing by 6 gives tenths of an hour: 390 minutes become 65 and then 6.5.
 */
const toHours = (minutes: number) => Math.round(minutes / 6) / 10

/** Plans the shifts of a branch and what they cost, and stores nothing. Throws what the user may read. */
export async function buildGeneratorPreview(organizationId: string, rules: Rules, isLocked: boolean) {
  const { branchId, month, maxConsecutiveDays, minRestDays } = rules
  const [employees, need] = await Promise.all([
    loadEmployees(organizationId, branchId),
    loadNeed(organizationId, branchId, month),
  ])
  if (!employees.length) return 'nobody' as const
  const { days, skippedPastDays } = daysToPlan(month, isLocked)
  const [effectiveStart, effectiveEnd] = [days[0], days.at(-1)]
  if (!effectiveStart || !effectiveEnd) return 'past' as const

  const ids = employees.map(({ user_id }) => user_id)
  const [{ others, worked }, givenAway, kept] = await Promise.all([
    // as far back as a run of work and the rest after it reach
    loadOtherEntries(organizationId, branchId, ids, [effectiveStart, effectiveEnd], maxConsecutiveDays + minRestDays),
    loadGivenAway(organizationId, branchId, effectiveStart, effectiveEnd),
    loadKept(organizationId, branchId, effectiveStart, effectiveEnd),
  ])
  const people = employees.map((employee) => {
    const otherShifts = others.get(employee.user_id) ?? []
    const refused = givenAway.filter(({ requester_id }) => requester_id === employee.user_id)
    // takenDays shut out the whole date, while otherShifts also carry times, so that a shift of
    // the day before or after can cut a new one short.
    return {
      ...employee,
      otherShifts,
      takenDays: new Set([...otherShifts.map(({ date }) => date), ...refused.map(({ shift_date }) => shift_date)]),
    }
  })
  const positionsOf = new Map(employees.map(({ user_id, positionIds }) => [user_id, positionIds]))
  // One employee with a position is enough to turn this on for the branch; from then on a need
  // goes only to those who hold its position or a substitute.
  const usePositions = employees.some(({ positionIds }) => positionIds.length)
  // getUTCDay counts from Sunday as 0, the planner from Monday: Sunday becomes (0 + 6) % 7 = 6 and
  // Monday 0. A bare date is parsed as UTC, so the local time zone cannot shift the day.
  const { shifts, gaps, perEmployee, underfilledEmployees } = generateSchedule({
    ...need,
    usePositions,
    employees: people,
    days: days.map((date) => ({ date, day_of_week: (new Date(date).getUTCDay() + 6) % 7 })),
    config: { maxConsecutiveDays, minRestDays },
    kept: kept.map((shift) => ({ ...shift, positionIds: positionsOf.get(shift.user_id) ?? [] })),
  })

  const strains = strainsOf(shifts, people)
  const planned = new Set(shifts.map(({ user_id }) => user_id))
  const working = perEmployee.filter(({ user_id }) => planned.has(user_id))
  const isWanted = (position: string) =>
    need.requirements.some((row) => row.position_id === position || row.substitute_position_ids.includes(position))
  // The hours of a person include shifts of the month that stay, whereas totalHours and the cost
  // count only what is newly planned. Someone who lacks hours but has none at all is left out of
  // underfilled.
  return {
    branchId,
    month,
    effectiveStart,
    effectiveEnd,
    skippedPastDays,
    replacesWorked: worked,
    days,
    shifts,
    gaps,
    underfilled: underfilledEmployees.filter(({ assignedHours }) => assignedHours > 0),
    strains,
    /** Who has no shift in these days, of the plan or any other. */
    idle: people.filter(
      ({ user_id, otherShifts }) =>
        !otherShifts.some(({ date }) => date >= effectiveStart && date <= effectiveEnd) && !planned.has(user_id),
    ),
    /** Who never said when he can work. */
    silent: employees.filter(({ preferences }) => !preferences),
    perEmployee: working
      .map(({ user_id, full_name, minutes, days: workedDays, desiredMinutes }) => ({
        userId: user_id,
        name: full_name || '?',
        hours: toHours(minutes),
        days: workedDays,
        desiredHours: desiredMinutes && toHours(desiredMinutes),
      }))
      .toSorted((one, other) => one.name.localeCompare(other.name, 'pl')),
    totalHours: toHours(working.reduce((sum, { plannedMinutes }) => sum + plannedMinutes, 0)),
    stats: {
      total: employees.length,
      withPrefs: employees.filter(({ preferences }) => preferences).length,
      withPositions: employees.filter(({ positionIds }) => positionIds.length).length,
      usePositions,
      requirements: need.requirements.length,
      isOpen: isEverOpen(need.workHours),
      lacksPositions:
        usePositions &&
        need.requirements.length > 0 &&
        !employees.some(({ positionIds }) => positionIds.some(isWanted)),
    },
    cost: working.length ? await estimateCost(organizationId, working, effectiveStart) : null,
    generatedNotes: translate('autoGenerator.generatedNotes'),
  }
}

/** A plan, or why there is none. */
export type Outcome = Awaited<ReturnType<typeof buildGeneratorPreview>>
export type Preview = Exclude<Outcome, string>
