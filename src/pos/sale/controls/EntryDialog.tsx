import type { MouseEvent } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, DialogFooter } from '@/core/ui'
import { ChoiceDialog, type ChoiceDialogProps } from './ChoiceDialog'

/** Asks for one figure. The Enter key confirms it. */
export function EntryDialog({
  confirm,
  isReady = true,
  onConfirm,
  children,
  ...rest
}: Omit<ChoiceDialogProps, 'size'> & { confirm: string; isReady?: boolean; onConfirm: () => void }) {
  const { t } = useLanguage()
  // the Enter key presses the button, too; submitting a form would take a browser longer than the answer itself
  const press = (event: MouseEvent) => {
    event.preventDefault()
    onConfirm()
  }
  return (
    <ChoiceDialog {...rest}>
      <form>
        {children}
        <DialogFooter>
          <Button onClick={rest.onClose}>{t('common.cancel')}</Button>
          <Button type="submit" variant="primary" disabled={!isReady} onClick={press}>
            {confirm}
          </Button>
        </DialogFooter>
      </form>
    </ChoiceDialog>
  )
}
