/*
 * Lets the user adjust a prepared letter and sends it with the invoice. The fields show the
 * defaults from `letterOf`, overlaid with whatever has been typed. Sending closes the drawer first
 * and reports progress and outcome through notifications.
 */
import { Send } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Drawer, DrawerContent, Field, notify, Textarea, TextInput } from '@/core/ui'
import { type InvoiceLetter, sendInvoice } from '../../document/sendInvoice'
import type { LinkedOrders, ShownInvoice } from '../useInvoice'
import { letterOf } from './letter'

/** The letter that goes with the invoice. What somebody has written in it stays, whatever becomes of the invoice meanwhile. */
export function MailInvoice({
  invoice,
  orders,
  open,
  onOpenChange,
}: {
  invoice: ShownInvoice
  orders: LinkedOrders
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  // Holds only the fields that were touched. It lives outside the drawer's content and is not
  // reset on closing, so after a failed sending the text is still there when the drawer is opened
  // again.
  const [written, write] = useState<Partial<InvoiceLetter>>({})
  // The order matters: typed values win, and a field that was emptied stays empty instead of
  // falling back to its default. Untouched fields follow the invoice.
  const letter = { ...letterOf(invoice), ...written }
  const field = (name: keyof InvoiceLetter) => ({
    value: letter[name],
    onValueChange: (text: string) => write((now) => ({ ...now, [name]: text })),
  })
  const send = async () => {
    // the drawer takes a moment to close, and a second press would be a second letter
    if (!open) return
    // Closing before the wait makes `open` false on the next render, which is what the check above
    // relies on.
    onOpenChange(false)
    notify.info(t('invoiceEmail.sending'))
    try {
      await sendInvoice(invoice, letter, orders)
      notify.success(t('invoiceEmail.sent'))
    } catch (error) {
      // The drawer is already closed here, so the notification is the user's only sign of the
      // failure.
      console.error(error)
      notify.error((error as Error).message || t('invoiceEmail.failed'))
    }
  }
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent
        title={t('invoiceEmail.title')}
        description={t('invoiceEmail.text', { number: invoice.invoice_number })}
        foot={
          <ActionBar>
            <Button onClick={() => onOpenChange(false)}>{t('common.cancel')}</Button>
            <Button variant="primary" icon={Send} disabled={!letter.recipient.trim()} onClick={() => void send()}>
              {t('common.send')}
            </Button>
          </ActionBar>
        }
      >
        <div className="k-form">
          <Field label={t('invoiceEmail.recipient')}>
            <TextInput type="email" placeholder="biuro@firma.pl" {...field('recipient')} />
          </Field>
          <Field label={t('invoiceEmail.subject')}>
            <TextInput {...field('subject')} />
          </Field>
          <Field label={t('invoiceEmail.message')}>
            <Textarea rows={8} className="min-h-88 text-sm" {...field('text')} />
          </Field>
        </div>
      </DrawerContent>
    </Drawer>
  )
}
