/*
 * Lets an administrator type a new sign-in address for an employee twice and send it to the
 * backend. The outer dialog only keeps whether it is open; the inner part holds the entries and
 * swaps the fields for a confirmation once the change has succeeded.
 */
import { CircleCheck, Mail } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
  Field,
  notify,
  TextInput,
} from '@/core/ui'
import { useChangeEmail } from './useChangeEmail'

interface Props {
  targetUserId: string
  currentEmail: string
  employeeName: string
}

/** An administrator gives an employee another address to sign in with; it holds at once. */
export function AdminChangeEmailDialog(props: Props) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // The inner part is mounted only while the dialog is open, so each opening starts with empty
  // fields and without the last confirmation.
  return (
    <Dialog open={isOpen} onOpenChange={setOpen}>
      <DialogTrigger>
        <Button variant="plain" icon={Mail}>
          {t('changeEmail.change')}
        </Button>
      </DialogTrigger>
      <DialogContent>{isOpen && <NewAddress {...props} onClose={() => setOpen(false)} />}</DialogContent>
    </Dialog>
  )
}

function NewAddress({ targetUserId, currentEmail, employeeName, onClose }: Props & { onClose: () => void }) {
  const { t } = useLanguage()
  const [email, setEmail] = useState('')
  const [repeated, setRepeated] = useState('')
  // Kept from the first render. A successful change invalidates the employee query, so the prop
  // may turn into the new address while the dialog is still open.
  const [former] = useState(currentEmail)
  const [isDone, setDone] = useState(false)
  const change = useChangeEmail(targetUserId)
  const differs = email !== repeated

  const submit = async () => {
    if (differs) notify.error(t('changeEmail.different'))
    else if (email.trim().toLowerCase() === former.toLowerCase()) notify.error(t('changeEmail.same'))
    else setDone(await change(email))
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('changeEmail.title')}</DialogTitle>
        <DialogDescription>
          {t('changeEmail.whose')} <b>{employeeName}</b>
        </DialogDescription>
      </DialogHeader>
      {isDone ? (
        <>
          <p className="flex items-center gap-2">
            <CircleCheck aria-hidden className="text-herb" /> {t('changeEmail.done')}
          </p>
          <DialogFooter>
            <Button onClick={onClose}>{t('common.close')}</Button>
          </DialogFooter>
        </>
      ) : (
        <div className="grid gap-5">
          <Field label={t('changeEmail.current')}>
            <TextInput readOnly value={former} />
          </Field>
          <Field label={t('changeEmail.new')}>
            <TextInput
              type="email"
              autoComplete="off"
              placeholder="jan.kowalski@example.com"
              value={email}
              onValueChange={setEmail}
            />
          </Field>
          <Field label={t('changeEmail.repeat')} error={repeated !== '' && differs && t('changeEmail.different')}>
            <TextInput
              type="email"
              autoComplete="off"
              placeholder="jan.kowalski@example.com"
              value={repeated}
              onValueChange={setRepeated}
            />
          </Field>
          <Alert>{t('changeEmail.atOnce')}</Alert>
          <DialogFooter>
            <DialogClose>
              <Button>{t('common.cancel')}</Button>
            </DialogClose>
            <Button variant="primary" icon={Mail} disabled={!email || differs} onClick={submit}>
              {t('changeEmail.change')}
            </Button>
          </DialogFooter>
        </div>
      )}
    </>
  )
}
