/*
 * Asks a manager for a PIN in a dialog and runs the given action once that PIN is accepted. What
 * is typed passes through asPin into state, submitting the form starts the check, and refusalOfPin
 * answers with null or with a reason, which is shown at the field. The dialog does not close
 * itself after an approval: it stays until the component that renders it takes it away.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  PasswordInput,
} from '@/core/ui'
import { asPin, refusalOfPin, SHORTEST_PIN } from '@/pos/shifts'

/** A manager agrees to a void, where the branch asks for that. */
export function ManagerPinDialog({
  branchId,
  orderNumber,
  onApproved,
  onClose,
}: {
  branchId: string
  orderNumber: number
  onApproved: () => Promise<unknown>
  onClose: () => void
}) {
  const { t } = useLanguage()
  const [pin, setPin] = useState('')
  const [refusal, setRefusal] = useState<string>()
  const [isChecking, setChecking] = useState(false)
  const check = async () => {
    setChecking(true)
    const reason = await refusalOfPin(branchId, pin)
    // The action's result is not looked at. When it resolves without the dialog being taken away,
    // the PIN is still in the field and can be submitted again.
    if (reason === null) await onApproved()
    else {
      setRefusal(reason)
      // An empty PIN is shorter than SHORTEST_PIN, so the button stays disabled until a new one is
      // typed. The reason stays visible meanwhile.
      setPin('')
    }
    setChecking(false)
  }
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <form
          className="grid gap-4"
          onSubmit={(event) => {
            // Without this the browser would submit the form itself and reload the page.
            event.preventDefault()
            if (pin.length >= SHORTEST_PIN) void check()
          }}
        >
          <DialogHeader>
            <DialogTitle>{t('till.voidOrder', { number: orderNumber })}</DialogTitle>
            <DialogDescription>{t('till.managerVoids')}</DialogDescription>
          </DialogHeader>
          <Field label={t('till.managerPin')} error={refusal}>
            <PasswordInput
              // oxlint-disable-next-line jsx-a11y/no-autofocus -- nothing else is asked here
              autoFocus
              inputMode="numeric"
              autoComplete="one-time-code"
              value={pin}
              onValueChange={(typed) => setPin(asPin(typed))}
            />
          </Field>
          <DialogFooter>
            <Button onClick={onClose}>{t('till.return')}</Button>
            <Button type="submit" variant="danger" disabled={pin.length < SHORTEST_PIN} busy={isChecking}>
              {t('till.cancelOrder')}
            </Button>
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  )
}
