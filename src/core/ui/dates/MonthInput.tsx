/*
 * Shows a month on a button and opens a popover with the twelve months of one year. Each opening
 * starts at the year of the value, or at the current year without one; the arrows then change only
 * the year on show, and the caller hears nothing until a month is picked. Months stay "YYYY-MM"
 * strings throughout, so limits are checked by comparing text.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { useRef, useState, type Ref } from 'react'
import { writeMonth } from '@/core/dates'
import { Button, IconButton } from '../buttons/Button'
import { useKitTexts } from '../texts/KitTexts'
import { PickerButton } from './PickerButton'
import { Popover, PopoverContent } from '../floating/Popover'
import { polishToday, toDay, type Month } from './days'

export type MonthInputProps = {
  value: Month | null
  onValueChange: (value: Month | null) => void
  min?: Month
  /**
   * The limits belong to the range themselves. Text order equals time order only while the year
   * has four digits and the month two: "2026-02" comes before "2026-11", but "2026-2" would come
   * after it. The default "9999" sorts after the months of any earlier year.
   */
  max?: Month
  /** Offers "any month", which is null. */
  clearable?: boolean
  /** Writes "Cze 2026", where a whole name would crowd out its neighbours. */
  brief?: boolean
  disabled?: boolean
  className?: string
  'aria-label'?: string
  ref?: Ref<HTMLButtonElement>
}

/** A month as "2026-06" or null, picked from those of a year. */
export function MonthInput({
  value,
  onValueChange,
  min = '',
  max = '9999',
  clearable = false,
  brief = false,
  ...rest
}: MonthInputProps) {
  const texts = useKitTexts()
  const now = toDay(polishToday()).slice(0, 7)
  const [open, setOpen] = useState(false)
  // The 0 is only a placeholder: the handler that opens the popover sets the real year together
  // with the open state, so both arrive in one render.
  const [year, setYear] = useState(0)
  // Refers to the button of the chosen month, or of the current one without a value, so that the
  // focus starts there. It stays empty while another year is on show.
  const chosen = useRef<HTMLButtonElement>(null)
  const choose = (month: Month | null) => {
    setOpen(false)
    onValueChange(month)
  }
  return (
    <Popover
      open={open}
      onOpenChange={(next) => {
        // Set anew at each opening, so a year that was only leafed to is forgotten: with
        // "2026-02", leafing to 2024 and leaving opens at 2026 again.
        setYear(Number((value ?? now).slice(0, 4)))
        setOpen(next)
      }}
    >
      <PickerButton {...rest}>{value ? writeMonth(value, texts.locale, { brief }) : texts.anyMonth}</PickerButton>
      <PopoverContent aria-label={texts.calendar} className="k-months" initialFocus={chosen}>
        <IconButton
          icon={ChevronLeft}
          label={texts.previousYear}
          disabled={`${year - 1}-12` < min}
          onClick={() => setYear(year - 1)}
        />
        <b aria-live="polite">{year}</b>
        <IconButton
          icon={ChevronRight}
          label={texts.nextYear}
          disabled={`${year + 1}-01` > max}
          onClick={() => setYear(year + 1)}
        />
        {Array.from({ length: 12 }, (_, index) => `${year}-${String(index + 1).padStart(2, '0')}`).map((month) => (
          <Button
            key={month}
            ref={month === (value ?? now) ? chosen : undefined}
            variant="plain"
            aria-pressed={month === value}
            aria-current={month === now ? 'date' : undefined}
            disabled={month < min || month > max}
            onClick={() => choose(month)}
          >
            {writeMonth(month, texts.locale).split(' ')[0]}
          </Button>
        ))}
        {clearable && (
          <Button variant="plain" onClick={() => choose(null)}>
            {texts.anyMonth}
          </Button>
        )}
      </PopoverContent>
    </Popover>
  )
}
