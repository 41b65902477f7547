/*
 * Draws the performance report of one branch: its views on Google's maps and in search, what
 * guests did next, and the phrases they searched for. The chosen number of days is state of the
 * report and sets the date range asked for. The series that come back are totalled by figuresOf,
 * and those totals feed the tiles, the optional orders section and the summary alike. Search
 * phrases come from a query of their own that does not follow the chosen period; the summary and
 * the list at the bottom both read it.
 */
import { BadgeCheck } from 'lucide-react'
import { useState } from 'react'
import { dayAfter, getPolishToday } from '@/core/dates'
import { inBold, useLanguage } from '@/core/texts'
import { Badge, Bars, EmptyState, Figures, Section, Select, Stat } from '@/core/ui'
import { FromGoogle } from '../profile/FromGoogle'
import { NotConnected } from '../profile/NotConnected'
import { byCount, countOf, figuresOf, formatMetricNumber } from './figures'
import { useProfileInsights, useProfileSearchKeywords, useProfileVerification } from './useProfileReport'

/**
 * Choices for the period, in days; a report opens with the first.
 */
export const REPORT_PERIODS = [30, 90, 180]
/**
 * The list of phrases is cut here: of 42 phrases 30 get a bar, and the line below them counts the
 * other 12.
 */
const mostPhrases = 30

/**
 * These tiles are drawn even at 0. The actions total in figuresOf leaves BUSINESS_FOOD_MENU_CLICKS
 * out, so the tiles can add up to more than that total.
 */
const guestActions = [
  'BUSINESS_DIRECTION_REQUESTS',
  'CALL_CLICKS',
  'WEBSITE_CLICKS',
  'BUSINESS_FOOD_MENU_CLICKS',
] as const
/**
 * Metrics that get a tile only when above 0.
 */
const orders = ['BUSINESS_FOOD_ORDERS', 'BUSINESS_BOOKINGS', 'BUSINESS_CONVERSATIONS'] as const
/**
 * `as const` above keeps the literal names, so a misspelt metric does not compile and each one can
 * be part of a text key.
 */
type Counted = (typeof guestActions | typeof orders)[number]

