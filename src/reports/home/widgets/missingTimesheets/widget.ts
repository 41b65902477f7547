/*
 * Registers the widget for missing timesheets, which asks for at most ten unexplained entries and
 * counts as empty when none come back.
 */
import { ClockAlert } from 'lucide-react'
import { widget } from '../../widget'
import { loadMissingTimesheets } from './missing'
import { MissingTimesheetsWidget } from './MissingTimesheetsWidget'

export default widget({
  id: 'missingTimesheets',
  place: 13,
  Icon: ClockAlert,
  area: 'waits',
  isPermitted: ({ showMissingTimesheets }) => showMissingTimesheets,
  read: loadMissingTimesheets,
  isEmpty: (entries) => entries.length === 0,
  View: MissingTimesheetsWidget,
})
