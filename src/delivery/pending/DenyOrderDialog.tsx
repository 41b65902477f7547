import { useState } from 'react'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  RadioGroup,
  Textarea,
} from '@/core/ui'
import { DENY_REASONS, type DenyReasonId } from './denyReasons'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  onConfirm: (reason: string, reasonId: DenyReasonId) => void
  isPending: boolean
  orderDisplayId?: string | null
}

/** Why the restaurant does not take an order: the platform asks for it. */
export function DenyOrderDialog({ open, onOpenChange, ...rest }: Props) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <Reasons {...rest} onClose={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  )
}

function Reasons({
  onConfirm,
  isPending,
  orderDisplayId,
  onClose,
}: Omit<Props, 'open' | 'onOpenChange'> & { onClose: () => void }) {
  const [reasonId, setReasonId] = useState<DenyReasonId>('no_ingredients')
  const [typed, setTyped] = useState('')
  const reason = reasonId === 'other' ? typed.trim() : DENY_REASONS.find(({ id }) => id === reasonId)!.label
  return (
    <div className="grid gap-5">
      <DialogHeader>
        <DialogTitle>Odrzuć zamówienie{orderDisplayId && ` #${orderDisplayId}`}?</DialogTitle>
        <DialogDescription>
          Zamówienie zostanie odrzucone na platformie dostawczej. Podaj powód odrzucenia.
        </DialogDescription>
      </DialogHeader>
      <Field label="Powód odrzucenia">
        <RadioGroup
          value={reasonId}
          onValueChange={setReasonId}
          options={DENY_REASONS.map(({ id, label }) => ({ value: id, label }))}
        />
      </Field>
      {reasonId === 'other' && (
        <Textarea
          aria-label="Powód odrzucenia"
          placeholder="Podaj powód odrzucenia..."
          value={typed}
          onValueChange={setTyped}
        />
      )}
      <DialogFooter>
        <Button disabled={isPending} onClick={onClose}>
          Anuluj
        </Button>
        <Button variant="danger" disabled={isPending || !reason} onClick={() => onConfirm(reason, reasonId)}>
          {isPending ? 'Odrzucanie...' : 'Odrzuć zamówienie'}
        </Button>
      </DialogFooter>
    </div>
  )
}
