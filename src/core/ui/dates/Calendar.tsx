import { lazy, Suspense } from 'react'
import type { CalendarProps } from './CalendarView'

const View = lazy(() => import('./CalendarView'))

/** A month to pick days from; its code comes when it is first shown. */
export const Calendar = (props: CalendarProps) => (
  <Suspense fallback={<div className="k-calendar__place" />}>
    <View {...props} />
  </Suspense>
)
