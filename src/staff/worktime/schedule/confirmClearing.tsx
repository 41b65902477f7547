/*
 * Builds the question from the shifts about to be removed and passes on the answer of the confirm
 * dialog; it removes nothing itself. One person is called by name, several are only counted.
 */
import type { useLanguage } from '@/core/texts'
import { confirm } from '@/core/ui'
import type { ListedEntry } from './useScheduleEntries'
import type { Wording } from './useWording'

/** Asks before the shifts of a month are removed, and says whose they are. */
export function confirmClearing(
  shifts: readonly ListedEntry[],
  {
    t,
    count,
    name,
    month,
    branch,
  }: Pick<ReturnType<typeof useLanguage>, 't' | 'count'> & Pick<Wording, 'name'> & { month: string; branch: string },
): Promise<boolean> {
  // Keyed by person, so five shifts of two people give a size of 2, while the number of shifts is
  // still 5.
  const people = new Map(shifts.map((shift) => [shift.user_id, name(shift)]))
  // The first name in the map; it is shown only where the map holds a single person.
  const [only] = people.values()
  return confirm({
    title: t('schedules.clear.title'),
    text: (
      <>
        {t('schedules.clear.removes')}{' '}
        <b>
          {count(shifts.length, 'schedules.clear.shifts')}{' '}
          {people.size === 1 ? `(${only})` : count(people.size, 'schedules.clear.people')}
        </b>{' '}
        {t('schedules.clear.ofMonth')} <b>{month}</b> {t('schedules.clear.ofBranch')} <b>{branch}</b>.{' '}
        {t('schedules.clear.keepsAbsences')}
        <br />
        <br />
        {t('schedules.clear.forGood')}
      </>
    ),
    action: t('schedules.clear.action'),
    keep: t('addScheduleDialog.cancel'),
  })
}
