/*
 * Asks for a reason in a dialog and hands it to onDismiss. The caller holds the open and busy
 * states, so it is also the caller who closes the dialog once the reason is saved.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  Textarea,
} from '@/core/ui'

/**
 * What the dialog passes on to Reason untouched.
 */
interface Asked {
  busy: boolean
  onDismiss: (reason: string) => Promise<void>
}

/** Asks why an entry is missing. */
export function DismissDialog({ open, onClose, ...asked }: Asked & { open: boolean; onClose: () => void }) {
  const { t } = useLanguage()
  // The dialog reports opening and closing alike. Only closing is passed on, since opening is up
  // to the caller.
  return (
    <Dialog open={open} onOpenChange={(next) => !next && onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('dashboard.dismissTitle')}</DialogTitle>
        </DialogHeader>
        <Reason {...asked} />
      </DialogContent>
    </Dialog>
  )
}

/**
 * The text typed lives here and leaves only through onDismiss, exactly as typed and possibly
 * empty. Nothing here closes the dialog after confirming, so a failed save can leave it standing.
 */
function Reason({ busy, onDismiss }: Asked) {
  const { t } = useLanguage()
  const [reason, setReason] = useState('')
  return (
    <>
      <Field label={t('dashboard.dismissReasonLabel')}>
        <Textarea
          rows={3}
          value={reason}
          onValueChange={setReason}
          placeholder={t('dashboard.dismissReasonPlaceholder')}
        />
      </Field>
      <DialogFooter>
        <DialogClose>
          <Button>{t('common.cancel')}</Button>
        </DialogClose>
        <Button variant="primary" busy={busy} onClick={() => onDismiss(reason)}>
          {t('dashboard.dismissConfirm')}
        </Button>
      </DialogFooter>
    </>
  )
}
