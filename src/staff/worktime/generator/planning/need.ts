import { DAY_MINUTES, GRID_MINUTES, parseTimeToMinutes } from './minutes'

/** So many people from one time to another on one weekday, 0 for Monday. */
export interface Need {
  day_of_week: number
  start_time: string
  end_time: string
  /** One when it is not said. */
  required_staff_count: number | null
  is_24h: boolean
  position_id: string | null
  substitute_position_ids: readonly string[]
  position_label: string | null
}

/** How many people are needed at each minute. An end that is not after its start lies on the next day. */
export function buildRequirementGrid(needs: readonly Need[]): Int16Array {
  const grid = new Int16Array(GRID_MINUTES)
  for (const { is_24h, start_time, end_time, required_staff_count } of needs) {
    const start = is_24h ? 0 : parseTimeToMinutes(start_time)
    const end = is_24h ? DAY_MINUTES : parseTimeToMinutes(end_time)
    const people = required_staff_count ?? 1
    if (start === null || end === null || people <= 0) continue
    const last = Math.min(end > start ? end : end + DAY_MINUTES, GRID_MINUTES)
    for (let minute = start; minute < last; minute++) grid[minute]! += people
  }
  return grid
}

/** Whose positions let him fill a need, and whose are made for it. */
export interface Fit {
  isEligible: (positionIds: readonly string[]) => boolean
  isExact: (positionIds: readonly string[]) => boolean
}
export const anybody: Fit = { isEligible: () => true, isExact: () => true }

export const fitOf = ({ position_id, substitute_position_ids }: Need): Fit => {
  const isExact: Fit['isExact'] = (held) => position_id !== null && held.includes(position_id)
  return {
    isExact,
    isEligible: (held) => isExact(held) || substitute_position_ids.some((position) => held.includes(position)),
  }
}
