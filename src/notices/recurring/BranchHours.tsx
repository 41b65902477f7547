/*
 * Draws one row for each chosen branch, with a time input for the start of its day and one for the
 * end. It keeps no state of its own: an edit builds a new record out of value and hands it to
 * onValueChange, so the form stays the owner of the hours. Rows follow the order of chosen, not
 * that of branches.
 */
import { useLanguage } from '@/core/texts'
import { TimeInput } from '@/core/ui'
import { type DayHours, USUAL_HOURS } from './notice'

/** When the day's duties end and the night's begin, in each branch. */
export function BranchHours({
  value,
  onValueChange,
  chosen,
  branches,
}: {
  value: Record<string, DayHours>
  onValueChange: (value: Record<string, DayHours>) => void
  chosen: string[]
  branches: { id: string; name: string }[]
}) {
  const { t } = useLanguage()
  return (
    <ul className="wa-spans">
      {chosen.map((id) => {
        // The list of branches may still be loading, or may lack a saved id; the row then shows
        // the first eight characters of the id.
        const name = branches.find((branch) => branch.id === id)?.name ?? id.slice(0, 8)
        // Spreading an undefined entry adds nothing, so a branch without saved hours shows 10:00
        // to 22:00.
        const hours = { ...USUAL_HOURS, ...value[id] }
        // Writes both ends even when one was edited, because hours is already merged with the
        // usual ones. An emptied input goes back to its usual time: clearing day_end stores 22:00.
        const field = (end: keyof DayHours, label: string) => (
          <TimeInput
            aria-label={`${name}, ${label}`}
            value={hours[end]}
            onValueChange={(time) => onValueChange({ ...value, [id]: { ...hours, [end]: time ?? USUAL_HOURS[end] } })}
          />
        )
        return (
          <li key={id}>
            <span>{name}</span>
            {field('day_start', t('notices.recurring.dayFrom'))}
            <span>{t('notices.recurring.until')}</span>
            {field('day_end', t('notices.recurring.dayTo'))}
          </li>
        )
      })}
    </ul>
  )
}
