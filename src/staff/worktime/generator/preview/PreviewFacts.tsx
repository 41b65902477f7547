/*
 * Sums up a preview in words, from the totals down to single people and days. The first section
 * always stands; the others appear only when they have something to tell. Gaps are grouped by day,
 * so that a day takes one line however many gaps it has, and long lists of days are cut short.
 */
import { groupBy } from '@/core/groupBy'
import { useLanguage } from '@/core/texts'
import { Alert, formatNumber } from '@/core/ui'
import { Strains } from './Strains'
import { formatGapRange } from '../../hoursOf'
import type { Preview } from '../buildGeneratorPreview'

/**
 * How many days with gaps are written out. With 11 such days, 8 are listed and a last line tells
 * of 3 more.
 */
const MOST_DAYS = 8

/**
 * "2026-06-09" becomes "09.06". The text is cut, not parsed, so no time zone can move the day.
 */
const shortDate = (date: string) => `${date.slice(8)}.${date.slice(5, 7)}`

/** What came out: how much, whose shifts are hard, who gets none, who is missing when, and who gets fewer hours than he wants. */
export function PreviewFacts({ preview }: { preview: Preview }) {
  const { t } = useLanguage()
  // Two lists of people who fall short are kept apart: idle ones are named, with a note if they
  // have no preferences, while underfilled ones are shown with the hours they got out of those
  // they want.
  const { shifts, totalHours, stats, skippedPastDays, underfilled, idle } = preview
  // Pairs of a date and its gaps, spread into an array so that they can be counted and sliced. The
  // count in the heading is therefore of days: three gaps on two days give 2.
  const days = [...groupBy(preview.gaps, ({ date }) => date)]
  // A gap has no id, so its place within the day serves as its key; that holds as long as the list
  // is only shown and never reordered in place.
  return (
    <>
      <section>
        <p className="k-draft__facts">
          <span>
            {t('autoGenerator.preview.shifts')} <b>{shifts.length}</b>
          </span>
          <span>
            {t('autoGenerator.preview.inAll')} <b>{formatNumber(totalHours)}h</b>
          </span>
          <span>
            {t('autoGenerator.preview.positions')}{' '}
            <b>{t(stats.usePositions ? 'autoGenerator.preview.on' : 'autoGenerator.preview.off')}</b>
          </span>
        </p>
        <p className="k-draft__people">
          {t('autoGenerator.preview.employees')} {stats.total} · {t('autoGenerator.preview.withPrefs')}{' '}
          {stats.withPrefs} · {t('autoGenerator.preview.withPositions')} {stats.withPositions}
        </p>
        {skippedPastDays > 0 && (
          <p>
            {t('autoGenerator.preview.skipped')} {skippedPastDays}
          </p>
        )}
      </section>
      {stats.lacksPositions && <Alert variant="wait">{t('autoGenerator.preview.lacksPositions')}</Alert>}
      <Strains preview={preview} />
      {idle.length > 0 && (
        <section>
          <h3>{t('autoGenerator.preview.idle')}</h3>
          <p>
            {idle
              .map(
                ({ full_name, preferences }) =>
                  `${full_name || '?'}${preferences ? '' : ` (${t('autoGenerator.preview.noPreferences')})`}`,
              )
              .join(', ')}
          </p>
        </section>
      )}
      {days.length > 0 && (
        <section data-tone="wait">
          <h3>
            {t('autoGenerator.preview.gaps')} ({days.length} {t('autoGenerator.preview.days')})
          </h3>
          <ul>
            {days.slice(0, MOST_DAYS).map(([date, gaps]) => (
              <li key={date}>
                <b>{shortDate(date)}:</b>{' '}
                {gaps.map(({ position_label: label, startMin, endMin, missing }, place) => (
                  <span key={place}>
                    {label && `${label} `}
                    {formatGapRange(startMin, endMin)} ({t('autoGenerator.preview.missing')} {missing})
                    {place < gaps.length - 1 && ', '}
                  </span>
                ))}
              </li>
            ))}
            {days.length > MOST_DAYS && (
              <li>
                …{t('autoGenerator.preview.and')} {days.length - MOST_DAYS} {t('autoGenerator.preview.moreDays')}
              </li>
            )}
          </ul>
        </section>
      )}
      {underfilled.length > 0 && (
        <section>
          <h3>{t('autoGenerator.preview.underfilled')}</h3>
          <p>
            {underfilled
              .map(
                ({ full_name, assignedHours, desiredHours }) =>
                  `${full_name || '?'} (${formatNumber(assignedHours)}h ${t('autoGenerator.preview.of')} ${formatNumber(desiredHours)}h)`,
              )
              .join(', ')}
          </p>
        </section>
      )}
    </>
  )
}
