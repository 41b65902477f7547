/*
 * Shows one schedule in a side sheet: its settings on top, then the log of its runs with links to
 * the invoices that came of them. The settings come from the schedule that the caller passes in,
 * while the log is read by a query of its own once the sheet has something to show. The log grows
 * by whole pages: a higher limit makes a new query that reads again from the newest entry.
 */
import { useState } from 'react'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, Button, Facts, formatAmount, Loaded, Row, Rows, Sheet, SheetContent, useLast } from '@/core/ui'
import { amountDue, currencySign } from '../shared/amounts'
import { invoicePage } from '../shared/paths'
import { type RecurringInvoice, useRecurringHistory } from './useRecurringInvoices'

/**
 * Both the limit at the start and the step by which it grows: 20, then 40, then 60.
 */
const PAGE = 20

/** What a schedule does, and what became of it on its days. */
export function RecurringHistory({ schedule, onClose }: { schedule: RecurringInvoice | null; onClose: () => void }) {
  const { t } = useLanguage()
  // `open` follows `schedule` itself, but the contents follow `shown`, so title and facts do not
  // hang on a schedule that has just become null. Nothing is drawn as long as `shown` is empty.
  const shown = useLast(schedule)
  if (!shown) return null
  return (
    <Sheet open={schedule !== null} onOpenChange={onClose}>
      <SheetContent title={shown.name}>
        <Facts
          facts={[
            [t('recurringInvoices.generationDay'), shown.day_of_month],
            [t('recurringInvoices.paymentTerm'), t('recurringInvoices.days', { days: shown.payment_days })],
            [
              t('recurringInvoices.sendsEmail'),
              shown.auto_send_email ? shown.email_recipient || t('common.yes') : t('common.no'),
            ],
            [t('recurringInvoices.sendsKsef'), t(shown.auto_send_ksef ? 'common.yes' : 'common.no')],
          ]}
        />
        <h3 className="pt-6">{t('recurringInvoices.history')}</h3>
        <Entries key={shown.id} id={shown.id} />
      </SheetContent>
    </Sheet>
  )
}

/**
 * The caller keys this by schedule id, so another schedule mounts it anew and the limit falls back
 * to 20. Fewer entries than the limit means that no older ones are left, and the button goes: 13
 * entries at limit 20 show none.
 */
function Entries({ id }: { id: string }) {
  const { t } = useLanguage()
  const [limit, setLimit] = useState(PAGE)
  const found = useRecurringHistory(id, limit)
  return (
    <Loaded from={found}>
      {(entries) =>
        entries.length === 0 ? (
          <p className="k-soft">{t('recurringInvoices.noHistory')}</p>
        ) : (
          <>
            <Rows>
              {entries.map(({ id, generation_date, status, invoice, error_message: reason }) => (
                <Row
                  key={id}
                  to={invoice ? invoicePage(invoice.id) : undefined}
                  title={
                    invoice
                      ? `${invoice.invoice_number} — ${formatAmount(amountDue(invoice))} ${currencySign(invoice.currency_code)}`
                      : shortDay(generation_date)
                  }
                  note={
                    <>
                      {invoice && shortDay(generation_date)} {reason && <span className="text-red">{reason}</span>}
                    </>
                  }
                  value={
                    status === 'error' ? <Badge tone="wrong">{t('common.error')}</Badge> : <Badge icon={null}>OK</Badge>
                  }
                />
              ))}
            </Rows>
            {entries.length >= limit && (
              <Button onClick={() => setLimit(limit + PAGE)}>{t('recurringInvoices.older')}</Button>
            )}
          </>
        )
      }
    </Loaded>
  )
}
