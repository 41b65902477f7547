import { Suspense } from 'react'
import { partOfScreen } from '../messages/part'
import type { CalendarProps } from './CalendarView'

const View = partOfScreen(() => import('./CalendarView'))

/** A month to pick days from; its code comes when it is first shown. */
export const Calendar = (props: CalendarProps) => (
  <Suspense fallback={<div className="k-calendar__place" />}>
    <View {...props} />
  </Suspense>
)
