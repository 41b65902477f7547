/*
 * Turns a view and a day into the first and last date to load and leaves the loading to
 * useScheduleEntries.
 */
import type { View } from '../papers/exportSchedule'
import { monthOf, weekOf } from './period'
import { type EntriesOf, useScheduleEntries } from './useScheduleEntries'

/** A view of the month or week around a day. */
export type Shown = { view: View; day: string } & Pick<EntriesOf, 'branchId' | 'employeeId'>

/**
 * A view not named here is loaded by the month.
 */
export const isOfWeek = (view: View) => view === 'week-calendar' || view === 'week-list'

export function useShownEntries({ view, day, branchId, employeeId }: Shown) {
  const week = weekOf(day)
  // The first and seventh day of the week; both are loaded.
  const { first, last } = isOfWeek(view) ? { first: week[0]!, last: week[6]! } : monthOf(day)
  return useScheduleEntries({ from: first, to: last, branchId, employeeId })
}
