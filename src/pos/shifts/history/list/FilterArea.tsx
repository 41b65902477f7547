import { Ban, CircleCheck, TriangleAlert } from 'lucide-react'
import { DateInput, SearchInput, Select, Strip } from '@/core/ui'
import { PERIODS } from './period'
import type { HistoryList, StatusFilter } from './readOrders'
import type { Filters } from './useFilters'
import type { HistoryOrders } from './useHistoryOrders'

export function PeriodChoice({ filters }: { filters: Filters }) {
  const { preset, customFrom, customTo, choose } = filters
  return (
    <div className="flex flex-wrap gap-2">
      <Select
        aria-label="Okres"
        className="w-56 max-md:w-full"
        options={[...PERIODS]}
        value={preset}
        onValueChange={(value) => choose({ preset: value })}
      />
      {preset === 'custom' && (
        <>
          <DateInput
            aria-label="Od"
            className="w-56 max-md:w-full"
            value={customFrom}
            onValueChange={(day) => choose({ customFrom: day })}
          />
          <DateInput
            aria-label="Do"
            className="w-56 max-md:w-full"
            value={customTo}
            onValueChange={(day) => choose({ customTo: day })}
          />
        </>
      )}
    </div>
  )
}

const ALL = { value: 'all', label: 'Wszyscy pracownicy' }

/** Whoever sold something in the period; the chosen one stays in another one, too. */
function employeesOf(counts: HistoryList | undefined, { employee, employeeName }: Filters) {
  const sellers = new Map(counts?.sellers)
  if (employee !== ALL.value) sellers.set(employee, employeeName)
  return [...sellers]
    .flatMap(([value, label]) => (label ? { value, label } : []))
    .sort((one, other) => one.label.localeCompare(other.label, 'pl'))
}

/** What nobody could count has no number: it is not nothing. */
const statusOptions = (counts: HistoryList | undefined) => {
  const name = (word: string, count: number | undefined) => (count === undefined ? word : `${word} (${count})`)
  const options: { value: StatusFilter; label: string; icon?: typeof Ban }[] = [
    { value: 'all', label: name('Wszystkie', counts?.totalCount) },
    { value: 'printed', label: name('Wydrukowane', counts?.printedCount), icon: CircleCheck },
    { value: 'not_printed', label: name('Niewydrukowane', counts?.unprintedCount), icon: TriangleAlert },
  ]
  if (counts?.voidedCount) options.push({ value: 'voided', label: name('Anulowane', counts.voidedCount), icon: Ban })
  return options
}

const TYPING_MS = 400

/** Narrows the list of orders; the summaries need no more than the period. */
export function OrderFilters({ filters, orders }: { filters: Filters; orders: HistoryOrders }) {
  const { search, status, employee, choose } = filters
  const employees = employeesOf(orders.counts, filters)
  return (
    <>
      <div className="flex flex-wrap gap-2">
        <div className="min-w-0 flex-1 basis-72">
          <SearchInput
            aria-label="Szukaj zamówienia"
            placeholder="Szukaj po numerze, paragonie, produkcie, płatności, kwocie, dostawcy..."
            delay={TYPING_MS}
            value={search}
            onValueChange={(text) => choose({ search: text })}
          />
        </div>
        {(employees.length > 1 || employee !== 'all') && (
          <Select
            aria-label="Pracownik"
            className="w-56 max-md:w-full"
            options={[ALL, ...employees]}
            value={employee}
            onValueChange={(value) =>
              choose({
                employee: value,
                employeeName: employees.find((one) => one.value === value)?.label ?? '',
              })
            }
          />
        )}
      </div>
      <Strip
        aria-label="Stan paragonu"
        className="overflow-x-auto"
        options={statusOptions(orders.counts)}
        value={status}
        onValueChange={(value) => choose({ status: value })}
      />
    </>
  )
}
