/*
 * Registers the widget for replacement requests, with an interval of one minute, and treats a list
 * without requests as empty.
 */
import { UserRoundSearch } from 'lucide-react'
import { widget } from '../../widget'
import { ReplacementRequestsWidget } from './ReplacementRequestsWidget'
import { loadReplacementRequests } from './requests'

export default widget({
  id: 'replacementRequests',
  place: 12,
  Icon: UserRoundSearch,
  area: 'asks',
  read: loadReplacementRequests,
  everyMs: 60_000,
  isEmpty: (requests) => requests.length === 0,
  View: ReplacementRequestsWidget,
})
