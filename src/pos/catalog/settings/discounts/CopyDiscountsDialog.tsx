/*
 * Copies all discounts of one branch to other branches that the user ticks. The outer component is
 * only the frame, and its open state belongs to the caller; `CopyForm` keeps the choice and runs
 * the mutation. After a successful copy the form reports back and the frame asks the caller to
 * close.
 */
import { useState } from 'react'
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  Button,
  CheckboxGroup,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '@/core/ui'
import { useCopyDiscounts } from './useDiscounts'

/**
 * `count` only feeds the note in the header. The copy itself is asked for by branch ids, so the
 * number has no influence on what is copied.
 */
interface CopyProps {
  branchId: string
  /** how many discounts the branch has */
  count: number
  /** where they can be copied to */
  branches: Branch[]
}

export const CopyDiscountsDialog = ({
  open,
  onOpenChange,
  ...rest
}: CopyProps & { open: boolean; onOpenChange: (open: boolean) => void }) => {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('posConfig.discounts.copyTitle')}</DialogTitle>
          <DialogDescription>{t('posConfig.discounts.copyNote', { number: rest.count })}</DialogDescription>
        </DialogHeader>
        <CopyForm {...rest} onCopied={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  )
}

function CopyForm({ branchId, branches, onCopied }: CopyProps & { onCopied: () => void }) {
  const { t } = useLanguage()
  // Holds branch ids. Select all replaces the list instead of adding to it, so no id gets in
  // twice; with two of five ticked the line above the list reads “Chosen: 2 of 5”.
  const [chosen, setChosen] = useState<string[]>([])
  // The source branch is fixed here, while the targets are passed with each `mutate` call.
  const copy = useCopyDiscounts(branchId)
  // The copy button stays disabled while nothing is ticked, so no copy starts with an empty list
  // of targets. `onCopied` is given as `onSuccess`, so a failed copy leaves the dialog open with
  // its ticks in place for another try.
  return (
    <>
      <div className="flex flex-wrap items-center gap-x-2">
        <p className="mr-auto text-sm text-soft">
          {t('posConfig.discounts.chosen', { chosen: chosen.length, all: branches.length })}
        </p>
        <Button variant="plain" onClick={() => setChosen(branches.map(({ id }) => id))}>
          {t('posConfig.page.selectAll')}
        </Button>
        <Button variant="plain" onClick={() => setChosen([])}>
          {t('posConfig.page.deselect')}
        </Button>
      </div>
      {branches.length ? (
        <CheckboxGroup
          aria-label={t('posConfig.discounts.branches')}
          className="max-h-72 overflow-y-auto"
          options={branches.map(({ id, name }) => ({ value: id, label: name }))}
          value={chosen}
          onValueChange={setChosen}
        />
      ) : (
        <p className="text-soft">{t('posConfig.discounts.noOthers')}</p>
      )}
      <DialogFooter>
        <DialogClose>
          <Button>{t('common.cancel')}</Button>
        </DialogClose>
        <Button
          variant="primary"
          disabled={chosen.length === 0}
          busy={copy.isPending}
          onClick={() => copy.mutate(chosen, { onSuccess: onCopied })}
        >
          {t('posConfig.discounts.copyTo', { count: chosen.length })}
        </Button>
      </DialogFooter>
    </>
  )
}
