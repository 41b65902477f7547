import { useState } from 'react'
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
const THIS_YEAR = new Date().getFullYear()
const YEARS = [0, 1, 2, 3].map((back) => THIS_YEAR - back)

const monthOptions = MONTHS.map((label, place) => ({ value: place + 1, label }))
const yearOptions = YEARS.map((year) => ({ value: year, label: String(year) }))

function lastMonth() {
  const now = new Date()
  const last = new Date(now.getFullYear(), now.getMonth() - 1, 1)
  return { month: last.getMonth() + 1, year: last.getFullYear() }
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
