/*
 * Registers the widget of today's Google reviews, with an interval of five minutes.
 */
import { Star } from 'lucide-react'
import { widget } from '../../widget'
import { GoogleReviewsTodayWidget } from './GoogleReviewsTodayWidget'
import { readReviewsToday } from './reviews'

export default widget({
  id: 'googleReviewsToday',
  place: 0,
  Icon: Star,
  area: 'now',
  read: readReviewsToday,
  everyMs: 5 * 60_000,
  // Only null is empty; for a day without reviews the view has words of its own.
  isEmpty: (reviews) => reviews === null,
  View: GoogleReviewsTodayWidget,
})
