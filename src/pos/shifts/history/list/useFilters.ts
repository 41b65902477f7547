/*
 * Keeps the filter choices in one state object and derives from them the moments where the period
 * starts and ends, and the page.
 */
import { useState } from 'react'
import { momentsOf, periodOf, type PeriodPreset } from '@/core/dates'
import { type Day, usePageOf } from '@/core/ui'
import type { StatusFilter } from './readOrders'

/** What the cashier looks for. It stays while the sheet is closed. */
export function useFilters(branchId: string) {
  const [chosen, setChosen] = useState({
    preset: 'today' as PeriodPreset,
    customFrom: null as Day | null,
    customTo: null as Day | null,
    search: '',
    status: 'all' as StatusFilter,
    employee: 'all',
    employeeName: '',
  })
  const { preset, customFrom, customTo, search, status, employee } = chosen

  const { from, to } = periodOf(preset, customFrom, customTo)
  const { start, end } = momentsOf(from, to)

  const [page, turnTo] = usePageOf([branchId, start, end, status, employee, search].join())
  return {
    ...chosen,
    // Merges into the latest state, so two changes in a row both hold and a caller names what it
    // changes and nothing else.
    choose: (change: Partial<typeof chosen>) => setChosen((before) => ({ ...before, ...change })),
    start,
    end,
    /** from 0 */
    page: page - 1,
    // The page is counted from 1 inside and from 0 outside: setPage(0) turns to 1.
    setPage: (next: number) => turnTo(next + 1),
  }
}

export type Filters = ReturnType<typeof useFilters>
