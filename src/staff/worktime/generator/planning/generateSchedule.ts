import { addDaysToIsoDate, DAY_MINUTES, GRID_MINUTES, minutesToTimeString } from './minutes'
import { anybody, buildRequirementGrid, type Fit, fitOf, type Need } from './need'
import { coverByKept, type KeptShift } from './kept'
import { canWork, compareWorkers, type Employee, freeWindows, toWorker, type Worker } from './worker'

export interface PlanInput {
  /** Of two who are alike in everything, the one named first gets the shift. */
  employees: readonly Employee[]
  requirements: readonly Need[]
  workHours: readonly { day_of_week: number; is_open: boolean | null }[]
  days: readonly { date: string; day_of_week: number }[]
  config: { maxConsecutiveDays: number; minRestDays: number; breakMinutes?: number }
  /** Only who holds a position fills the need for it. */
  usePositions: boolean
  /** Shifts of the branch that stay as they are: whom they bring is not missing any more. */
  kept?: readonly KeptShift[]
}

export interface PlannedShift {
  user_id: string
  date: string
  start_time: string
  end_time: string
  break_minutes: number
}

/** People who are missing, from one minute of the day's grid up to another. */
export interface Gap {
  date: string
  day_of_week: number
  startMin: number
  endMin: number
  missing: number
  position_label: string | null
}

type Day = PlanInput['days'][number]

function* gapsOf(lacking: Int16Array, day: Day, position_label: string | null): Generator<Gap> {
  for (let startMin = 0; startMin < GRID_MINUTES; startMin++) {
    if (lacking[startMin]! <= 0) continue
    let endMin = startMin
    let missing = 0
    while (endMin < GRID_MINUTES && lacking[endMin]! > 0) missing = Math.max(missing, lacking[endMin++]!)
    yield { ...day, startMin, endMin, missing, position_label }
    startMin = endMin
  }
}

/**
 * Proposes the shifts of a branch. The need of a day is filled from its first minute on: whoever can come and comes first in
 * the order works for as long as he can and is needed. The same input always gives the same plan.
 */
export function generateSchedule({
  employees,
  requirements,
  workHours,
  days,
  config,
  usePositions,
  kept = [],
}: PlanInput) {
  const { maxConsecutiveDays, minRestDays, breakMinutes = 30 } = config
  const inOrder = days.toSorted((one, other) => (one.date < other.date ? -1 : 1))
  const first = inOrder[0]?.date ?? ''
  const workers = employees.map((employee) => toWorker(employee, first.slice(0, 7)))
  const shifts: PlannedShift[] = []
  const gaps: Gap[] = []

  const countDay = (worker: Worker, day: string) => {
    if (worker.lastWorkDate === day) return
    if (worker.lastWorkDate !== addDaysToIsoDate(day, -1)) worker.consecutiveDays = 0
    worker.consecutiveDays++
    worker.lastWorkDate = day
    if (worker.consecutiveDays >= maxConsecutiveDays) worker.restingUntil = addDaysToIsoDate(day, minRestDays)
  }

  const give = (worker: Worker, day: string, start: number, end: number) => {
    const break_minutes = Math.min(breakMinutes, end - start)
    worker.assignedMinutes += end - start - break_minutes
    worker.plannedMinutes += end - start - break_minutes
    worker.workedDays++
    countDay(worker, day)
    const shift = {
      user_id: worker.employee.user_id,
      // who begins after midnight does so on the next day
      date: start < DAY_MINUTES ? day : addDaysToIsoDate(day, 1),
      start_time: minutesToTimeString(start),
      end_time: minutesToTimeString(end),
      break_minutes,
    }
    worker.shifts.push(shift)
    shifts.push(shift)
  }

  const planDay = (day: Day) => {
    const { date, day_of_week } = day
    const yesterday = addDaysToIsoDate(date, -1)
    for (const worker of workers) {
      if (worker.lastWorkDate !== yesterday) worker.consecutiveDays = 0
      if (worker.restingUntil && date > worker.restingUntil) worker.restingUntil = null
      if (worker.keptDays.includes(date)) countDay(worker, date)
    }
    if (workHours.some((hours) => hours.day_of_week === day_of_week && hours.is_open === false)) return
    const needs = requirements.filter((need) => need.day_of_week === day_of_week)

    const windows = new Map(
      workers
        .filter((worker) => canWork(worker, date, config) && !worker.employee.takenDays?.has(date))
        .map((worker) => [worker, freeWindows(worker, day)]),
    )
    const free = new Set([...windows.keys()].filter((worker) => windows.get(worker)!.length))
    const fill = (lacking: Int16Array, { isEligible, isExact }: Fit, label: string | null) => {
      const order = (one: Worker, other: Worker) =>
        Number(isExact(other.employee.positionIds)) - Number(isExact(one.employee.positionIds)) ||
        compareWorkers(one, other, yesterday)
      const eligible = [...free].filter(({ employee }) => isEligible(employee.positionIds))
      const windowsOf = (worker: Worker) => windows.get(worker)!
      const windowAt = (worker: Worker, minute: number) =>
        windowsOf(worker).find(([start, end]) => start <= minute && minute < end)
      let minute = 0
      while (minute < GRID_MINUTES) {
        if (lacking[minute]! <= 0) {
          minute++
          continue
        }
        const able = eligible.filter((worker) => free.has(worker))
        const [chosen] = able.filter((worker) => windowAt(worker, minute)).toSorted(order)
        if (!chosen) {
          // nobody can come before somebody's next window begins
          const starts = able.flatMap(windowsOf).map(([start]) => start)
          minute = Math.min(GRID_MINUTES, ...starts.filter((start) => start > minute))
          continue
        }
        const [, last] = windowAt(chosen, minute)!
        let end = minute
        while (end < last && lacking[end]! > 0) lacking[end++]!--
        free.delete(chosen)
        give(chosen, date, minute, end)
      }
      gaps.push(...gapsOf(lacking, day, label))
    }

    const present = kept.filter((shift) => shift.date === date)
    if (!usePositions) {
      const lacking = buildRequirementGrid(needs)
      coverByKept(present, [{ lacking, fit: anybody }])
      return fill(lacking, anybody, null)
    }
    // what few can do is filled first
    const today = [...free]
    const ranked = needs.map((need) => {
      const fit = fitOf(need)
      const able = today.filter(({ employee }) => fit.isEligible(employee.positionIds)).length
      return { need, fit, able, lacking: buildRequirementGrid([need]) }
    })
    coverByKept(present, ranked)
    for (const { need, fit, lacking } of ranked.toSorted((one, other) => one.able - other.able))
      fill(lacking, fit, need.position_label || null)
  }

  // a run of work does not end with the month
  for (const worker of workers) for (const day of worker.keptDays) if (day < first) countDay(worker, day)
  for (const day of inOrder) planDay(day)

  const inHours = (minutes: number) => Math.round(minutes / 6) / 10
  return {
    shifts,
    gaps,
    perEmployee: workers.map(({ employee, assignedMinutes, plannedMinutes, workedDays, desiredMinutes }) => ({
      user_id: employee.user_id,
      full_name: employee.full_name,
      minutes: assignedMinutes,
      plannedMinutes,
      days: workedDays,
      desiredMinutes,
    })),
    underfilledEmployees: workers.flatMap(({ employee: { user_id, full_name }, assignedMinutes, desiredMinutes }) =>
      desiredMinutes && assignedMinutes < desiredMinutes - 240
        ? [{ user_id, full_name, assignedHours: inHours(assignedMinutes), desiredHours: inHours(desiredMinutes) }]
        : [],
    ),
  }
}
