/*
 * Changes how and when one expense was paid, from a popover in its row. Choosing a status writes
 * it at once, except for cash, which may first lead to a second step where the register is chosen.
 * From there a new register can be added in a dialog, after which the popover comes back to the
 * registers. All changes go through one mutation, so while one is under way the choices are
 * disabled.
 */
import { useMutation } from '@tanstack/react-query'
import { Check, ChevronsUpDown } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { NewCashRegisterDialog } from '@/cash'
import { getPolishToday } from '@/core/dates'
import { useActionPermissions } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, DateInput, Field, notify, Popover, PopoverContent, PopoverTrigger } from '@/core/ui'
import { isPaid, type PaymentStatus, paymentStatuses } from '../../shared/payment'
import { RegisterChoice } from './RegisterChoice'
import { useSetPayment } from './useSetPayment'

/**
 * What a single change writes. A new date for a paid expense goes to the mutation directly with
 * the status it has; a chosen status goes through choose, which works out the day.
 */
interface Payment {
  status: PaymentStatus
  day: string | null
  cashRegister?: string
}

/** How an expense was paid and when, changed in its row. Cash comes out of a register. */
export function ExpenseStatusSelect({
  expenseId,
  currentStatus,
  currentPaymentDate,
  branchId,
  sum,
  children,
}: {
  expenseId: string
  currentStatus: PaymentStatus
  currentPaymentDate: string | null
  branchId: string
  /**
   * The register choice gets 0 instead when the expense is already paid in cash: moving it to
   * another status of the same kind leaves nothing further to pay.
   */
  sum: number
  /** What the row says about it. */
  children: ReactNode
}) {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  // One value holds both whether the popover is open and which step it shows, so the two cannot
  // contradict each other. Opened by its button, it begins with the statuses.
  const [open, setOpen] = useState<'statuses' | 'registers' | null>(null)
  const [isAdding, setAdding] = useState(false)
  const setPayment = useSetPayment()
  const { mutate, isPending } = useMutation({
    async mutationFn({ status, day, cashRegister }: Payment) {
      // The status goes along as the row shows it, so that an expense changed by somebody else
      // meanwhile is left alone and not overwritten.
      const shown = { id: expenseId, payment_status: currentStatus }
      // One expense is sent, so the first id is the whole answer, and undefined means that nothing
      // was written. The call also waits for the expenses to be renewed, which keeps the buttons
      // disabled until then.
      const [written] = await setPayment([shown], status, day, cashRegister)
      return written
    },
    onSuccess(written, { status }) {
      if (!written) return notify.error(t('expenses.paymentChangedMeanwhile'))
      notify.success(t(status === currentStatus ? 'expenses.paymentDateUpdated' : 'expenses.paymentUpdated'))
      setOpen(null)
    },
    onError: (error) => notify.error(`${t('expenses.paymentUpdateError')}: ${failureText(error)}`),
  })

  const choose = (status: PaymentStatus, cashRegister?: string) => {
    // Cash passes through here twice: without a register it only opens the second step, and the
    // register chosen there calls this again and gets past. Whoever may not create registers skips
    // that step, and the payment is sent with no register.
    if (status === 'tak_gotowka' && !cashRegister && canPerformAction('cash_registers', 'create'))
      return setOpen('registers')
    // who corrects how it was paid has not paid it again
    const day = isPaid(status) ? (isPaid(currentStatus) ? currentPaymentDate : getPolishToday()) : null
    // An unpaid expense set to a paid status gets today in Poland, one going from one paid status
    // to another keeps its date, and one set to unpaid loses it.
    mutate({ status, day, cashRegister })
  }
  return (
    <>
      <Popover open={open !== null} onOpenChange={(isOpen) => setOpen(isOpen ? 'statuses' : null)}>
        <PopoverTrigger>
          <Button variant="plain" className="expense-payment">
            {children}
            <ChevronsUpDown aria-hidden />
          </Button>
        </PopoverTrigger>
        <PopoverContent className="grid gap-4">
          {open === 'registers' ? (
            <RegisterChoice
              branchId={branchId}
              sum={currentStatus === 'tak_gotowka' ? 0 : sum}
              disabled={isPending}
              onChoose={(register) => choose('tak_gotowka', register)}
              onAdd={() => {
                // The popover closes before the dialog opens. The dialog stands beside the popover
                // and not inside it, so it does not vanish with it.
                setOpen(null)
                setAdding(true)
              }}
            />
          ) : (
            <>
              <fieldset className="-mx-4">
                <legend className="px-4 font-semibold">{t('expenses.paymentStatusLabel')}</legend>
                {Object.entries(paymentStatuses).map(([status, name]) => (
                  <Button
                    key={status}
                    variant="plain"
                    className="w-full justify-start"
                    aria-pressed={status === currentStatus}
                    disabled={isPending}
                    onClick={() => choose(status as PaymentStatus)}
                  >
                    {t(name)}
                    {status === currentStatus && <Check aria-hidden />}
                  </Button>
                ))}
              </fieldset>
              {isPaid(currentStatus) && (
                <Field label={t('expenses.paymentDate')}>
                  <DateInput
                    savedAtOnce
                    value={currentPaymentDate}
                    disabled={isPending}
                    onValueChange={(day) => mutate({ status: currentStatus, day })}
                  />
                </Field>
              )}
            </>
          )}
        </PopoverContent>
      </Popover>
      <NewCashRegisterDialog
        open={isAdding}
        branchId={branchId}
        onOpenChange={(isOpen) => {
          setAdding(isOpen)
          // where it was left
          if (!isOpen) setOpen('registers')
        }}
      />
    </>
  )
}
