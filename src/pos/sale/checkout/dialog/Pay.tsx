/*
 * Puts together the foot of the dialog: the notice about an open charge, the choice of terminal, a
 * hint about what is lacking, and the button that hands the current till to confirmSale.
 * Everything is worked out anew from the whole sale on each render, so hint, label and button
 * follow the same state.
 */
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { PaymentTerminalSelect } from '@/pos/terminals'
import { amountsOf, useSale } from '../../cart/state'
import { useScreen } from '../../screen/state'
import { needsInvoice } from '../completion/companyInvoice'
import { confirmSale } from '../confirmSale'
import type { CurrentTill, Till } from '../context'
import { usePaymentMethods } from '../methods'
import { partsToPay, terminalCalls } from '../payments'
import { missingStep } from '../refusals'
import { OpenCharge } from './OpenCharge'

/** The one green button, and what keeps it from being pressed. */
export function Pay({ till, currentTill }: { till: Till; currentTill: CurrentTill }) {
  const { t } = useLanguage()
  const methods = usePaymentMethods()
  const state = useSale((now) => now)
  const isProcessing = useScreen((now) => now.isProcessing)
  const { payNow, isPartial } = amountsOf(state)

  const missing = missingStep(state, methods)
  // A terminal is offered only if the till takes terminal payments and at least one of the parts
  // to pay leads to a terminal call.
  const callsTerminal =
    till.terminalPayments && terminalCalls(partsToPay(state), till.startData.payment_methods).length > 0
  // Used for the label alone, and never true when only a part of the bill is paid.
  const autoInvoiceExpected = till.hasKsef && !isPartial && needsInvoice(state.invoiceBuyer?.nip, payNow.amount)

  // This brings a hint but leaves the button usable.
  const lacksCompany = state.invoiceRequested && state.buyerType === 'company' && !state.invoiceBuyer

  let label = isPartial ? t('till.payPart') : t('pos.confirmSale')
  if (isProcessing) label = autoInvoiceExpected ? t('till.invoicing') : t('till.processing')
  return (
    <div className="k-pay__go">
      <OpenCharge />
      {callsTerminal && <PaymentTerminalSelect selection={till.terminals} />}
      {missing && <p className="k-soft">{t(missing)}</p>}
      {!missing && lacksCompany && <p className="k-soft">{t('till.noCompany')}</p>}
      <Button
        variant="primary"
        disabled={missing !== null || isProcessing}
        busy={isProcessing}
        onClick={() => void confirmSale(currentTill)}
      >
        {label}
      </Button>
    </div>
  )
}
