/*
 * Turns Google's daily series into totals per metric, and those into the sums of the report; it
 * also ranks search phrases. figuresOf builds on aggregateDailyMetrics and hands out `of`, so that
 * a caller can read further metrics from the same totals.
 */
import { formatWhole } from '@/core/ui'
import type { MetricSeries, SearchKeyword } from '../profile/listing'
import type { Metric } from './metrics'

type Given = { dailyMetricTimeSeries?: MetricSeries[] } & MetricSeries

/** What the days of each metric come to. */
export function aggregateDailyMetrics(given: readonly Given[]): Map<string, number> {
  const totals = new Map<string, number>()
  // An item either wraps a list of series or is one itself; the bare one is put in a list so that
  // both flatten alike.
  for (const { dailyMetric, timeSeries } of given.flatMap((one) => one.dailyMetricTimeSeries ?? [one])) {
    if (!dailyMetric) continue
    // Values are converted before adding, since strings would be joined; a missing one adds 0.
    const sum = (timeSeries?.datedValues ?? []).reduce((all, { value }) => all + Number(value ?? 0), 0)
    // One metric may come in several series, so the sum is added to what is there.
    totals.set(dailyMetric, (totals.get(dailyMetric) ?? 0) + sum)
  }
  return totals
}

const shortened = 10_000

/** "9999", "12.3k" */
export const formatMetricNumber = (value: number): string =>
  value >= shortened ? `${(value / 1000).toFixed(1)}k` : formatWhole(value)

export function figuresOf(given: readonly Given[]) {
  const totals = aggregateDailyMetrics(given)
  // A metric that never came reads as 0.
  const of = (metric: Metric) => totals.get(metric) ?? 0
  const maps = { desktop: of('BUSINESS_IMPRESSIONS_DESKTOP_MAPS'), mobile: of('BUSINESS_IMPRESSIONS_MOBILE_MAPS') }
  const search = {
    desktop: of('BUSINESS_IMPRESSIONS_DESKTOP_SEARCH'),
    mobile: of('BUSINESS_IMPRESSIONS_MOBILE_SEARCH'),
  }
  const [inMaps, inSearch] = [maps.desktop + maps.mobile, search.desktop + search.mobile]
  return {
    of,
    maps,
    search,
    inMaps,
    inSearch,
    views: inMaps + inSearch,
    actions: of('BUSINESS_DIRECTION_REQUESTS') + of('CALL_CLICKS') + of('WEBSITE_CLICKS'),
  }
}

/** How often it was searched, or what that stays below. */
export const countOf = ({ insightsValue: { value, threshold } = {} }: SearchKeyword): number =>
  Number(value ?? threshold ?? 0)

/**
 * toSorted returns a copy, so the array in the query cache keeps its order.
 */
export const byCount = (phrases: readonly SearchKeyword[]): SearchKeyword[] =>
  phrases.toSorted((one, other) => countOf(other) - countOf(one))
