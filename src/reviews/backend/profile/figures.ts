/*
 * Reads how a listing performs and whether it is verified. Daily figures and monthly search
 * phrases both turn plain date strings into the separate year, month and day parameters of the
 * `performance` interface, the first for a period the caller picks, the second for months counted
 * back from today in Poland.
 */
import type { Backend } from '#backend/backend'
import { refuse } from '#backend/functions/serverFunction'
import { getPolishToday } from '@/core/dates'
import { METRICS } from '../../performance/metrics'
import type { MetricSeries, SearchKeyword } from '../../profile/listing'
import { askGoogle } from '../google/google'
import { allPages, type Page } from '../google/pages'
import type { Listing } from '../google/reviews'

/** A day or a month as these interfaces take it: each part by itself. */
const parts = (name: string, day: string, kinds = ['year', 'month', 'day']) =>
  Object.fromEntries(day.split('-').map((part, place) => [`${name}.${kinds[place]}`, String(Number(part))]))

/**
 * The full form with two-digit month and day is needed because `parts` splits at the hyphens and
 * goes by position.
 */
const isDay = (text: unknown) => /^\d{4}-\d\d-\d\d$/.test(String(text))

/**
 * Both ends are checked before anything is asked. A `from` of '2026-01-02' is sent as
 * dailyRange.startDate.year=2026, .month=1 and .day=2, without leading zeros.
 */
export async function dailyFigures(backend: Backend, listing: Listing, from: string, to: string) {
  if (!isDay(from) || !isDay(to)) refuse('Wybierz okres')
  const { multiDailyMetricTimeSeries = [] } = await askGoogle<{
    multiDailyMetricTimeSeries?: ({ dailyMetricTimeSeries?: MetricSeries[] } & MetricSeries)[]
  }>(backend, listing, {
    at: 'performance',
    path: `/${listing.google_location_id}:fetchMultiDailyMetricsTimeSeries`,
    query: {
      dailyMetrics: METRICS,
      ...parts('dailyRange.startDate', from),
      ...parts('dailyRange.endDate', to),
    },
  })
  return multiDailyMetricTimeSeries
}

/** What people had searched for in the last whole months. */
export function searchPhrases(backend: Backend, listing: Listing, months: number): Promise<SearchKeyword[]> {
  const [year, month] = getPolishToday().split('-').map(Number) as [number, number]
  // Months count from zero in Date.UTC, so `month - 1` is the current one, and a negative result
  // runs into the year before: in January 2026, ago(1) gives '2025-12'.
  const ago = (count: number) => new Date(Date.UTC(year, month - 1 - count)).toISOString().slice(0, 7)
  // The range ends with last month, as the current one is not whole yet. In May 2026, 3 months run
  // from 2026-02 to 2026-04. Zero, a negative number or no number at all becomes 1, and anything
  // above 18 becomes 18.
  const range = {
    ...parts('monthlyRange.startMonth', ago(Math.min(18, Math.max(1, Number(months) || 1)))),
    ...parts('monthlyRange.endMonth', ago(1)),
  }
  // The range is worked out once, outside the callback, so all pages ask about the same months.
  return allPages(
    (pageToken) =>
      askGoogle<Page & { searchKeywordsCounts?: SearchKeyword[] }>(backend, listing, {
        at: 'performance',
        path: `/${listing.google_location_id}/searchkeywords/impressions/monthly`,
        query: { ...range, pageSize: '100', pageToken },
      }),
    ({ searchKeywordsCounts }) => searchKeywordsCounts,
  )
}

/** Whether Google takes the house for the owner of the listing. */
export const verificationOf = (backend: Backend, listing: Listing) =>
  askGoogle<{ hasVoiceOfMerchant?: boolean }>(backend, listing, {
    at: 'verifications',
    path: `/${listing.google_location_id}/VoiceOfMerchantState`,
  })
