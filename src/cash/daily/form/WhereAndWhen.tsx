/*
 * Lets the user set the branch, day, station and register of a report. The same Fields element is
 * laid out as a row on wide screens and inside a drawer on narrow ones, where a button sums up the
 * current choices. Nothing is kept here: values come from the parent, and every selection goes
 * back through change as a partial update.
 */
import { ChevronDown } from 'lucide-react'
import { getPolishToday, writeDay } from '@/core/dates'
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, DateInput, Drawer, DrawerContent, Field, Select, SheetTrigger } from '@/core/ui'
import type { ReportRegister } from './useReportSources'
import { type DailyReportFormValues, isBegun } from './values'

/**
 * The lists offered for the current values. An empty station or register list means there is
 * nothing to choose, so both its field and its part of the summary line disappear.
 */
export interface Choices {
  branches: Branch[]
  stations: Branch['daily_report_stations']
  registers: ReportRegister[]
}

/** What is missing is outlined; its words are for those who do not see that, and move nothing below. */
const quiet = '[&>.k-says]:sr-only'

/** The branch, day, station and register of a report: on narrow screens one line that opens them. */
export function WhereAndWhen({
  values,
  choices,
  disabled,
  change,
}: {
  values: DailyReportFormValues
  choices: Choices
  disabled: boolean
  change: (changes: Partial<DailyReportFormValues>) => void
}) {
  const { t, locale } = useLanguage()
  // Gives undefined for a null id and for an id that is not in the list, so the summary falls back
  // to the text that asks for a choice.
  const named = (id: string | null, list: readonly { id: string; name: string }[]) =>
    list.find((one) => one.id === id)?.name
  // A null date passes through as null, which makes the button show the prompt for a date instead.
  const day = values.report_date && writeDay(values.report_date, locale, { weekday: true, year: false })
  // Placed twice below, so two instances of Fields are mounted and CSS hides one of them. They
  // stay in step because both read the same values and hold no copy of their own; state added to
  // Fields would exist twice.
  const fields = <Fields {...{ values, choices, disabled, change }} />
  return (
    <>
      <div className="mb-3 grid auto-cols-fr grid-flow-col gap-3 max-lg:hidden">{fields}</div>
      <Drawer>
        <SheetTrigger>
          <Button className="mb-1 w-full max-w-160 justify-between border border-edge bg-sheet text-left lg:hidden">
            <span className="truncate font-normal">
              <b>{day ?? t('dailyReports.selectDate')}</b>
              {' · '}
              {[
                choices.registers.length > 0 &&
                  (named(values.cash_register_id, choices.registers) ?? t('dailyReports.selectCashRegister')),
                choices.stations.length > 0 &&
                  (named(values.station_id, choices.stations) ?? t('dailyReports.selectStation')),
                choices.branches.length > 1 &&
                  (named(values.branch_id, choices.branches) ?? t('dailyReports.selectBranch')),
              ]
                .filter(Boolean)
                .join(' · ')}
            </span>
            <ChevronDown aria-hidden />
          </Button>
        </SheetTrigger>
        <DrawerContent title={t('dailyReports.fillIn')}>
          <div className="grid gap-5">{fields}</div>
        </DrawerContent>
      </Drawer>
    </>
  )
}

/**
 * The props are derived from WhereAndWhen, so a change to its signature reaches this component
 * too.
 */
function Fields({
  values,
  choices: { branches, stations, registers },
  disabled,
  change,
}: Parameters<typeof WhereAndWhen>[0]) {
  const { t } = useLanguage()
  // nobody is told of a mistake before he has begun
  const asks = isBegun(values)
  const options = (list: readonly { id: string; name: string }[]) =>
    list.map(({ id, name }) => ({ value: id, label: name }))
  // Stations and registers depend on the branch, so picking another one clears both in the same
  // change. Picking the current branch again sends nothing, which keeps the two choices. The
  // errors are the same texts as the placeholders and appear once isBegun accepts the values. The
  // date is capped at getPolishToday().
  return (
    <>
      <Field
        required
        className={quiet}
        label={t('common.branch')}
        error={asks && !values.branch_id && t('dailyReports.selectBranch')}
      >
        <Select
          disabled={disabled}
          placeholder={t('dailyReports.selectBranch')}
          options={options(branches)}
          value={values.branch_id}
          onValueChange={(branch_id) =>
            branch_id !== values.branch_id && change({ branch_id, station_id: null, cash_register_id: null })
          }
        />
      </Field>
      <Field
        required
        className={quiet}
        label={t('common.date')}
        error={asks && !values.report_date && t('dailyReports.selectDate')}
      >
        <DateInput
          disabled={disabled}
          max={getPolishToday()}
          value={values.report_date}
          onValueChange={(report_date) => change({ report_date })}
        />
      </Field>
      {stations.length > 0 && (
        <Field
          required
          className={quiet}
          label={t('dailyReports.station')}
          error={asks && !values.station_id && t('dailyReports.selectStation')}
        >
          <Select
            disabled={disabled}
            placeholder={t('dailyReports.selectStation')}
            options={options(stations)}
            value={values.station_id}
            onValueChange={(station_id) => change({ station_id })}
          />
        </Field>
      )}
      {registers.length > 0 && (
        <Field
          required
          className={quiet}
          label={t('dailyReports.targetCashRegister')}
          error={asks && !values.cash_register_id && t('dailyReports.selectCashRegister')}
        >
          <Select
            disabled={disabled}
            placeholder={t('dailyReports.selectCashRegister')}
            options={options(registers)}
            value={values.cash_register_id}
            onValueChange={(cash_register_id) => change({ cash_register_id })}
          />
        </Field>
      )}
    </>
  )
}
