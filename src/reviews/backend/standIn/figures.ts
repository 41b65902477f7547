/*
 * Plays Google's figures for a place: daily metrics, monthly search phrases and whether the place
 * is verified. Nothing is stored or random: each number is computed from the date, the metric and
 * its place in the request, so the same question gets the same values. The routes first look the
 * location up in the world.
 */
import type { Hono } from 'hono'
import { locationFor, type Played, PlayedError, type World } from './world'

const day = 86_400_000
/** How many of each a day brings, roughly. */
const usual: Record<string, number> = {
  BUSINESS_IMPRESSIONS_DESKTOP_MAPS: 22,
  BUSINESS_IMPRESSIONS_MOBILE_MAPS: 190,
  BUSINESS_IMPRESSIONS_DESKTOP_SEARCH: 48,
  BUSINESS_IMPRESSIONS_MOBILE_SEARCH: 131,
  BUSINESS_DIRECTION_REQUESTS: 17,
  CALL_CLICKS: 9,
  WEBSITE_CLICKS: 12,
  BUSINESS_FOOD_MENU_CLICKS: 21,
  BUSINESS_BOOKINGS: 1,
}
/** Figures come some days late. */
const late = 3

const phrases =
  'pizza, pizzeria warszawa, pizza neapolitańska, pizza na lipowej, restauracja włoska, pizza powiśle, pizza z pieca, włoska knajpa, pizza dowóz, piec na lipowej, tiramisu warszawa, bezglutenowa pizza'.split(
    ', ',
  )
const shownFrom = 15

export function figureRoutes(routes: Hono<Played>, world: World): void {
  const verb = ':fetchMultiDailyMetricsTimeSeries'
  // The verb hangs on the id by a colon, so the parameter catches both and the id is cut out by
  // the verb's length.
  routes.get(`/v1/locations/:asked{.+${verb}}`, (context) => {
    locationFor(world, `locations/${context.req.param('asked').slice(0, -verb.length)}`)
    const bound = (name: string) => {
      const [year, month, date] = ['year', 'month', 'day'].map((part) =>
        Number(context.req.query(`dailyRange.${name}.${part}`)),
      ) as [number, number, number]
      if (!year || !month || !date) throw new PlayedError(400, `Request contains an invalid argument: ${name}`)
      return Date.UTC(year, month - 1, date)
    }
    const from = bound('startDate')
    // Whatever end is asked for, the last three days stay without figures.
    const to = Math.min(bound('endDate'), Date.now() - late * day)
    // Both ends count: 1 to 5 March gives 4 + 1 = 5 days. A start after the end gives an empty
    // list.
    const days = Array.from(
      { length: Math.max(0, Math.floor((to - from) / day) + 1) },
      (_, index) => from + index * day,
    )
    const dailyMetricTimeSeries = (context.req.queries('dailyMetrics') ?? []).map((dailyMetric, place) => ({
      dailyMetric,
      timeSeries: {
        datedValues: days.map((at) => {
          const date = new Date(at)
          const busy = [5, 6].includes(date.getUTCDay()) ? 1.5 : 1
          // Fridays and Saturdays bring half as much again, and a five-day wave moves between 0.8
          // and 1.2. CALL_CLICKS with 9 gives 7 to 11 on other days. An unknown metric counts as
          // zero.
          const value = Math.round((usual[dailyMetric] ?? 0) * busy * (0.8 + ((at / day + place * 3) % 5) / 10))
          return {
            date: { year: date.getUTCFullYear(), month: date.getUTCMonth() + 1, day: date.getUTCDate() },
            // a zero is left out
            ...(value > 0 && { value: String(value) }),
          }
        }),
      },
    }))
    return context.json({ multiDailyMetricTimeSeries: [{ dailyMetricTimeSeries }] })
  })

  routes.get('/v1/locations/:location/searchkeywords/impressions/monthly', (context) => {
    locationFor(world, `locations/${context.req.param('location')}`)
    return context.json({
      searchKeywordsCounts: phrases.map((searchKeyword, place) => {
        // Falls with the square of the rank: 2400, 600, 267 and so on down to 17 for the twelfth.
        // A value of 15 or less would be given only as a threshold.
        const value = Math.round(2400 / (place + 1) ** 2)
        return {
          searchKeyword,
          insightsValue: value > shownFrom ? { value: String(value) } : { threshold: String(shownFrom) },
        }
      }),
    })
  })

  routes.get('/v1/locations/:location/VoiceOfMerchantState', (context) => {
    const { isVerified } = locationFor(world, `locations/${context.req.param('location')}`)
    return context.json(isVerified ? { hasVoiceOfMerchant: true, hasBusinessAuthority: true } : { verify: {} })
  })
}
