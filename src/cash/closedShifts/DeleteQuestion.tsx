/*
 * Asks for confirmation, deletes the shift and reports the outcome in a toast. The parent controls
 * it through `shiftId`: an id opens the dialog, null closes it. A failure leaves the dialog open
 * for another try, while a success calls `onClose` and then `onDeleted`.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  formatMoney,
  toast,
} from '@/core/ui'
import { deleteShift } from './corrections'
import { useBalanceWithout } from './useBalanceWithout'

/** Asks before a shift is deleted with all that it booked. */
export function DeleteQuestion({
  shiftId,
  onClose,
  onDeleted,
}: {
  shiftId: string | null
  onClose: () => void
  onDeleted: () => void
}) {
  const { t } = useLanguage()
  const [isDeleting, setDeleting] = useState(false)
  // A balance of 0 is still shown, because the check below is for a number and not for a truthy
  // value.
  const { data: balance } = useBalanceWithout(shiftId)
  const remove = async () => {
    setDeleting(true)
    const problem = await deleteShift(shiftId!)
    setDeleting(false)
    // Only null means success. An empty string is a failure without a text of its own, so it falls
    // through to the general message.
    if (problem !== null)
      return toast({
        title: t('closedShifts.error'),
        description: problem || t('closedShifts.notRemoved'),
        variant: 'destructive',
      })
    toast({ title: t('closedShifts.removed'), description: t('closedShifts.removedText') })
    onClose()
    onDeleted()
  }
  // Dismissing is ignored while the deletion runs, just as the cancel button is disabled, so the
  // outcome arrives with the dialog still in place.
  return (
    <AlertDialog open={Boolean(shiftId)} onOpenChange={(isOpen) => !isOpen && !isDeleting && onClose()}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{t('closedShifts.removeTitle')}</AlertDialogTitle>
          <AlertDialogDescription>
            {t('closedShifts.removeText')}
            {typeof balance === 'number' && (
              <b className="mt-3 block">{t('closedShifts.removeBalance', { balance: formatMoney(balance) })}</b>
            )}
          </AlertDialogDescription>
        </AlertDialogHeader>
        <AlertDialogFooter>
          <Button disabled={isDeleting} onClick={onClose}>
            {t('closedShifts.cancel')}
          </Button>
          <Button variant="danger" busy={isDeleting} onClick={remove}>
            {t('closedShifts.removeShift')}
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