/** How often a branch was found at Google, and what guests did then. */
export function ProfilePerformanceReport({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  // An empty id mounts no report, so nothing is asked for. The key remounts Report for another
  // branch: the period goes back to 30, and keepPreviousData has no figures of the former branch
  // to show.
  return credentialsId ? (
    <Report key={credentialsId} credentialsId={credentialsId} />
  ) : (
    <NotConnected>
      <p>{t('googlePerformance.connect')}</p>
    </NotConnected>
  )
}

function Report({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  const [days, setDays] = useState(REPORT_PERIODS[0]!)
  const today = getPolishToday()
  // The range ends today by the Polish calendar; with 90 chosen it starts 90 days earlier. Both
  // dates are in the query key, so another period is another read.
  const found = useProfileInsights(credentialsId, dayAfter(today, -days), today)
  const { data: verification } = useProfileVerification(credentialsId)
  // Either sign is enough. Before the answer arrives this is false as well, so the badge waits for
  // the data instead of saying "not verified" too early.
  const isVerified = verification?.verify === 'VERIFIED' || verification?.hasVoiceOfMerchant === true
  return (
    <div className="max-w-5xl">
      <header className="flex flex-wrap items-center gap-x-3 gap-y-2 pb-5">
        <h2>{t('googlePerformance.title')}</h2>
        {verification && (
          <Badge icon={isVerified ? BadgeCheck : null}>
            {t(`googlePerformance.${isVerified ? 'verified' : 'notVerified'}`)}
          </Badge>
        )}
        <Select
          className="ml-auto w-32"
          aria-label={t('googlePerformance.period')}
          options={REPORT_PERIODS.map((value) => ({ value, label: t('googlePerformance.days', { days: value }) }))}
          value={days}
          onValueChange={setDays}
        />
      </header>
      <FromGoogle from={found}>{(given) => <Views {...{ credentialsId, given, days }} />}</FromGoogle>
      <SearchPhrases credentialsId={credentialsId} />
    </div>
  )
}

function Views({
  credentialsId,
  given,
  days,
}: {
  credentialsId: string
  given: Parameters<typeof figuresOf>[0]
  days: number
}) {
  const { t } = useLanguage()
  // No series at all is told apart from series that add up to 0, which still get their tiles.
  if (given.length === 0)
    return <EmptyState title={t('googlePerformance.none')}>{t('googlePerformance.noneHint')}</EmptyState>
  const { of, maps, search, inMaps, inSearch, views, actions } = figuresOf(given)
  const devices = ({ desktop, mobile }: typeof maps) =>
    t('googlePerformance.devices', { desktop: formatMetricNumber(desktop), mobile: formatMetricNumber(mobile) })
  // With 4 bookings and neither food orders nor conversations, only the bookings tile is left;
  // with none of the three the whole section goes.
  const ordered = orders.filter((metric) => of(metric) > 0)
  const stats = (metrics: readonly Counted[]) => (
    <Figures className="max-w-2xl">
      {metrics.map((metric) => (
        <Stat key={metric} label={t(`googlePerformance.${metric}`)} value={formatMetricNumber(of(metric))} />
      ))}
    </Figures>
  )
  return (
    <>
      <Section title={t('googlePerformance.visibility')}>
        <Figures lead>
          <Stat hero label={t('googlePerformance.views')} value={formatMetricNumber(views)} />
          <Stat label={t('googlePerformance.maps')} value={formatMetricNumber(inMaps)} note={devices(maps)} />
          <Stat label={t('googlePerformance.search')} value={formatMetricNumber(inSearch)} note={devices(search)} />
          <Stat label={t('googlePerformance.actions')} value={formatMetricNumber(actions)} />
        </Figures>
      </Section>
      <Section title={t('googlePerformance.guestActions')}>{stats(guestActions)}</Section>
      {ordered.length > 0 && <Section title={t('googlePerformance.orders')}>{stats(ordered)}</Section>}
      <Section title={t('googlePerformance.summary')}>
        <p>
          {inBold(t('googlePerformance.shown', { views: formatMetricNumber(views), days }))}{' '}
          {t(`googlePerformance.${inMaps > inSearch ? 'byMaps' : 'bySearch'}`)}
        </p>
        <p>
          {inBold(
            t('googlePerformance.acted', {
              actions: formatMetricNumber(actions),
              directions: formatMetricNumber(of('BUSINESS_DIRECTION_REQUESTS')),
              calls: formatMetricNumber(of('CALL_CLICKS')),
              clicks: formatMetricNumber(of('WEBSITE_CLICKS')),
            }),
          )}
        </p>
        <TopPhrase credentialsId={credentialsId} />
      </Section>
    </>
  )
}

function TopPhrase({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  const { data = [] } = useProfileSearchKeywords(credentialsId)
  // Largest count first. While the phrases load, after a failure or with an empty list there is no
  // first one, and the sentence is left out; SearchPhrases shows the state of the same query.
  const [top] = byCount(data)
  if (!top) return null
  // Only an exact value is written as views. A phrase known just by its threshold is named with an
  // empty text in that place.
  const { value } = top.insightsValue ?? {}
  const views = value ? t('googlePerformance.phraseViews', { views: formatMetricNumber(Number(value)) }) : ''
  return <p>{inBold(t('googlePerformance.topPhrase', { phrase: top.searchKeyword, views }))}</p>
}

function SearchPhrases({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  // The same arguments as in TopPhrase give the same query key, so both read one cache entry.
  const found = useProfileSearchKeywords(credentialsId)
  return (
    <Section title={t('googlePerformance.phrases')}>
      <FromGoogle from={found}>
        {(given) => {
          const phrases = byCount(given)
          if (phrases.length === 0) return <p className="k-soft">{t('googlePerformance.noPhrases')}</p>
          // A value of "120" is written as 120; with no value and a threshold of "15" the text is
          // "< 15", and the bar takes 15 as its length.
          const textOf = (phrase: (typeof phrases)[number]) =>
            `${phrase.insightsValue?.value ? '' : '< '}${formatMetricNumber(countOf(phrase))}`
          return (
            <>
              <Bars
                aria-label={t('googlePerformance.phrases')}
                rows={phrases.slice(0, mostPhrases).map((phrase, place) => ({
                  label: `${place + 1}. ${phrase.searchKeyword}`,
                  value: countOf(phrase),
                  text: textOf(phrase),
                  now: place === 0,
                }))}
              />
              {phrases.length > mostPhrases && (
                <p className="k-soft">{t('googlePerformance.more', { count: phrases.length - mostPhrases })}</p>
              )}
            </>
          )
        }}
      </FromGoogle>
    </Section>
  )
}
