/*
 * Records a payout for one partner. The form starts with the whole sum due, and submit checks the
 * amount against that sum before `pay` sends it. Success and a payout made meanwhile both close
 * the drawer; other failures stay on the form, so that the entries can be sent again.
 */
import { z } from 'zod'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Form,
  formatMoney,
  FormField,
  MoneyInput,
  notify,
  optionalText,
  SubmitButton,
  Textarea,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import { type ManagedPartner, usePartnerChanges } from './usePartners'

/**
 * Error code that `submit` tells apart: it closes the drawer, while other failures keep it open.
 */
const PAID_MEANWHILE = '40001'

/**
 * Gives `amount` no bounds, since its upper limit depends on the partner; `submit` checks both
 * ends.
 */
const schema = z.object({ amount: z.number(), method: optionalText(), notes: optionalText() })

/** Notes what the partner was paid outside the system. */
export function PayPartner({ partner, onClose }: { partner: ManagedPartner | null; onClose: () => void }) {
  const { t } = useLanguage()
  const shown = useLast(partner)
  return (
    <Drawer open={partner !== null} onOpenChange={(open) => !open && onClose()}>
      <DrawerContent
        title={t('partnerProgram.admin.pay')}
        description={
          shown && t('partnerProgram.admin.payee', { name: shown.contact_name, due: formatMoney(shown.pending_payout) })
        }
      >
        {/* with every payout the one that follows is another */}
        {shown && <Entries key={`${shown.id} ${shown.total_paid_out}`} partner={shown} onDone={onClose} />}
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ partner, onDone }: { partner: ManagedPartner; onDone: () => void }) {
  const { t } = useLanguage()
  const { pay } = usePartnerChanges()
  const due = partner.pending_payout
  // The method starts as a text in the current language, and that text itself is sent unless
  // edited.
  const form = useForm(schema, { defaultValues: { amount: due, method: t('partnerProgram.admin.transfer') } })
  const submit = async (payout: z.output<typeof schema>) => {
    // Part payments are allowed. With 120.50 due, 0.01 and 120.50 pass, while 0 and 120.51 return
    // a message for the `amount` field and nothing is sent.
    if (payout.amount < 0.01 || payout.amount > due)
      return { amount: t('partnerProgram.admin.payRule', { due: formatMoney(due) }) }
    try {
      // Takes the whole partner, not just the id, because `pay` also sends the paid total this
      // form was opened with.
      await pay(partner, payout)
    } catch (error) {
      console.error('Error processing payout:', error)
      const failure = `${t('partnerProgram.admin.payFailed')}: ${failureText(error)}`
      // Returning here hands the message to the form. Past this line the form goes away, so a
      // notice has to carry the message instead.
      if ((error as { code?: string }).code !== PAID_MEANWHILE) return { form: failure }
      // what stands here is no longer due: the list has the new sum
      notify.error(failure)
      return onDone()
    }
    notify.success(t('partnerProgram.admin.paid', { amount: formatMoney(payout.amount) }))
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={submit}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton>{t('partnerProgram.admin.pay')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="amount" label={t('partnerProgram.admin.amount')}>
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="method" label={t('partnerProgram.admin.method')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField
        form={form}
        name="notes"
        label={t('partnerProgram.admin.payoutNotes')}
        help={t('partnerProgram.admin.payoutNotesHelp')}
      >
        {(field) => <Textarea {...field} placeholder={t('partnerProgram.admin.payoutNotesHint')} />}
      </FormField>
    </Form>
  )
}
