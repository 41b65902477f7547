/*
 * Asks for consent before categories are written, listing by branch what the dry run counted. The
 * parent opens it by passing changes and closes it by taking them away; the component itself only
 * reports the choice through onApply and onClose. When the count names no branch, it says so and
 * offers nothing to apply.
 */
import { useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  useLast,
} from '@/core/ui'
import type { BranchCategory } from './startChoices'
import type { Changes } from './useContractorKsef'

/** Says what would change before it does, and stays until it has. */
export function AssignmentQuestion({
  changes,
  mode,
  chosen,
  isBusy,
  onApply,
  onClose,
}: {
  /**
   * Undefined keeps the dialog closed; any result of a count, also an empty one, opens it.
   */
  changes: Changes | undefined
  mode: 'fill' | 'overwrite'
  chosen: BranchCategory[]
  /**
   * True while the write runs. Escape and the cancel button then do nothing, so the question
   * cannot vanish before the outcome is known.
   */
  isBusy: boolean
  onApply: () => void
  onClose: () => void
}) {
  const { t, count } = useLanguage()
  const shown = useLast(changes ?? null)
  // Leaves out a zero part: 3 and 0 name the expenses alone, 3 and 2 name both with a comma
  // between. The comparisons give false for a zero, and filter drops it.
  const inWords = (expenses: number, splits: number) =>
    [expenses > 0 && count(expenses, 'contractors.expenses'), splits > 0 && count(splits, 'contractors.ksef.splits')]
      .filter(Boolean)
      .join(', ')
  // Before any count there is no shown, and the comparison gives false; only a finished count with
  // an empty list makes this true.
  const isNothing = shown?.per_branch.length === 0
  return (
    <AlertDialog open={changes !== undefined} onOpenChange={(isOpen) => !isOpen && !isBusy && onClose()}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{t('contractors.ksef.confirm')}</AlertDialogTitle>
          {isNothing ? (
            <AlertDialogDescription>
              {t(mode === 'fill' ? 'contractors.ksef.nothingToFill' : 'contractors.ksef.nothingToChange')}
            </AlertDialogDescription>
          ) : (
            <AlertDialogDescription>
              {t(mode === 'fill' ? 'contractors.ksef.willFill' : 'contractors.ksef.willOverwrite')}
            </AlertDialogDescription>
          )}
        </AlertDialogHeader>
        {shown && !isNothing && (
          <>
            <ul className="list-disc pb-3 pl-5">
              {shown.per_branch.map(({ branch_id, branch_name, expenses, splits }) => (
                <li key={branch_id}>
                  {branch_name.trim()}: {inWords(expenses, splits)} →{' '}
                  <b>„{chosen.find((category) => category.branch_id === branch_id)?.name ?? '?'}”</b>
                </li>
              ))}
            </ul>
            <p>
              <b>{t('contractors.ksef.inAll', { changed: inWords(shown.expenses_updated, shown.splits_updated) })}</b>{' '}
              {t('contractors.ksef.noWayBack')}
            </p>
          </>
        )}
        <AlertDialogFooter>
          <AlertDialogCancel disabled={isBusy}>{t('contractors.cancel')}</AlertDialogCancel>
          {!isNothing && (
            <Button variant="primary" busy={isBusy} onClick={onApply}>
              {t('contractors.ksef.set')}
            </Button>
          )}
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
