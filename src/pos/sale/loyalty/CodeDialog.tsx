/*
 * Takes a code from the keyboard, has it checked by the validateCode that the parent passes in,
 * and hands a good one to onApply. Only the typed text is state here; the busy flag comes from the
 * same lookup as the check. A refused code leaves the dialog open with the text in place, so it
 * can be corrected. An accepted one clears the field, closes the dialog and is confirmed by name.
 */
import { type SyntheticEvent, useState } from 'react'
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
  notify,
  TextInput,
} from '@/core/ui'
import type { AppliedLoyaltyCode } from '../cart/state'
import type { useLoyaltyLookup } from './useLoyaltyLookup'

/**
 * The lower limit counts trimmed text, the upper one is the field's maxLength and counts spaces
 * too.
 */
const [SHORTEST, LONGEST] = [6, 8]

interface Props extends Pick<ReturnType<typeof useLoyaltyLookup>, 'isValidating' | 'validateCode'> {
  open: boolean
  onClose: () => void
  onApply: (code: AppliedLoyaltyCode) => void
}

/** A reward that the guest took in the app, or a coupon. */
export function CodeDialog({ open, onClose, onApply, isValidating, validateCode }: Props) {
  const { t } = useLanguage()
  const [code, setCode] = useState('')
  const apply = async (event: SyntheticEvent) => {
    event.preventDefault()
    // Five characters and a space fill six places but trim to five, so they are not sent. A second
    // submit during a check is dropped as well.
    if (code.trim().length < SHORTEST || isValidating) return
    const found = await validateCode(code)
    // Null carries no message: the guest changed while the answer was on its way, so there is
    // nobody to tell.
    if (!found) return
    // Only the failure has an error key, so past this point the result is a code that can be
    // applied.
    if ('error' in found) {
      notify.error(found.error)
      return
    }
    onApply(found)
    setCode('')
    onClose()
    notify.success(t('till.codeApplied', { name: found.name }))
  }
  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent>
        <form className="grid gap-5" onSubmit={apply}>
          <DialogHeader>
            <DialogTitle>{t('till.applyReward')}</DialogTitle>
            <DialogDescription>{t('till.applyRewardText')}</DialogDescription>
          </DialogHeader>
          <Field label={t('till.code')}>
            <TextInput
              // oxlint-disable-next-line jsx-a11y/no-autofocus -- nothing else is asked
              autoFocus
              autoComplete="off"
              maxLength={LONGEST}
              placeholder={t('till.codeSuch')}
              className="text-center font-mono text-2xl tracking-widest"
              value={code}
              onValueChange={(typed) => setCode(typed.toUpperCase())}
            />
          </Field>
          <DialogFooter>
            <Button type="submit" variant="primary" busy={isValidating} disabled={code.trim().length < SHORTEST}>
              {t('common.apply')}
            </Button>
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  )
}
