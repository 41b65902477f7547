/*
 * Offers the daily report and the monthly one, full or as a summary, each only if its callback is
 * given. One state names the report being printed, and while it is set the print buttons are all
 * disabled. The callbacks answer true or false, which becomes a notice; what they throw is told by
 * tellFailure.
 */
import { useState } from 'react'
import { getPolishToday, writeMonth } from '@/core/dates'
import { useTranslate } from '@/core/texts'
import { Button, notify, Select } from '@/core/ui'
import { tellFailure } from './tell'

const THIS_YEAR = Number(getPolishToday().slice(0, 4))
/**
 * Reaches three years back; lastMonth may start at the year before this one, so that year has to
 * be among the options.
 */
const YEARS = [0, 1, 2, 3].map((back) => THIS_YEAR - back)

const monthOptions = () =>
  Array.from({ length: 12 }, (_, place) => {
    // The year is only there to make a whole month for writeMonth; the label keeps the first word
    // of the result, the month without its year.
    const month = `2000-${String(place + 1).padStart(2, '0')}`
    return { value: place + 1, label: writeMonth(month, document.documentElement.lang || 'pl').split(' ')[0]! }
  })
const yearOptions = YEARS.map((year) => ({ value: year, label: String(year) }))

/**
 * The month before today's in Poland, as 1 to 12: 2025-03-10 gives month 2 of 2025, and 2025-01-10
 * gives month 12 of 2024.
 */
function lastMonth() {
  const [year = 0, month = 0] = getPolishToday().split('-').map(Number)
  return month === 1 ? { month: 12, year: year - 1 } : { month: month - 1, year }
}

export interface FiscalReportsProps {
  onPrintDailyReport?: () => Promise<boolean>
  /** month: 1 to 12 */
  onPrintMonthlyReport?: (year: number, month: number, isSummary: boolean) => Promise<boolean>
}

/** The reports that a fiscal printer prints by itself; one at a time. */
export function FiscalReports({ onPrintDailyReport, onPrintMonthlyReport }: FiscalReportsProps) {
  const t = useTranslate()
  // The function itself is passed, so it runs for the first render only and later renders keep
  // what the user chose.
  const [{ month, year }, setMonth] = useState(lastMonth)
  const [printing, setPrinting] = useState<'daily' | 'monthly' | null>(null)

  const printDaily = async () => {
    setPrinting('daily')
    // tellFailure catches what the work throws, so the reset after it is reached on failure too
    // and the buttons come back.
    await tellFailure(async () => {
      if (await onPrintDailyReport!()) notify.success(t('printer.dailyPrinted'))
      else notify.error(t('printer.dailyFailed'))
    }, t('printer.reportError'))
    setPrinting(null)
  }
  // False from the callback gives the fixed failure text, while an error that is thrown shows its
  // own message if it has one.
  const printMonthly = async (isSummary: boolean) => {
    setPrinting('monthly')
    await tellFailure(async () => {
      if (await onPrintMonthlyReport!(year, month, isSummary))
        notify.success(t(isSummary ? 'printer.monthSumsPrinted' : 'printer.monthFullPrinted', { month, year }))
      else notify.error(t('printer.monthFailed'))
    }, t('printer.monthError'))
    setPrinting(null)
  }

  const isBusy = printing !== null
  return (
    <>
      {onPrintDailyReport && (
        <Button busy={printing === 'daily'} disabled={isBusy} onClick={printDaily}>
          {t(printing === 'daily' ? 'printer.printing' : 'printer.daily')}
        </Button>
      )}
      {onPrintMonthlyReport && (
        <div className="col-span-full grid grid-cols-2 gap-2">
          <Select
            aria-label={t('printer.month')}
            value={month}
            options={monthOptions()}
            onValueChange={(chosen) => setMonth({ year, month: chosen })}
          />
          <Select
            aria-label={t('printer.year')}
            value={year}
            options={yearOptions}
            onValueChange={(chosen) => setMonth({ month, year: chosen })}
          />
          {[false, true].map((isSummary) => (
            <Button
              key={String(isSummary)}
              busy={printing === 'monthly'}
              disabled={isBusy}
              onClick={() => printMonthly(isSummary)}
            >
              {t(printing === 'monthly' ? 'printer.printing' : isSummary ? 'printer.summary' : 'printer.full')}
            </Button>
          ))}
        </div>
      )}
    </>
  )
}
