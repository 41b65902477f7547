/*
 * Collects one cash movement out of the given register and hands it to one of two writes,
 * depending on whether the cash stays in the branch or goes to another. The chosen kind steers the
 * rest of the form: the destinations on offer, the wording, the notices and the write that is
 * called. The drawer closes itself only after a write that reports success.
 */
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  Button,
  DateInput,
  Drawer,
  DrawerContent,
  Form,
  formatAmount,
  formatMoney,
  FormField,
  MoneyInput,
  optionalText,
  requiredText,
  Select,
  Strip,
  SubmitButton,
  Textarea,
  useForm,
} from '@/core/ui'
import type { Register } from '../registers/records'
import { useBranchRegisters } from './useBranchRegisters'
import { useOtherBranches } from './useOtherBranches'
import { useTransferWrites } from './useTransferWrites'

/**
 * What destination holds depends on to: the id of a register or the id of a branch. The schema
 * does not tell the two apart, so the form has to keep them in step. An amount of 0.01 passes, 0
 * does not.
 */
const schema = z.object({
  to: z.enum(['register', 'branch']),
  destination: requiredText(),
  amount: z.number().min(0.01),
  date: z.iso.date(),
  notes: optionalText(),
})

/** Moves cash to another register of the branch, at once, or to another branch, which takes it when it arrives. */
export function CashTransferDialog({
  register,
  ...dialog
}: {
  /**
   * The register the cash leaves. Its branch decides which destinations are offered, and the
   * remainder is counted from its balance: 500 less 120 shows 380.
   */
  register: Register
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  return (
    <Drawer {...dialog}>
      <DrawerContent title={t('cashTransfer.title')}>
        <Entries register={register} onDone={() => dialog.onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ register, onDone }: { register: Register; onDone: () => void }) {
  const { t } = useLanguage()
  const { moveToRegister, sendToBranch } = useTransferWrites()
  const here = useBranchRegisters(register.branch_id)
  const branches = useOtherBranches(register.branch_id).data
  const form = useForm(schema, {
    defaultValues: { to: 'register', date: getPolishToday() },
  })
  // The amount has no default, so it is undefined until one is entered, and the sums below count
  // it as 0.
  const [to, amount] = useWatch({ control: form.control, name: ['to', 'amount'] })
  const isFar = to === 'branch'
  // Empty while the data loads, in both cases. The near list leaves out the source register, so
  // cash cannot be moved to where it already is.
  const options = isFar
    ? (branches ?? []).map(({ id, name, address_city }) => ({
        value: id,
        label: address_city ? `${name} — ${address_city}` : name,
      }))
    : here.optionsWithout(register.id)
  // True only once the list has arrived and offers nothing, so loading does not show the notice. A
  // branch with a single register loads one row, which optionsWithout drops: 1 - 1 = 0 options,
  // and the submit button is disabled.
  const hasNone = Boolean(isFar ? branches : here.registers) && options.length === 0

  // The kind is taken out of the entries because the choice of write already carries it.
  const send = async ({ to: _to, ...entries }: z.output<typeof schema>) => {
    if (!(await (isFar ? sendToBranch : moveToRegister)(register.id, entries))) return false
    onDone()
  }
  const button = () => {
    if (!amount) return t(isFar ? 'cashTransfer.sendNothing' : 'cashTransfer.transferNothing')
    return t(isFar ? 'cashTransfer.send' : 'cashTransfer.transfer', { sum: formatMoney(amount) })
  }
  return (
    <Form
      form={form}
      onSubmit={send}
      foot={
        <ActionBar
          label={t('cash.willRemain', { balance: formatAmount(register.current_balance) })}
          sum={register.current_balance - (amount ?? 0)}
        >
          <Button onClick={onDone}>{t('cash.cancel')}</Button>
          <SubmitButton disabled={hasNone}>{button()}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="to">
        {(field) => (
          <Strip
            {...field}
            aria-label={t('cashTransfer.where')}
            options={[
              { value: 'register', label: t('cashTransfer.samebranchTransfer') },
              { value: 'branch', label: t('cashTransfer.interBranchTransfer') },
            ]}
            onValueChange={(value) => {
              field.onValueChange(value)
              // An id picked under one kind means nothing under the other, and would otherwise be
              // sent to the wrong write. Amount, date and notes are kept.
              form.resetField('destination')
            }}
          />
        )}
      </FormField>
      {hasNone ? (
        <p>{t(isFar ? 'cashTransfer.noOtherBranches' : 'cashTransfer.noOtherRegisters')}</p>
      ) : (
        <FormField
          form={form}
          name="destination"
          label={t(isFar ? 'cashTransfer.destinationBranch' : 'cashTransfer.destinationRegister')}
        >
          {(field) => (
            <Select
              {...field}
              options={options}
              placeholder={t(isFar ? 'cashTransfer.selectDestinationBranch' : 'cashTransfer.selectDestinationRegister')}
            />
          )}
        </FormField>
      )}
      <FormField form={form} name="amount" label={t('cash.amountLabel')}>
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="date" label={t('cash.date')}>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="notes" label={t('cash.notesLabel')}>
        {(field) => <Textarea {...field} rows={2} />}
      </FormField>
      {(amount ?? 0) > register.current_balance && <Alert variant="wait">{t('cash.tooLittle')}</Alert>}
      {isFar && !hasNone && <Alert>{t('cashTransfer.inTransitInfo')}</Alert>}
    </Form>
  )
}
