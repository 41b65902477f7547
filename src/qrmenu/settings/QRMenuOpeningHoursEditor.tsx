/*
 * Lists the week from Monday to Sunday with a switch and two times for each day. The week belongs
 * to the parent: every change builds a new array and hands it up. Opening or closing a day touches
 * only is_closed, which is why its times survive. An emptied time is ignored, so a day keeps its
 * last complete one.
 */
import { useLanguage } from '@/core/texts'
import { Switch, TimeInput } from '@/core/ui'
import type { OpeningDay } from './config'

/**
 * Placed by day number, with Sunday at 0 as in OpeningDay; another order would put wrong names
 * beside the times.
 */
const names = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const
/**
 * Turns the day number into a place in a week that starts on Monday: Monday 1 gives 7 % 7 = 0,
 * Saturday 6 gives 12 % 7 = 5 and Sunday 0 gives 6.
 */
const fromMonday = ({ day }: OpeningDay) => (day + 6) % 7

/** When guests can come; the times of a closed day stay for the day when it opens again. */
export function QRMenuOpeningHoursEditor({
  value,
  onValueChange,
}: {
  value: OpeningDay[]
  onValueChange: (value: OpeningDay[]) => void
}) {
  const { t } = useLanguage()
  // Finds the entry by its day and not by its place, because the rows on screen are a sorted copy.
  // The stored order stays as it was.
  const change = (day: number, changed: Partial<OpeningDay>) =>
    onValueChange(value.map((entry) => (entry.day === day ? { ...entry, ...changed } : entry)))
  return (
    <ul>
      {value
        .toSorted((one, other) => fromMonday(one) - fromMonday(other))
        .map(({ day, open, close, is_closed }) => {
          const name = t(`common.${names[day] ?? 'monday'}`)
          return (
            <li key={day} className="flex min-h-14 items-center gap-x-2 border-t border-line py-1">
              <Switch
                className="shrink-0"
                label={<span className="inline-block w-24">{name}</span>}
                value={!is_closed}
                onValueChange={(isOpen) => change(day, { is_closed: !isOpen })}
              />
              {is_closed ? (
                <span className="k-soft">{t('qrMenu.hours.closed')}</span>
              ) : (
                <span className="flex items-center gap-1.5">
                  <TimeInput
                    className="w-18"
                    aria-label={`${name}: ${t('qrMenu.hours.from')}`}
                    value={open}
                    onValueChange={(time) => time && change(day, { open: time })}
                  />
                  –
                  <TimeInput
                    className="w-18"
                    aria-label={`${name}: ${t('qrMenu.hours.to')}`}
                    value={close}
                    onValueChange={(time) => time && change(day, { close: time })}
                  />
                </span>
              )}
            </li>
          )
        })}
    </ul>
  )
}
