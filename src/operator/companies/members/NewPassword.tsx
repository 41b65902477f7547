/*
 * Shows a newly made password in a dialog with a button to copy it. The parent opens it by setting
 * `made` and closes it by clearing that again, so no open state is kept here.
 */
import { Copy } from 'lucide-react'
import { copyText } from '@/core/copyText'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  notify,
  useLast,
} from '@/core/ui'

/** Told once: it stays until the operator has passed it on. */
export function NewPassword({
  made,
  onClose,
}: {
  made: { email: string; password: string } | null
  onClose: () => void
}) {
  const { t } = useLanguage()
  // `made` turns null on closing, so the text is drawn from the last value kept. Before the first
  // password there is none, hence the optional reads below.
  const shown = useLast(made)
  const copy = async () => {
    // Success is announced only when the copying worked. Otherwise the password can still be
    // selected by hand, and select-all takes it whole.
    if (await copyText(shown!.password)) notify.success(t('operator.members.newPassword.copied'))
  }
  return (
    <Dialog open={made !== null} onOpenChange={(open) => !open && onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('operator.members.newPassword.made')}</DialogTitle>
          <DialogDescription>{t('operator.members.newPassword.once', { email: shown?.email })}</DialogDescription>
        </DialogHeader>
        <p className="rounded-md bg-paper px-3 py-2 text-lg font-bold select-all">
          <code>{shown?.password}</code>
        </p>
        <DialogFooter>
          <DialogClose>
            <Button>{t('common.close')}</Button>
          </DialogClose>
          <Button variant="primary" icon={Copy} onClick={() => void copy()}>
            {t('operator.members.newPassword.copy')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
