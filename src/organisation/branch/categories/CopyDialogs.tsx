/*
 * Two dialogs carry categories between branches: one gives this branch's own to several others,
 * the other takes those of a single branch. Both keep the choice in local state, start with
 * nothing chosen and hold their main button disabled until there is a choice. The mutations in
 * `changes` do the work; success closes the dialog, failure leaves it open with the choice intact.
 * Since `open` is fixed, the parent shows and hides them by mounting, which also resets the
 * choice.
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
  Picker,
  RadioGroup,
} from '@/core/ui'
import type { ExpenseCategory, OtherBranch, useCategoryChanges } from './useExpenseCategories'

interface CopyProps {
  branches: OtherBranch[]
  changes: ReturnType<typeof useCategoryChanges>
  onClose: () => void
}

const optionsOf = (branches: OtherBranch[]) => branches.map(({ id, name }) => ({ value: id, label: name }))
/**
 * As the rejection handler it settles the promise, so a failed copy neither closes the dialog nor
 * ends as an unhandled rejection.
 */
const ignore = () => {} // the user has been told

export function CopyCategories({ own, branches, changes, onClose }: CopyProps & { own: ExpenseCategory[] }) {
  const { t } = useLanguage()
  const [chosen, setChosen] = useState<string[]>([])
  const copy = () => {
    // The ids are turned back into branches because `copyTo` needs the names for its error text.
    // The order is that of the list: with A, B and C shown, choosing C and then A copies to A
    // first.
    const targets = branches.filter(({ id }) => chosen.includes(id))
    return changes.copyTo.mutateAsync({ own, targets }).then(onClose, ignore)
  }
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('expenseCategories.copy')}</DialogTitle>
          <DialogDescription>{t('expenseCategories.copyText')}</DialogDescription>
        </DialogHeader>
        <Picker
          aria-label={t('expenseCategories.copy')}
          options={optionsOf(branches)}
          value={chosen}
          onValueChange={setChosen}
        />
        <DialogFooter>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <Button variant="primary" disabled={!chosen.length} onClick={copy}>
            {t('expenseCategories.copy')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}

export function ImportCategories({ branches, changes, onClose }: CopyProps) {
  const { t } = useLanguage()
  // Null until a branch is picked. The import button is disabled for as long, and the non-null
  // assertion in its click handler rests on that.
  const [source, setSource] = useState<string | null>(null)
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('expenseCategories.import')}</DialogTitle>
          <DialogDescription>{t('expenseCategories.importText')}</DialogDescription>
        </DialogHeader>
        <Field label={t('expenseCategories.sourceBranch')}>
          <RadioGroup options={optionsOf(branches)} value={source} onValueChange={setSource} />
        </Field>
        <DialogFooter>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <Button
            variant="primary"
            disabled={!source}
            onClick={() => changes.importFrom.mutateAsync(source!).then(onClose, ignore)}
          >
            {t('expenseCategories.import')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
