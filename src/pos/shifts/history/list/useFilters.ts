import { useState } from 'react'
import { momentsOf, periodOf, type PeriodPreset } from '@/core/dates'
import type { Day } from '@/core/ui'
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

  // a page belongs to the list that it was turned in
  const list = [branchId, start, end, status, employee, search].join()
  const [turned, setTurned] = useState({ list, page: 0 })
  return {
    ...chosen,
    choose: (change: Partial<typeof chosen>) => setChosen((before) => ({ ...before, ...change })),
    start,
    end,
    page: turned.list === list ? turned.page : 0,
    setPage: (page: number) => setTurned({ list, page }),
  }
}

export type Filters = ReturnType<typeof useFilters>
