/*
 * Asks for a reason and then ends a shift without a count of its cash. The parent opens the dialog
 * by handing over a shift id, while the reason and the busy flag live here. A failed request
 * leaves the dialog and the typed reason in place for another try; a successful one clears the
 * reason and calls onClose before onClosed.
 */
import { useState } from 'react'
import { closeShiftEmpty } from '@/cash'
import { useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  Field,
  Textarea,
  toast,
} from '@/core/ui'

/** Asks before a manager ends a shift that its cashier forgot: nobody will know what was in the drawer. */
export function CloseEmptyDialog({
  shiftId,
  onClose,
  onClosed,
}: {
  /**
   * Null keeps the dialog shut. The component itself stays mounted meanwhile, so its state
   * outlives each closing.
   */
  shiftId: string | null
  onClose: () => void
  onClosed: () => void
}) {
  const { t } = useLanguage()
  const [reason, setReason] = useState('')
  const [isBusy, setBusy] = useState(false)
  // Without the reset, the reason typed for one shift would wait in the field for the next one.
  const leave = () => {
    setReason('')
    onClose()
  }
  const close = async () => {
    setBusy(true)
    // The id can be asserted because the button is within reach only while the dialog is open. A
    // blank reason is sent as it is; nothing here demands one.
    const problem = await closeShiftEmpty(shiftId!, reason.trim())
    setBusy(false)
    // Only null means success. A failure may come without words of its own, and a plain truthiness
    // test would take that for success.
    if (problem !== null)
      return toast({
        title: t('closedShifts.error'),
        description: problem || t('closeEmpty.failed'),
        variant: 'destructive',
      })
    toast({ title: t('closeEmpty.done'), description: t('closeEmpty.doneText') })
    leave()
    onClosed()
  }
  // While the request runs, neither Cancel nor a dismissal of the dialog gets through, so the
  // shift id is not withdrawn halfway.
  return (
    <AlertDialog open={Boolean(shiftId)} onOpenChange={(isOpen) => !isOpen && !isBusy && leave()}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle>{t('closeEmpty.title')}</AlertDialogTitle>
          <AlertDialogDescription>{t('closeEmpty.text')}</AlertDialogDescription>
        </AlertDialogHeader>
        <Field label={t('closeEmpty.reason')}>
          <Textarea rows={2} placeholder={t('closeEmpty.example')} value={reason} onValueChange={setReason} />
        </Field>
        <AlertDialogFooter>
          <Button disabled={isBusy} onClick={leave}>
            {t('closedShifts.cancel')}
          </Button>
          <Button variant="danger" busy={isBusy} onClick={close}>
            {t('shiftPreview.closeEmpty')}
          </Button>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
