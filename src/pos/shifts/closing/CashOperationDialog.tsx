/*
 * Asks for the direction, amount and reason of a cash movement and hands them to onAdd together
 * with an id made here. The outer dialog opens and closes, while the inner form holds what is
 * typed. The form closes itself once onAdd answers that the movement was added.
 */
import { useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  MoneyInput,
  Strip,
  TextInput,
} from '@/core/ui'
import type { useCashierShift } from '../shift/useCashierShift'

type AddOperation = ReturnType<typeof useCashierShift>['addCashOperation']

/** A cashier notes what he puts into his drawer or takes out of it, such as for lemons from next door. */
export function CashOperationDialog({
  open,
  onClose,
  onAdd,
}: {
  open: boolean
  onClose: () => void
  onAdd: AddOperation
}) {
  // The form exists only while the dialog is open, so the next opening starts with empty fields
  // and a new id.
  return (
    <Dialog open={open} onOpenChange={(isOpen) => !isOpen && onClose()}>
      <DialogContent>{open && <Operation onClose={onClose} onAdd={onAdd} />}</DialogContent>
    </Dialog>
  )
}

function Operation({ onClose, onAdd }: { onClose: () => void; onAdd: AddOperation }) {
  const { t } = useLanguage()
  const [kind, setKind] = useState<'cash_in' | 'cash_out'>('cash_out')
  const [amount, setAmount] = useState<number | null>(null)
  const [reason, setReason] = useState('')
  const [isBusy, setBusy] = useState(false)
  // sent once more because no answer came, it is the same
  const id = useRef(crypto.randomUUID())
  // The amount cannot be null here, because the save button is disabled without an amount above
  // zero and a reason that is more than spaces.
  const add = async () => {
    setBusy(true)
    // A false answer leaves the form open with its fields and the same id, so pressing save again
    // sends the same operation and not a second one.
    const isAdded = await onAdd(kind, amount!, reason.trim(), id.current)
    setBusy(false)
    if (isAdded) onClose()
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('closeShift.operation')}</DialogTitle>
      </DialogHeader>
      <div className="grid gap-4">
        <Strip
          aria-label={t('closeShift.operation')}
          options={[
            { value: 'cash_out', label: t('closeShift.payOut') },
            { value: 'cash_in', label: t('closeShift.payIn') },
          ]}
          value={kind}
          onValueChange={setKind}
        />
        <Field label={t('closeShift.operationAmount')}>
          <MoneyInput value={amount} onValueChange={setAmount} />
        </Field>
        <Field label={t('ownShift.reason')}>
          <TextInput value={reason} onValueChange={setReason} placeholder={t('ownShift.reasonSuch')} />
        </Field>
      </div>
      <DialogFooter>
        <Button disabled={isBusy} onClick={onClose}>
          {t('closeShift.cancel')}
        </Button>
        <Button variant="primary" busy={isBusy} disabled={!amount || amount <= 0 || !reason.trim()} onClick={add}>
          {t('closeShift.save')}
        </Button>
      </DialogFooter>
    </>
  )
}
