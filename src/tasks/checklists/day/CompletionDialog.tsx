/*
 * Asks for optional notes and then completes the list by its id. The parent holds whether the
 * dialog is open; this component holds the notes and closes the dialog only when the mutation
 * succeeds, so after a failure the notes are still there for another press. While the request
 * runs, the confirm button is busy.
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
  Textarea,
} from '@/core/ui'
import type { ChecklistInstance } from '../records/useChecklists'
import { useChecklistMutations } from '../records/useChecklistMutations'

/** For a list that has nothing left to tick and was not finished by its last tick. */
export function CompletionDialog({
  list,
  open,
  onOpenChange,
}: {
  list: ChecklistInstance
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  const { completeChecklist } = useChecklistMutations()
  // The parent keeps this component mounted while the dialog is closed, so notes survive a cancel
  // and are there when it opens again. They are sent as an empty string when nobody typed any.
  const [notes, setNotes] = useState('')
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('checklists.completeTitle')}</DialogTitle>
          <DialogDescription>{list.checklist_templates?.name}</DialogDescription>
        </DialogHeader>
        <Field label={t('checklists.notesOptional')}>
          <Textarea placeholder={t('checklists.notesPlaceholder')} value={notes} onValueChange={setNotes} />
        </Field>
        <DialogFooter>
          <Button onClick={() => onOpenChange(false)}>{t('checklists.cancel')}</Button>
          <Button
            variant="primary"
            busy={completeChecklist.isPending}
            onClick={() =>
              completeChecklist.mutate({ instanceId: list.id, notes }, { onSuccess: () => onOpenChange(false) })
            }
          >
            {t('checklists.confirm')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
