/*
 * Lists the deposits of an invoice and ends with the sum due, in which they are included.
 */
import { useLanguage } from '@/core/texts'
import { Facts, formatAmount, formatSigned, Section } from '@/core/ui'
import { amountDue, currencySign } from '../../shared/amounts'
import type { ShownInvoice } from '../useInvoice'

/** What is paid for packaging that comes back. */
export function Deposits({ invoice }: { invoice: ShownInvoice }) {
  const { t } = useLanguage()
  const { deposit_amount: total, deposit_description: description } = invoice
  // No section for a total of zero or below, even if single entries are stored.
  if (total <= 0) return null
  const currency = currencySign(invoice.currency_code)
  // Without single entries the total stands as one entry under the common description. Entries
  // with an amount of 0 are skipped below, and those without a description get a general name.
  const entries = invoice.deposit_items?.length ? invoice.deposit_items : [{ description, amount: total }]
  return (
    <Section
      className="md:[&_.k-facts]:[--names:16rem]"
      title={t('invoiceDetails.deposits')}
      note={t('invoiceDetails.depositsNote')}
    >
      <Facts
        facts={[
          ...entries.flatMap((entry): [string, string][] =>
            entry.amount
              ? [[entry.description || t('invoiceDetails.deposit'), `${formatSigned(entry.amount)} ${currency}`]]
              : [],
          ),
          [t('invoiceDetails.grossWithDeposits'), <b key="due">{`${formatAmount(amountDue(invoice))} ${currency}`}</b>],
        ]}
      />
    </Section>
  )
}
