import { Copy, TriangleAlert } from 'lucide-react'
import { useRef } from 'react'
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
}) => (
  <Dialog open onOpenChange={onClose}>
    <DialogContent>
      <DialogHeader>
        <DialogTitle>{title}</DialogTitle>
      </DialogHeader>
      <div className="grid gap-5">
        <Alert variant="wait">
          <TriangleAlert aria-hidden />
          Zapisz dane teraz — hasło NIE będzie pokazane ponownie. Wpisz je na tablecie.
        </Alert>
        <Credential label="Login (email)" value={email} />
        <Credential label="Hasło" value={password} />
      </div>
      <DialogFooter>
        <Button variant="primary" onClick={onClose}>
          Zapisałem, zamknij
        </Button>
      </DialogFooter>
    </DialogContent>
  </Dialog>
)

function Credential({ label, value }: { label: string; value: string }) {
  const field = useRef<HTMLInputElement>(null)
  const copy = async () => {
    // a page that was not served safely has no clipboard: then at least the text is selected
    field.current?.select()
    await navigator.clipboard.writeText(value)
    toast({ title: 'Skopiowano' })
  }
  return (
    <div className="flex items-end gap-2">
      <Field label={label} className="min-w-0 flex-1">
        <TextInput ref={field} readOnly value={value} spellCheck={false} />
      </Field>
      <IconButton
        variant="quiet"
        icon={Copy}
        label={`Kopiuj: ${label}`}
        onClick={() => copy().catch(() => undefined)}
      />
    </div>
  )
}
