/*
 * Registers tomorrow's schedule, which shares its read function and its permission with today's
 * and differs by the offset of 1.
 */
import { CalendarClock } from 'lucide-react'
import { widget } from '../../widget'
import { readBranchesOnShift } from '../schedule/shifts'
import { TomorrowScheduleWidget } from './TomorrowScheduleWidget'

export default widget({
  id: 'tomorrowSchedule',
  place: 3,
  Icon: CalendarClock,
  area: 'now',
  isPermitted: ({ showSchedule }) => showSchedule,
  read: readBranchesOnShift(1),
  everyMs: 60_000,
  View: TomorrowScheduleWidget,
})
