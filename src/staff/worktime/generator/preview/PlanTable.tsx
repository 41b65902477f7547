/*
 * Draws the plan as a table with a row for each employee and a column for each day. The shifts are
 * first grouped by person and date, so that a cell finds its own with one lookup. Days with a gap
 * are marked in the head, and shifts that strain somebody are marked in their cells.
 */
import { groupBy } from '@/core/groupBy'
import { useLanguage } from '@/core/texts'
import { formatNumber, useKitTexts } from '@/core/ui'
import { shortTime } from '../../hoursOf'
import type { Preview } from '../buildGeneratorPreview'

/**
 * Its times are compared as text, which works because hours have two digits: "09:00:00" sorts
 * before "14". So 22:00 to 06:00 is a night, while 18:00 to 00:00 ends with the day and is late,
 * as is 16:00 to 01:00, which begins before 18.
 */
type Shift = Preview['shifts'][number]

/** A morning, an afternoon, or a night that goes on tomorrow. */
const partOfDay = ({ start_time, end_time }: Shift) =>
  end_time < start_time && start_time >= '18' && end_time > '00:00:00'
    ? 'night'
    : start_time >= '14'
      ? 'late'
      : undefined

/** "9", and "9³⁰" where the hour is not full; a day ends at 24. */
function Hour({ time, isEnd = false }: { time: string; isEnd?: boolean }) {
  // "08:30:00" becomes 8 with a raised 30. Midnight reads 24 as an end but 0 as a start.
  const [hour, minute] = time.split(':')
  return (
    <>
      {isEnd && time.startsWith('00:00') ? 24 : Number(hour)}
      {minute !== '00' && <sup>{minute}</sup>}
    </>
  )
}

/** Who works how much, and on which days from what hour to what. A phone shows the hours alone. */
export function PlanTable({ preview: { perEmployee, shifts, days, gaps, strains } }: { preview: Preview }) {
  const { t } = useLanguage()
  const weekdays = useKitTexts().weekdays.split(' ')
  // Counts from Monday as 0, where getUTCDay has Sunday as 0: Sunday gives (0 + 6) % 7 = 6. A bare
  // date is read as midnight in UTC, so the local weekday could be the day before.
  const weekdayOf = (date: string) => (new Date(date).getUTCDay() + 6) % 7
  const lacking = new Set(gaps.map(({ date }) => date))
  // Holds the shift objects themselves, so a cell is marked only if the strain points to the very
  // object that stands in shifts, not to a copy.
  const hard = new Set(strains.map(({ shift }) => shift))
  const byPlace = groupBy(shifts, ({ user_id, date }) => `${user_id} ${date}`)
  // Undefined rather than false, because React would write data-week="false" and a style that asks
  // for the bare attribute would match it.
  const isMonday = (date: string) => weekdayOf(date) === 0 || undefined
  return (
    <table className="k-rota">
      <thead>
        <tr>
          <th scope="col">{t('autoGenerator.preview.perEmployee')}</th>
          {days.map((date) => (
            <th key={date} scope="col" data-week={isMonday(date)} data-tone={lacking.has(date) ? 'wait' : undefined}>
              {weekdays[weekdayOf(date)]}
              <b>{Number(date.slice(8))}</b>
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {perEmployee.map(({ userId, name, hours, days: worked, desiredHours }) => (
          <tr key={userId}>
            <th scope="row">
              <b>{name}</b>
              <span>
                {formatNumber(hours)}h / {worked} {t('autoGenerator.preview.days')}
                {desiredHours && ` (${t('autoGenerator.preview.wanted')} ${formatNumber(desiredHours)}h)`}
              </span>
            </th>
            {days.map((date) => (
              <td key={date} data-week={isMonday(date)}>
                {byPlace.get(`${userId} ${date}`)?.map((shift) => (
                  <span
                    key={shift.start_time}
                    data-part={partOfDay(shift)}
                    data-tone={hard.has(shift) ? 'wait' : undefined}
                    title={`${shortTime(shift.start_time)}–${shortTime(shift.end_time)}`}
                  >
                    <b>
                      <Hour time={shift.start_time} />
                    </b>
                    <i>
                      <Hour time={shift.end_time} isEnd />
                    </i>
                  </span>
                ))}
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  )
}
