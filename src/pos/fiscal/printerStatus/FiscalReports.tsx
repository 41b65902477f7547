import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { Button, notify, Select } from '@/core/ui'
import { tellFailure } from './tell'

const MONTHS = [
  'Styczeń',
  'Luty',
  'Marzec',
  'Kwiecień',
  'Maj',
  'Czerwiec',
  'Lipiec',
  'Sierpień',
  'Wrzesień',
  'Październik',
  'Listopad',
  'Grudzień',
]
const THIS_YEAR = Number(getPolishToday().slice(0, 4))
const YEARS = [0, 1, 2, 3].map((back) => THIS_YEAR - back)

const monthOptions = MONTHS.map((label, place) => ({ value: place + 1, label }))
const yearOptions = YEARS.map((year) => ({ value: year, label: String(year) }))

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
  const [{ month, year }, setMonth] = useState(lastMonth)
  const [printing, setPrinting] = useState<'daily' | 'monthly' | null>(null)

  const printDaily = async () => {
    setPrinting('daily')
    await tellFailure(async () => {
      if (await onPrintDailyReport!()) notify.success('Raport dobowy wydrukowany')
      else notify.error('Nie udało się wydrukować raportu dobowego')
    }, 'Błąd drukowania raportu')
    setPrinting(null)
  }
  const printMonthly = async (isSummary: boolean) => {
    setPrinting('monthly')
    await tellFailure(async () => {
      const kind = isSummary ? 'podsumowanie' : 'pełny'
      if (await onPrintMonthlyReport!(year, month, isSummary))
        notify.success(`Raport miesięczny (${kind}) za ${month}/${year} wydrukowany`)
      else notify.error('Nie udało się wydrukować raportu miesięcznego')
    }, 'Błąd drukowania raportu miesięcznego')
    setPrinting(null)
  }

  const isBusy = printing !== null
  return (
    <>
      {onPrintDailyReport && (
        <Button busy={printing === 'daily'} disabled={isBusy} onClick={printDaily}>
          {printing === 'daily' ? 'Drukuję...' : 'Raport dobowy'}
        </Button>
      )}
      {onPrintMonthlyReport && (
        <div className="col-span-full grid grid-cols-2 gap-2">
          <Select
            aria-label="Miesiąc"
            value={month}
            options={monthOptions}
            onValueChange={(chosen) => setMonth({ year, month: chosen })}
          />
          <Select
            aria-label="Rok"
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
              {printing === 'monthly' ? 'Drukuję...' : isSummary ? 'Podsumowanie' : 'Pełny'}
            </Button>
          ))}
        </div>
      )}
    </>
  )
}
