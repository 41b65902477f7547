/*
 * Puts a question between the delete button and deleteReport, and reports the outcome in a toast.
 * On success the dialog closes and the parent is told to reload; on failure it stays open.
 */
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  toast,
} from '@/core/ui'
import type { FiscalConfirmationRow } from './confirmations'
import { deleteReport } from './correct'

/** Asks before a confirmation is deleted: its register then waits to be confirmed again. */
export function Removal({
  open,
  report,
  onClose,
  onRemoved,
}: {
  open: boolean
  report: FiscalConfirmationRow
  onClose: () => void
  /**
   * Called only after a successful deletion; whatever it returns is not awaited.
   */
  onRemoved: () => unknown
}) {
  const { t } = useLanguage()
  const remove = async () => {
    try {
      await deleteReport(report)
    } catch (error) {
      console.error('Error deleting fiscal report:', error)
      const description = failureText(error) || t('fiscalConfirmations.notRemoved')
      // Leaving here skips the success toast, onClose and onRemoved, so the report stays in the
      // list and the user can press the button again.
      return void toast({ title: t('fiscalConfirmations.removeFailed'), description, variant: 'destructive' })
    }
    toast({ title: t('fiscalConfirmations.removed') })
    // Closes first, so the dialog does not wait for the list to be read again.
    onClose()
    void onRemoved()
  }
  return (
    <AlertDialog open={open} onOpenChange={onClose}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{t('fiscalConfirmations.removeTitle')}</AlertDialogTitle>
          <AlertDialogDescription>{t('fiscalConfirmations.removeText')}</AlertDialogDescription>
        </AlertDialogHeader>
        <AlertDialogFooter>
          <Button onClick={onClose}>{t('fiscalConfirmations.cancel')}</Button>
          <Button variant="danger" onClick={remove}>
            {t('fiscalConfirmations.removeReport')}
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
