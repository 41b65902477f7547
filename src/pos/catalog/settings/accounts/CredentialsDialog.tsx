/*
 * Shows the login and password of an account in a dialog, with a button beside each to copy it.
 * The dialog keeps no open state: it is open as long as its parent renders it, and each way of
 * closing it ends in onClose, where the parent has to take it away. The credentials are only
 * passed in and displayed.
 */
import { Copy, TriangleAlert } from 'lucide-react'
import { useRef } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  IconButton,
  TextInput,
  toast,
} from '@/core/ui'

/** The one time that somebody sees the password of a shared till. */
export const CredentialsDialog = ({
  title,
  account: { email, password },
  onClose,
}: {
  title: string
  account: { email: string; password: string }
  onClose: () => void
}) => {
  const { t } = useLanguage()
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
        </DialogHeader>
        <div className="grid gap-5">
          <Alert variant="wait">
            <TriangleAlert aria-hidden />
            {t('posConfig.accounts.writeDown')}
          </Alert>
          <Credential label={t('posConfig.accounts.login')} value={email} />
          <Credential label={t('common.password')} value={password} />
        </div>
        <DialogFooter>
          <Button variant="primary" onClick={onClose}>
            {t('posConfig.accounts.written')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}

/**
 * The field is read-only rather than disabled, so its text can still be selected and copied by
 * hand.
 */
function Credential({ label, value }: { label: string; value: string }) {
  const { t } = useLanguage()
  const field = useRef<HTMLInputElement>(null)
  const copy = async () => {
    // a page that was not served safely has no clipboard: then at least the text is selected
    field.current?.select()
    // Without a clipboard this line throws, so the message that it was copied is skipped. The
    // click handler swallows the error, and the selection made before remains.
    await navigator.clipboard.writeText(value)
    toast({ title: t('posConfig.accounts.copied') })
  }
  return (
    <div className="flex items-end gap-2">
      <Field label={label} className="min-w-0 flex-1">
        <TextInput ref={field} readOnly value={value} spellCheck={false} />
      </Field>
      <IconButton
        variant="quiet"
        icon={Copy}
        label={t('posConfig.accounts.copyOne', { label })}
        onClick={() => copy().catch(() => undefined)}
      />
    </div>
  )
}
