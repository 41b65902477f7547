/*
 * Announces the outcome of a quiz in a dialog: passed or not, the score, and either praise or the
 * required minimum. The parent controls whether it is open; the button and the dialog's own ways
 * of closing both end in onClose.
 */
import { CircleX, Trophy } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, Dialog, DialogContent, DialogTitle } from '@/core/ui'

/** One word, one figure, one way on. */
export function ResultDialog({
  open,
  passed,
  score,
  required,
  onClose,
}: {
  open: boolean
  passed: boolean
  score: number
  /**
   * Shown only after a failed attempt.
   */
  required: number
  /**
   * Has to make the parent set open to false, as the dialog keeps no state of its own.
   */
  onClose: () => void
}) {
  const { t } = useLanguage()
  const Sign = passed ? Trophy : CircleX
  return (
    <Dialog open={open} onOpenChange={(next) => !next && onClose()}>
      <DialogContent className="k-outcome" hideCloseButton>
        <Sign aria-hidden data-tone={passed ? undefined : 'wrong'} />
        <DialogTitle>{t(passed ? 'trainings.testPassed' : 'trainings.testNotPassed')}</DialogTitle>
        <strong>{score}%</strong>
        <p>{passed ? t('trainings.greatJob') : t('trainings.requiredMinimum', { score: required })}</p>
        <Button large variant="primary" onClick={onClose}>
          {t('trainings.ok')}
        </Button>
      </DialogContent>
    </Dialog>
  )
}
