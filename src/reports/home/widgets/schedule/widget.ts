/*
 * Registers today's schedule, which is day offset 0, for those with showSchedule. The view itself
 * has a text for no branches.
 */
import { CalendarDays } from 'lucide-react'
import { widget } from '../../widget'
import { readBranchesOnShift } from './shifts'
import { TodayScheduleWidget } from './TodayScheduleWidget'

export default widget({
  id: 'schedule',
  place: 2,
  Icon: CalendarDays,
  area: 'now',
  isPermitted: ({ showSchedule }) => showSchedule,
  read: readBranchesOnShift(0),
  everyMs: 60_000,
  View: TodayScheduleWidget,
})
