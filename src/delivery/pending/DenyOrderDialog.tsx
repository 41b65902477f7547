/*
 * Asks for the reason of a denial and hands it to `onConfirm` as a text and an id. The dialog
 * shell passes its props on to `Reasons`, which holds the choice and the typed text. Sending and
 * closing after success are left to the parent, which also reports through `isPending` that an
 * answer is on its way.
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
  RadioGroup,
  Textarea,
} from '@/core/ui'
import { DENY_REASONS, type DenyReasonId } from './denyReasons'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  /**
   * Gets the label of the chosen reason, or the trimmed text under `other`, and the id beside it.
   */
  onConfirm: (reason: string, reasonId: DenyReasonId) => unknown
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
  orderDisplayId: number,
  onClose,
}: Omit<Props, 'open' | 'onOpenChange'> & { onClose: () => void }) {
  const { t } = useLanguage()
  // One reason is chosen from the start, so the order can be denied without touching the list.
  const [reasonId, setReasonId] = useState<DenyReasonId>('no_ingredients')
  const [typed, setTyped] = useState('')
  // The label passed on comes from `DENY_REASONS`, while the cashier reads a translated one. The
  // `!` relies on that list having an entry for each id but `other`; one without an entry would
  // throw here. Under `other`, a text of spaces trims to nothing and keeps the button disabled.
  const reason = reasonId === 'other' ? typed.trim() : DENY_REASONS.find(({ id }) => id === reasonId)!.label
  // Both buttons are disabled while the answer is on its way, so a second press cannot send it
  // again.
  return (
    <div className="grid gap-5">
      <DialogHeader>
        <DialogTitle>
          {number ? t('deliveryPending.denyTitleOf', { number }) : t('deliveryPending.denyTitle')}
        </DialogTitle>
        <DialogDescription>{t('deliveryPending.denyText')}</DialogDescription>
      </DialogHeader>
      <Field label={t('deliveryPending.denyReason')}>
        <RadioGroup
          className="grid items-start gap-x-4 md:grid-cols-2"
          value={reasonId}
          onValueChange={setReasonId}
          options={DENY_REASONS.map(({ id }) => ({ value: id, label: t(`deliveryPending.reasons.${id}`) }))}
        />
      </Field>
      {reasonId === 'other' && (
        <Textarea
          aria-label={t('deliveryPending.denyReason')}
          placeholder={t('deliveryPending.denyHint')}
          value={typed}
          onValueChange={setTyped}
        />
      )}
      <DialogFooter>
        <Button disabled={isPending} onClick={onClose}>
          {t('deliveryPending.denyKeep')}
        </Button>
        <Button
          variant="danger"
          busy={isPending}
          disabled={isPending || !reason}
          onClick={() => onConfirm(reason, reasonId)}
        >
          {isPending ? t('deliveryPending.denying') : t('deliveryPending.denyOrder')}
        </Button>
      </DialogFooter>
    </div>
  )
}
