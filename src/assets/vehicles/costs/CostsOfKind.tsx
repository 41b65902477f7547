/*
 * Lists the expenses of one kind for one vehicle, page by page, with an optional range of days.
 * The range and the page live in one state and go into `useCostsOf`, so changing either asks for
 * another result. Rows, the empty text and the page control are all drawn from that one answer.
 */
import { useState } from 'react'
import { shortDay } from '@/core/dates'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { DateRangeInput, type Days, formatMoney, Loaded, Pages, Row, Rows } from '@/core/ui'
import { PAGE_SIZE, useCostsOf } from './useCosts'

export function CostsOfKind({ vehicleId, kind }: { vehicleId: string; kind: string }) {
  const { t } = useLanguage()
  // Days and page change together: choosing or clearing days goes back to page 1, since page 3 of
  // the whole list may not exist within a shorter range. Turning a page keeps the chosen days.
  const [{ days, page }, show] = useState<{ days: Days | null; page: number }>({ days: null, page: 1 })
  const found = useCostsOf(vehicleId, kind, days, page)
  // Without this permission the rows still show, but have no link to the expense.
  const mayOpen = useActionPermissions().canPerformAction('expenses', 'view')
  return (
    <div className="grid gap-4">
      <DateRangeInput
        clearable
        aria-label={t('vehicleProfile.date')}
        value={days}
        onValueChange={(chosen) => show({ days: chosen, page: 1 })}
      />
      <Loaded from={found}>
        {({ expenses, total }) =>
          total === 0 ? (
            <p className="k-soft">{t('vehicleProfile.noExpenses')}</p>
          ) : (
            <>
              <Rows>
                {expenses.map(({ id, expense_date, invoice_number, description, amount_gross, expense_items }) => (
                  <Row
                    key={id}
                    title={invoice_number || '—'}
                    note={[shortDay(expense_date), description ?? expense_items[0]?.description]
                      .filter(Boolean)
                      .join(', ')}
                    value={formatMoney(amount_gross)}
                    heavy
                    to={mayOpen ? `/dashboard/expenses/${id}/edit` : undefined}
                  />
                ))}
              </Rows>
              <Pages
                from={found}
                page={page}
                pageSize={PAGE_SIZE}
                total={total}
                onPageChange={(next) => show({ days, page: next })}
              />
            </>
          )
        }
      </Loaded>
    </div>
  )
}
