/*
 * Shows a drawer in which the user picks a buyer and perhaps a month, and lists the invoices of
 * that buyer that can be corrected. Choice holds both picks and hands them to
 * useCorrectableInvoices, which queries again when either changes. A row writes nothing to the
 * open form: it links to a new invoice with the found id as correction_for.
 */
import { useState } from 'react'
import { ContractorCombobox } from '@/core/contractors'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, Field, formatAmount, Loaded, MonthInput, Row, Rows } from '@/core/ui'
import { currencySign } from '../../shared/amounts'
import { newInvoice } from '../../shared/paths'
import { useCorrectableInvoices } from './useCorrectableInvoices'

/** Finds the invoice that is to be corrected; the form then begins with it. */
export function CorrectionChooser({
  open,
  onOpenChange,
  organizationId,
  contractorId,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  organizationId: string
  contractorId: string | null
}) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('invoiceForm.whichToCorrect')}>
        <Choice organizationId={organizationId} first={contractorId} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * Kept apart from the drawer so that the picks and the query belong to the drawer's content.
 */
function Choice({ organizationId, first }: { organizationId: string; first: string | null }) {
  const { t } = useLanguage()
  // The form's buyer is just the starting value; picking another here does not change the form.
  const [contractor, setContractor] = useState(first)
  const [month, setMonth] = useState<string | null>(null)
  // The hook runs on each render, even with no buyer, and then stays idle; the list below waits
  // for a buyer too. A null month means no limit by month.
  const found = useCorrectableInvoices(organizationId, contractor, month)
  return (
    <div className="k-form">
      <Field label={t('invoiceForm.buyer')}>
        <ContractorCombobox
          aria-label={t('invoiceForm.buyer')}
          value={contractor}
          organizationId={organizationId}
          onValueChange={setContractor}
        />
      </Field>
      <Field label={t('invoiceForm.month')} short>
        <MonthInput clearable value={month} onValueChange={setMonth} />
      </Field>
      {contractor && (
        <Loaded from={found}>
          {(invoices) =>
            invoices.length === 0 ? (
              <p className="k-soft">{t('invoiceForm.nothingToCorrect')}</p>
            ) : (
              <Rows>
                {invoices.map(({ id, invoice_number, invoice_date, amount_gross, currency_code }) => (
                  <Row
                    key={id}
                    title={invoice_number}
                    note={shortDay(invoice_date)}
                    value={`${formatAmount(amount_gross)} ${currencySign(currency_code)}`}
                    to={newInvoice({ correction_for: id })}
                  />
                ))}
              </Rows>
            )
          }
        </Loaded>
      )}
    </div>
  )
}
