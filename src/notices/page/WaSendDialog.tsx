/*
 * Lets the reader write one WhatsApp message by hand and send it, through the queue or directly.
 * The outer component owns only the dialog frame, while the inner form holds the fields, sends
 * them and asks the frame to close after a success. The typed number is normalized on the way out,
 * not while it is being typed.
 */
import { z } from 'zod'
import { failureOf } from '@/core/queries'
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
  Select,
  SubmitButton,
  Switch,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import { accountName, useWaAccounts } from '../gateway/accounts'
import { useSendWaMessage } from '../gateway/messages'
import { normalizeWaPhone } from '../phones/waPhone'

const schema = z.object({
  account_id: z.string().default(''),
  phone: requiredText(),
  content: requiredText(),
  queue: z.boolean().default(true),
})

export function WaSendDialog({ open, onOpenChange }: { open: boolean; onOpenChange: (open: boolean) => void }) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('notices.send.title')}</DialogTitle>
        </DialogHeader>
        <SendForm onClose={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  )
}

function SendForm({ onClose }: { onClose: () => void }) {
  const { t } = useLanguage()
  // Counts as no accounts until the list arrives, so the sender field stays hidden then. The field
  // needs more than one account, connected or not, but offers just the connected ones: with two
  // accounts and one of them cut off it shows the automatic choice and one name.
  const accounts = useWaAccounts().data ?? []
  const send = useSendWaMessage()
  const form = useForm(schema)
  return (
    <Form
      form={form}
      onSubmit={async ({ account_id, phone, ...message }) => {
        try {
          // An account_id that is falsy spreads to nothing, so the request carries no such key and
          // the choice of account is left to the other side.
          await send.mutateAsync({
            ...message,
            phone: normalizeWaPhone(phone),
            ...(account_id && { account_id }),
          })
        } catch (error) {
          // Returning here skips both the success notice and onClose, so the dialog stays open and
          // the failure goes to the form.
          return { form: failureOf(error) }
        }
        // After phone and account_id are taken out, message holds content and queue; queue decides
        // whether the notice speaks of a queued or a sent message.
        notify.success(t(message.queue ? 'notices.send.queued' : 'notices.send.sent'))
        onClose()
      }}
      foot={
        <DialogFooter>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t(send.isPending ? 'notices.sending' : 'notices.send.action')}</SubmitButton>
        </DialogFooter>
      }
    >
      {accounts.length > 1 && (
        <FormField form={form} name="account_id" label={t('notices.send.from')}>
          {(field) => (
            <Select
              {...field}
              placeholder={t('notices.automatic')}
              options={[
                { value: '', label: t('notices.firstConnected') },
                ...accounts
                  .filter(({ connected }) => connected)
                  .map((account) => ({ value: account.id, label: accountName(account) })),
              ]}
            />
          )}
        </FormField>
      )}
      <FormField form={form} name="phone" label={t('notices.send.phone')} help={t('notices.send.phoneHelp')}>
        {(field) => <TextInput {...field} type="tel" placeholder="48123456789" />}
      </FormField>
      <FormField form={form} name="content" label={t('notices.send.text')}>
        {(field) => <Textarea {...field} rows={4} placeholder={t('notices.send.textSuch')} />}
      </FormField>
      <FormField form={form} name="queue">
        {(field) => <Switch {...field} label={t('notices.send.queue')} />}
      </FormField>
    </Form>
  )
}
