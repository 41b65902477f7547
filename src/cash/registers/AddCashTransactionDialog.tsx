/*
 * Shows a drawer with a form for one cash movement and books it in the given register. What is
 * typed yields a signed effect, which feeds the wording of the button, the balance shown beside it
 * and the warning about too little cash. For a date before today that forecast is replaced by a
 * note. The drawer closes only after the movement was accepted.
 */
import { useWatch } from 'react-hook-form'
import type { z } from 'zod'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  Button,
  Drawer,
  DrawerContent,
  Form,
  formatAmount,
  formatMoney,
  SubmitButton,
  useForm,
} from '@/core/ui'
import { MovementFields, movementSchema, useEffectOf } from './movementForm'
import type { Register } from './records'
import { useMovementWrites } from './useMovementWrites'

/** Books cash that comes into the register or leaves it. */
export function AddCashTransactionDialog({
  register,
  ...dialog
}: {
  register: Register
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  return (
    <Drawer {...dialog}>
      <DrawerContent title={t('cash.addCashTransaction')}>
        <Entries register={register} onDone={() => dialog.onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ register, onDone }: { register: Register; onDone: () => void }) {
  const { t } = useLanguage()
  const { addMovement } = useMovementWrites()
  const form = useForm(movementSchema, {
    defaultValues: {
      transaction_type: 'receipt',
      transaction_date: getPolishToday(),
    },
  })
  // The effect is signed: below zero, cash leaves the register. It is added to the balance as it
  // stands.
  const { isPayment, effect } = useEffectOf(form)
  // what was counted since then stays, so nobody can say here what will be inside
  const isEarlier = useWatch({ control: form.control, name: 'transaction_date' }) < getPolishToday()

  const add = async (entries: z.output<typeof movementSchema>) => {
    // When the write does not succeed, the drawer stays open and `onDone` is not called.
    if (!(await addMovement({ ...entries, cash_register_id: register.id }))) return false
    onDone()
  }
  const button = () => {
    // With an effect of 0 there is no sum to name, so the button has a wording of its own.
    if (!effect) return t(isPayment ? 'cash.payNothing' : 'cash.receiveNothing')
    // The verb already says which way the cash goes, so the sum is shown without its sign.
    return t(isPayment ? 'cash.pay' : 'cash.receive', { sum: formatMoney(Math.abs(effect)) })
  }
  // With 100 in the register and an effect of -120, the foot shows -20 and the warning appears. It
  // only warns; nothing here stops the form from being sent.
  return (
    <Form
      form={form}
      onSubmit={add}
      foot={
        <ActionBar
          {...(!isEarlier && {
            label: t(isPayment ? 'cash.willRemain' : 'cash.willBe', {
              balance: formatAmount(register.current_balance),
            }),
            sum: register.current_balance + effect,
          })}
        >
          <Button onClick={onDone}>{t('cash.cancel')}</Button>
          <SubmitButton>{button()}</SubmitButton>
        </ActionBar>
      }
    >
      <MovementFields form={form} />
      {isEarlier && <Alert>{t('cash.countsStay')}</Alert>}
      {!isEarlier && effect < 0 && register.current_balance + effect < 0 && (
        <Alert variant="wait">{t('cash.tooLittle')}</Alert>
      )}
    </Form>
  )
}
