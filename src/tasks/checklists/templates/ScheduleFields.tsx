/*
 * Shows the choice of how often a checklist comes round, and below it the fields that this choice
 * needs. The form holds the values; the component watches three of them, so the help texts and the
 * visible fields follow each change at once. Weekly schedules get a strip of days with shortcuts,
 * monthly ones a day of the month, and the others nothing more.
 */
import { useWatch, type UseFormReturn } from 'react-hook-form'
import type { z } from 'zod'
import { useLanguage } from '@/core/texts'
import { Button, FormField, MultiStrip, Select } from '@/core/ui'
import { scheduleTypes, weekdayNames, weekdays, workdays } from '../records/schedule'
import type { templateSchema } from './templateForm'

/**
 * Ends at 28, the last day that every month has, so a monthly list finds its day in February as
 * well.
 */
const DAYS = Array.from({ length: 28 }, (_, index) => index + 1)
/**
 * In order of number, as the strip below also stores its days. Picking all seven by hand and
 * pressing the button therefore give the same array, which weekdays with its 0 at the end would
 * not.
 */
const everyDay = [0, ...workdays, 6]

/** On which days there is a list. */
export function ScheduleFields({
  form,
  onceOn,
}: {
  form: UseFormReturn<z.input<typeof templateSchema>, unknown, z.output<typeof templateSchema>>
  /** the day of a list that was made for once */
  onceOn?: string
}) {
  // The days are numbers in the form but texts in the strip, so they are turned into text on the
  // way in and back into sorted numbers on the way out.
  const { t } = useLanguage()
  // The names and the variables on the left go by position, so their order has to stay the same.
  const [type, dayOfMonth, daysOfWeek] = useWatch({
    control: form.control,
    name: ['scheduleType', 'dayOfMonth', 'daysOfWeek'],
  })
  // Returns the click handler for a set of days, which replaces the chosen days rather than adding
  // to them. Without shouldDirty, setValue would not mark the form as changed.
  const choose = (days: number[]) => () => form.setValue('daysOfWeek', days, { shouldDirty: true })
  const whatFollows = () => {
    // The weekday field has a help text of its own that names the chosen days, so nothing is said
    // here.
    if (type === 'weekly') return undefined
    // Applies only to a saved list whose day is known. A new one made for once has no onceOn and
    // gets the text below instead.
    if (type === 'one_time' && onceOn) return t('checklists.wasOnce', { day: onceOn })
    // The type is part of the text's key, so a new kind of schedule needs a willBe text of its
    // own, besides its label.
    return t(`checklists.willBe.${type}`, { day: dayOfMonth })
  }
  return (
    <>
      <FormField form={form} name="scheduleType" label={t('checklists.repeats')} help={whatFollows()}>
        {(field) => (
          <Select
            {...field}
            options={scheduleTypes.map((value) => ({ value, label: t(`checklists.schedule.${value}`) }))}
          />
        )}
      </FormField>
      {type === 'weekly' && (
        <FormField
          form={form}
          name="daysOfWeek"
          label={t('checklists.chooseWeekdays')}
          help={
            daysOfWeek.length
              ? t('checklists.chosenDays', { days: weekdayNames(daysOfWeek, t) })
              : t('checklists.noDays')
          }
        >
          {(field) => (
            <>
              <MultiStrip
                aria-label={t('checklists.chooseWeekdays')}
                options={weekdays.map((day) => ({
                  value: String(day),
                  label: t('checklists.weekdayShort', String(day)),
                }))}
                value={field.value.map(String)}
                onValueChange={(days) => field.onValueChange(days.map(Number).toSorted((one, other) => one - other))}
              />
              <div className="flex flex-wrap">
                <Button variant="plain" onClick={choose(workdays)}>
                  {t('checklists.workdays')}
                </Button>
                <Button variant="plain" onClick={choose([0, 6])}>
                  {t('checklists.weekend')}
                </Button>
                <Button variant="plain" onClick={choose(everyDay)}>
                  {t('checklists.everyDay')}
                </Button>
              </div>
            </>
          )}
        </FormField>
      )}
      {type === 'monthly' && (
        <FormField form={form} name="dayOfMonth" label={t('checklists.chooseDay')}>
          {(field) => (
            <Select
              {...field}
              options={DAYS.map((day) => ({ value: day, label: t('checklists.dayOption', { day }) }))}
            />
          )}
        </FormField>
      )}
    </>
  )
}
