/*
 * Checks that figuresOf accepts wrapped and bare series together, and that large totals are
 * shortened.
 */
import { expect, it } from 'vitest'
import { figuresOf, formatMetricNumber } from './figures'

const series = (dailyMetric: string, ...values: (string | undefined)[]) => ({
  dailyMetric,
  timeSeries: { datedValues: values.map((value) => ({ value })) },
})

it('adds up days and series, whichever way they come', () => {
  const { maps, inMaps, views, actions } = figuresOf([
    { dailyMetricTimeSeries: [series('BUSINESS_IMPRESSIONS_DESKTOP_MAPS', '1000', undefined, '200')] },
    series('BUSINESS_IMPRESSIONS_MOBILE_MAPS', '8800'),
    series('CALL_CLICKS', '3'),
    series('CALL_CLICKS', '4'),
    series('BUSINESS_FOOD_MENU_CLICKS', '9'),
  ])
  // 1000, a day without a value and 200 make 1200; 3 and 4 calls make 7, and the 9 menu clicks
  // stay out of the actions.
  expect({ maps, views, actions }).toEqual({ maps: { desktop: 1200, mobile: 8800 }, views: 10_000, actions: 7 })
  expect([formatMetricNumber(inMaps), formatMetricNumber(12_345)]).toEqual(['10.0k', '12.3k'])
})
