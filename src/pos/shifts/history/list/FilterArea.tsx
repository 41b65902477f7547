/*
 * Draws the controls that narrow the order history. Each control shows a value from the shared
 * filters and writes a change back through choose, naming just the fields it changes. The counts
 * that come with the orders supply the sellers on offer and the numbers beside the receipt states,
 * so both grow richer once the counts arrive, while the controls work without them.
 */
import { Ban, CircleCheck, TriangleAlert } from 'lucide-react'
import { type TextKey, useLanguage } from '@/core/texts'
import { DateInput, SearchInput, Select, Strip } from '@/core/ui'
import { PERIODS } from '@/core/dates'
import { EVERYBODY, type HistoryCounts, type StatusFilter } from './readOrders'
import type { Filters } from './useFilters'
import type { HistoryOrders } from './useHistoryOrders'

/**
 * The two dates are drawn for the custom preset alone, but their values live in the filters and
 * not here, so hiding the inputs discards nothing by itself.
 */
export function PeriodChoice({ filters }: { filters: Filters }) {
  const { t } = useLanguage()
  const { preset, customFrom, customTo, choose } = filters
  return (
    <div className="flex flex-wrap gap-2">
      <Select
        aria-label={t('posHistory.period')}
        className="w-56 max-md:w-full"
        options={PERIODS.map((value) => ({ value, label: t(`posHistory.periods.${value}`) }))}
        value={preset}
        onValueChange={(value) => choose({ preset: value })}
      />
      {preset === 'custom' && (
        <>
          <DateInput
            aria-label={t('posHistory.from')}
            className="w-56 max-md:w-full"
            value={customFrom}
            onValueChange={(day) => choose({ customFrom: day })}
          />
          <DateInput
            aria-label={t('posHistory.to')}
            className="w-56 max-md:w-full"
            value={customTo}
            onValueChange={(day) => choose({ customTo: day })}
          />
        </>
      )}
    </div>
  )
}

/** Whoever sold something in the period; the chosen one stays in another one, too. */
function employeesOf(counts: HistoryCounts | undefined, { employee, employeeName }: Filters) {
  // A copy, because the next line may add an entry and the counts belong to the caller. Without
  // counts it starts empty.
  const sellers = new Map(counts?.sellers)
  // The name comes from the filters, since the counts of another period may not hold this seller.
  if (employee !== EVERYBODY) sellers.set(employee, employeeName)
  // Sellers whose name is null or empty are dropped here, and the rest are sorted by Polish rules.
  return [...sellers]
    .flatMap(([value, label]) => (label ? { value, label } : []))
    .sort((one, other) => one.label.localeCompare(other.label, 'pl'))
}

/** What nobody could count has no number: it is not nothing. */
const statusOptions = (counts: HistoryCounts | undefined, t: (key: TextKey) => string) => {
  // A count of 0 is shown as "(0)"; just an undefined one leaves the label bare.
  const name = (state: StatusFilter, count: number | undefined) =>
    t(`posHistory.states.${state}`) + (count === undefined ? '' : ` (${count})`)
  const options: { value: StatusFilter; label: string; icon?: typeof Ban }[] = [
    { value: 'all', label: name('all', counts?.totalCount) },
    { value: 'printed', label: name('printed', counts?.printedCount), icon: CircleCheck },
    { value: 'not_printed', label: name('not_printed', counts?.unprintedCount), icon: TriangleAlert },
  ]
  // Zero and not yet counted both leave this choice out.
  if (counts?.voidedCount) options.push({ value: 'voided', label: name('voided', counts.voidedCount), icon: Ban })
  return options
}

/**
 * Milliseconds, handed to the search field as its delay.
 */
const TYPING_MS = 400

/** Narrows the list of orders; the summaries need no more than the period. */
export function OrderFilters({ filters, orders }: { filters: Filters; orders: HistoryOrders }) {
  const { t } = useLanguage()
  const { search, status, employee, choose } = filters
  // The select appears for two or more sellers, or when one is chosen; without the second
  // condition a chosen seller could not be reset in a period where nobody else sold. Choosing
  // stores the name with the id, because employeesOf needs it later.
  const employees = employeesOf(orders.counts, filters)
  return (
    <>
      <div className="flex flex-wrap gap-2">
        <div className="min-w-0 flex-1 basis-72">
          <SearchInput
            aria-label={t('posHistory.search')}
            placeholder={t('posHistory.searchFor')}
            delay={TYPING_MS}
            value={search}
            onValueChange={(text) => choose({ search: text })}
          />
        </div>
        {(employees.length > 1 || employee !== EVERYBODY) && (
          <Select
            aria-label={t('posHistory.employee')}
            className="w-56 max-md:w-full"
            options={[{ value: EVERYBODY, label: t('posHistory.everybody') }, ...employees]}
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
        aria-label={t('posHistory.receiptState')}
        className="overflow-x-auto"
        options={statusOptions(orders.counts, t)}
        value={status}
        onValueChange={(value) => choose({ status: value })}
      />
    </>
  )
}
