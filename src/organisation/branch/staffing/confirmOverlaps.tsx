/*
 * Asks the user about rows that need one position at overlapping times, with one line for each
 * pair, and resolves to the answer. The check before saving calls it with the pairs from
 * findOverlaps and gives up the save on false.
 */
import { translate } from '@/core/texts'
import { confirm } from '@/core/ui'
import { WEEKDAYS } from '../weekdays'
import type { Requirement } from './requirements'

const writeWindow = ({ start_time, end_time }: Requirement) => `${start_time}–${end_time}`

/** "Poniedziałek: 10:00–14:00 i 12:00–18:00" */
function writeOverlap([one, other]: [Requirement, Requirement]): string {
  const dayOf = ({ day_of_week }: Requirement) => `${translate(WEEKDAYS[day_of_week]!.name)}: `
  // The second day is named only if it differs, as when Monday 22:00–06:00 runs into Tuesday
  // 05:00–10:00.
  const otherDay = other.day_of_week === one.day_of_week ? '' : dayOf(other)
  return `${dayOf(one)}${writeWindow(one)} ${translate('staffing.and')} ${otherDay}${writeWindow(other)}`
}

/** Whether the user means it so that the same position is needed twice at the same time. */
export const confirmOverlaps = (overlaps: [Requirement, Requirement][]): Promise<boolean> =>
  confirm({
    title: translate('staffing.overlaps'),
    text: (
      <>
        {overlaps.map(writeOverlap).map((line) => (
          <span key={line} className="block">
            {line}
          </span>
        ))}
        <span className="mt-3 block">{translate('staffing.overlapsMeant')}</span>
      </>
    ),
    action: translate('staffing.saveAnyway'),
    keep: translate('staffing.mend'),
    danger: false,
  })
