import { getPolishToday } from '@/core/dates'

/** What the work hours page shows. It travels to the forms and back in their addresses. */
export type WorkHoursFilters = {
  /** Null while there is none. */
  branch: string | null
  /** "all" or somebody's id. */
  employee: string
  /** Months as "2026-06", both included. */
  monthFrom: string
  monthTo: string
}

const names = ['branch', 'employee', 'monthFrom', 'monthTo', 'tab'] as const
const isMonth = (text: string | null): text is string => /^\d{4}-(0[1-9]|1[0-2])$/.test(text ?? '')

export const filterParameters = ({ branch, employee, monthFrom, monthTo }: WorkHoursFilters): string =>
  new URLSearchParams({
    ...(branch && { branch }),
    ...(employee !== 'all' && { employee }),
    monthFrom,
    monthTo,
  }).toString()

/** Whether a form was opened from the home page, which then is its way back. */
export const isFromHome = (address: URLSearchParams) => address.get('from') === 'home'

/** The page that a form leads back to, as it was left. */
export function pathBack(address: URLSearchParams, tab?: 'leave'): string {
  if (isFromHome(address)) return '/dashboard'
  const kept = new URLSearchParams(names.flatMap((name) => (address.has(name) ? [[name, address.get(name)!]] : [])))
  if (tab) kept.set('tab', tab)
  return `/dashboard/work-hours${kept.size ? `?${kept}` : ''}`
}

/** The months that an address names, in their order; the present one where it names none. */
export function monthsOf(address: URLSearchParams): Pick<WorkHoursFilters, 'monthFrom' | 'monthTo'> {
  const now = getPolishToday().slice(0, 7)
  const [from, to] = [address.get('monthFrom'), address.get('monthTo')]
  const monthFrom = isMonth(from) ? from : isMonth(to) && to < now ? to : now
  return { monthFrom, monthTo: isMonth(to) && to >= monthFrom ? to : monthFrom > now ? monthFrom : now }
}
