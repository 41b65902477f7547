/*
 * A dialog with three ways out: file as it is, file the register as empty, or go back to counting.
 * It keeps no state; the parent opens it and acts on the callbacks.
 */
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
} from '@/core/ui'

/** Asks before a report is filed in which no notes and coins stand: is the register empty, or has nobody looked? */
export function UncountedQuestion({
  open,
  expected,
  onCount,
  onFile,
}: {
  open: boolean
  expected: number
  onCount: () => void
  /**
   * True states that the register was found empty; false files without that statement.
   */
  onFile: (isEmpty: boolean) => void
}) {
  const { t } = useLanguage()
  // Dismissing the dialog without pressing a button is treated like choosing to count, so it
  // cannot file anything by accident.
  return (
    <AlertDialog open={open} onOpenChange={(isOpen) => !isOpen && onCount()}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{t('dailyReports.uncounted.title')}</AlertDialogTitle>
          <AlertDialogDescription>
            {t('dailyReports.uncounted.text', { amount: formatMoney(expected) })}
          </AlertDialogDescription>
        </AlertDialogHeader>
        <AlertDialogFooter>
          <Button onClick={() => onFile(false)}>{t('dailyReports.uncounted.file')}</Button>
          <Button onClick={() => onFile(true)}>{t('dailyReports.uncounted.empty')}</Button>
          <Button variant="primary" onClick={onCount}>
            {t('dailyReports.uncounted.count')}
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
