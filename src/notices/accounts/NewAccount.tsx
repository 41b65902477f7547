/*
 * Shows a dialog that asks for the name of a new account and hands it to the gateway hook's
 * mutation. The outer component passes its two callbacks on to the form inside, which holds the
 * form state and the mutation. When the request succeeds, the form reports it, closes the dialog
 * and then tells the parent, which can go on to the pairing.
 */
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  notify,
  requiredText,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import { useAddWaAccount } from '../gateway/accounts'

const schema = z.object({ name: requiredText() })

interface Props {
  onClose: () => void
  onAdded: () => void
}

export function NewAccount({ open, ...rest }: Props & { open: boolean }) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={rest.onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('notices.accounts.addTitle')}</DialogTitle>
        </DialogHeader>
        <AccountForm {...rest} />
      </DialogContent>
    </Dialog>
  )
}

function AccountForm({ onClose, onAdded }: Props) {
  const { t } = useLanguage()
  const add = useAddWaAccount()
  const form = useForm(schema)
  // Watched so that the button below follows the typing: a name of three blanks trims to an empty
  // text and keeps it disabled.
  const name = useWatch({ control: form.control, name: 'name' })
  return (
    <Form
      form={form}
      onSubmit={async (entries) => {
        // The return in the catch also skips the steps below, so a failed request neither closes
        // the dialog nor starts the pairing.
        try {
          await add.mutateAsync(entries)
        } catch (error) {
          return { form: `${t('notices.accounts.failed')}: ${failureText(error)}` }
        }
        notify.success(t('notices.accounts.added'))
        onClose()
        onAdded()
      }}
      foot={
        <DialogFooter>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton disabled={!name?.trim()}>
            {t(add.isPending ? 'notices.accounts.adding' : 'common.add')}
          </SubmitButton>
        </DialogFooter>
      }
    >
      <FormField form={form} name="name" label={t('notices.accounts.name')} help={t('notices.accounts.codeFollows')}>
        {(field) => <TextInput {...field} placeholder={t('notices.accounts.nameSuch')} />}
      </FormField>
    </Form>
  )
}
