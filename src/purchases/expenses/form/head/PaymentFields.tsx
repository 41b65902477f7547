/*
 * Renders how an expense was paid and keeps the payment date and the cash register consistent with
 * the status. A change of status goes through choose, which writes the status, then the date, then
 * the register. The register field is there only for cash, and an effect in it picks the single
 * register or empties one that is not in the list. A register stored with a cash payment is exempt
 * from that effect.
 */
import { Plus } from 'lucide-react'
import { useEffect, useState } from 'react'
import { useWatch } from 'react-hook-form'
import { NewCashRegisterDialog } from '@/cash'
import { getPolishToday } from '@/core/dates'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, DateInput, FormField, Select } from '@/core/ui'
import { isPaid, paymentStatuses } from '../../shared/payment'
import { holdsLessThan } from '../../shared/useBranchRegisters'
import type { ExpenseForm } from '../expense'
import { type ExpenseLine, totalsOf } from '../lines/expenseLine'
import type { BranchChoices } from '../useExpense'

export function PaymentFields({ form, registers }: { form: ExpenseForm; registers: BranchChoices['registers'] }) {
  const { t } = useLanguage()
  const [status, day] = useWatch({ control: form.control, name: ['payment_status', 'payment_date'] })

  // From unpaid to paid the date becomes today; between two paid statuses a date already entered
  // stays; back to unpaid empties it.
  const choose = (chosen: string) => {
    form.setValue('payment_status', chosen as typeof status, { shouldDirty: true })
    // who corrects how it was paid has not paid it again
    const paidOn = isPaid(chosen) ? (isPaid(status) && day) || getPolishToday() : null
    // The status is written first because the rule for the date reads it: in the other order the
    // date would be judged by the old status.
    form.setValue('payment_date', paidOn, { shouldDirty: true, shouldValidate: form.formState.isSubmitted })
    if (chosen !== 'tak_gotowka') form.setValue('cash_register_id', null, { shouldDirty: true })
  }
  return (
    <>
      <FormField form={form} name="payment_status" label={t('expenses.paymentStatusLabel')} required>
        {(field) => (
          <Select
            {...field}
            options={Object.entries(paymentStatuses).map(([value, key]) => ({ value, label: t(key) }))}
            onValueChange={choose}
          />
        )}
      </FormField>
      {status === 'tak_gotowka' && <RegisterField form={form} registers={registers} />}
      {isPaid(status) && (
        <FormField
          form={form}
          name="payment_date"
          label={t('expenses.paymentDate')}
          required={status !== 'tak_gotowka'}
        >
          {(field) => <DateInput {...field} />}
        </FormField>
      )}
    </>
  )
}

/** From which register the cash was taken; where there is none yet, it is made here, over the form. */
function RegisterField({ form, registers }: { form: ExpenseForm; registers: BranchChoices['registers'] }) {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  const [isAdding, setAdding] = useState(false)
  const [chosen, branch, items] = useWatch({ control: form.control, name: ['cash_register_id', 'branch_id', 'items'] })
  const mayPay = canPerformAction('cash_registers', 'create')
  // of a stored payment nobody guesses where it came from
  const saved = form.formState.defaultValues
  const isNewPayment = saved?.payment_status !== 'tak_gotowka'
  // What was already taken from the same register is not counted twice. Example: with 100 stored
  // and 130 entered now, the register needs to hold 30 more; another register needs the full 130.
  const paidBefore = saved?.cash_register_id === chosen ? totalsOf((saved?.items ?? []) as ExpenseLine[]).gross : 0
  const lacksCash = holdsLessThan(
    totalsOf(items).gross - paidBefore,
    registers?.find(({ id }) => id === chosen),
  )
  // While the list is undefined the choice stays untouched. No choice at all also counts as
  // elsewhere, which lets the effect fill in a single register.
  const isElsewhere = isNewPayment && registers !== undefined && !registers.some(({ id }) => id === chosen)
  // With two registers or none this is null, and the user has to choose or add one; without the
  // permission it is null too.
  const only = mayPay && registers?.length === 1 ? registers[0]!.id : null
  // Comparing chosen with only spares a write that changes nothing, as when both are null.
  useEffect(() => {
    // the first branch of a divided expense may be another one by now
    if (isElsewhere && chosen !== only) form.setValue('cash_register_id', only, { shouldDirty: true })
  }, [isElsewhere, only, chosen, form])

  const isMissing = mayPay && registers?.length === 0
  return (
    <>
      <FormField
        form={form}
        name="cash_register_id"
        label={t('expenses.cashRegister')}
        required={mayPay}
        help={
          isMissing ? (
            t('expenses.noCashRegister')
          ) : lacksCash ? (
            <span className="text-amber">{t('expenses.tooLittleCash')}</span>
          ) : (
            !mayPay && !chosen && t('expenses.noCashPermission')
          )
        }
      >
        {(field) =>
          isMissing ? (
            <Button icon={Plus} className="w-full" onClick={() => setAdding(true)}>
              {t('expenses.addCashRegister')}
            </Button>
          ) : (
            <Select
              {...field}
              disabled={!mayPay}
              placeholder={t('expenses.selectCashRegister')}
              options={(registers ?? []).map(({ id, name }) => ({ value: id, label: name }))}
            />
          )
        }
      </FormField>
      <NewCashRegisterDialog open={isAdding} onOpenChange={setAdding} branchId={branch ?? undefined} />
    </>
  )
}
