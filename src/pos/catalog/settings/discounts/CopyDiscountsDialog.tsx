import { useState } from 'react'
import type { Branch } from '@/core/organisation'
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
}: CopyProps & { open: boolean; onOpenChange: (open: boolean) => void }) => (
  <Dialog open={open} onOpenChange={onOpenChange}>
    <DialogContent>
      <DialogHeader>
        <DialogTitle>Kopiuj rabaty do oddziałów</DialogTitle>
        <DialogDescription>
          Wybierz oddziały, do których chcesz skopiować wszystkie rabaty ({rest.count})
        </DialogDescription>
      </DialogHeader>
      <CopyForm {...rest} onCopied={() => onOpenChange(false)} />
    </DialogContent>
  </Dialog>
)

function CopyForm({ branchId, branches, onCopied }: CopyProps & { onCopied: () => void }) {
  const [chosen, setChosen] = useState<string[]>([])
  const copy = useCopyDiscounts(branchId)
  return (
    <>
      <div className="flex flex-wrap items-center gap-x-2">
        <p className="mr-auto text-sm text-soft">
          Wybrano: {chosen.length} z {branches.length}
        </p>
        <Button variant="plain" onClick={() => setChosen(branches.map(({ id }) => id))}>
          Zaznacz wszystkie
        </Button>
        <Button variant="plain" onClick={() => setChosen([])}>
          Odznacz
        </Button>
      </div>
      {branches.length ? (
        <CheckboxGroup
          aria-label="Oddziały"
          className="max-h-72 overflow-y-auto"
          options={branches.map(({ id, name }) => ({ value: id, label: name }))}
          value={chosen}
          onValueChange={setChosen}
        />
      ) : (
        <p className="text-soft">Brak innych oddziałów</p>
      )}
      <DialogFooter>
        <DialogClose>
          <Button>Anuluj</Button>
        </DialogClose>
        <Button
          variant="primary"
          disabled={chosen.length === 0}
          busy={copy.isPending}
          onClick={() => copy.mutate(chosen, { onSuccess: onCopied })}
        >
          Kopiuj do {chosen.length} oddziałów
        </Button>
      </DialogFooter>
    </>
  )
}
