/*
 * Draws the history of one piece as rows on a shared time axis. Assignments and repairs are both
 * turned into spans, lifeOf sets the axis from their days together with purchase, warranty and
 * today, and `place` turns each span into percentages for the stylesheet. A row without content is
 * left out, and nothing is drawn if there is neither an assignment nor a repair or if the axis
 * would be too short.
 */
import type { CSSProperties } from 'react'
import { getPolishToday, shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { useAssignments } from '../assignments/useAssignments'
import { isOpen } from '../repairs/repair'
import { useRepairs } from '../repairs/useRepairs'
import { lifeOf, type Span } from './life'
import './life.css'

/** One piece from the day it was bought: who had it, when it was broken and how long it is covered stand under the same months. */
export function Life({ thing }: { thing: { id: string; purchase_date: string | null; warranty_date: string | null } }) {
  const { t } = useLanguage()
  const { data: repairs } = useRepairs(thing.id)
  const { data: assignments } = useAssignments(thing.id)
  // Both lists are needed before the axis can be set; drawing with one of them would move
  // everything once the other arrives.
  if (!repairs || !assignments) return null
  const today = getPolishToday()
  const { purchase_date: bought, warranty_date: covered } = thing
  const held: Span[] = assignments.map(({ id, assigned_date, return_date, profiles }) => ({
    id,
    from: assigned_date,
    to: return_date,
    name: profiles?.full_name || t('equipmentProfile.noName'),
  }))
  // A null end means still broken. A repair that is no longer open but has no return date ends on
  // the day it began, so it isn't drawn as running until today.
  const broken: Span[] = repairs.map((repair) => ({
    id: repair.id,
    from: repair.repair_date,
    to: repair.return_date ?? (isOpen(repair) ? null : repair.repair_date),
    name: repair.description ?? '',
  }))
  // Open ends go in as null and are dropped there. lifeOf gives null if the days span fewer than
  // 60.
  const life = lifeOf([bought, covered, ...[...held, ...broken].flatMap(({ from, to }) => [from, to])], today)
  if (!life || (held.length === 0 && broken.length === 0)) return null

  // An open span ends today. One that starts after today runs to the end of the axis instead, as
  // its end would otherwise lie before its start. Comparing the days as text works because they
  // are written year first.
  const place = (from: string, to: string | null) =>
    ({ '--at': `${life.at(from)}%`, '--to': `${life.at(to ?? (from > today ? life.to : today))}%` }) as CSSProperties
  const spanOf = ({ from, to, name }: Span) =>
    `${name} ${to ? `${shortDay(from)} – ${shortDay(to)}` : `${t('equipmentProfile.from')} ${shortDay(from)}`}`.trim()
  // Year labels too near to today or to the right edge are left out. On an axis from 2022-01-01 to
  // 2026-01-01 with today at 2024-01-01, the years 2023 to 2026 stand at about 25, 50, 75 and 100
  // per cent: 2024 falls on today and 2026 is past 94, so 2023 and 2025 remain.
  return (
    <ul className="k-life" aria-label={t('equipmentLife.title')}>
      {held.length > 0 && (
        <li>
          <b>{t('equipmentLife.held')}</b>
          <div>
            {held.map((span) => (
              <span key={span.id} style={place(span.from, span.to)} title={spanOf(span)}>
                {span.name}
              </span>
            ))}
          </div>
        </li>
      )}
      {broken.length > 0 && (
        <li>
          <b>{t('equipmentLife.broken')}</b>
          <div>
            {broken.map((span) => (
              <span
                key={span.id}
                data-mark={span.to ? 'over' : 'now'}
                style={place(span.from, span.to)}
                title={spanOf(span)}
              >
                <span className="k-sr">{spanOf(span)}</span>
              </span>
            ))}
          </div>
        </li>
      )}
      {covered && (
        <li>
          <b>{t('equipmentLife.covered')}</b>
          <div>
            <span data-cover style={place(bought ?? life.from, covered)}>
              {t('equipmentProfile.until')} {shortDay(covered)}
            </span>
          </div>
        </li>
      )}
      <li className="k-life__axis" aria-hidden>
        {life.years
          .filter((year) => Math.abs(life.at(`${year}-01-01`) - life.at(today)) > 8 && life.at(`${year}-01-01`) < 94)
          .map((year) => (
            <i key={year} style={place(`${year}-01-01`, null)}>
              {year}
            </i>
          ))}
        <i className="k-life__now" data-late={life.at(today) > 90 || undefined} style={place(today, null)}>
          {t('equipmentLife.today')}
        </i>
      </li>
    </ul>
  )
}
