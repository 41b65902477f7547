/*
 * Shows an editable covering letter for one invoice and mails the two together. While the dialog
 * is open, an effect reads the invoice, and the answer fills both the invoice state and the letter
 * that the fields edit. Submitting hands them to sendInvoice: success closes the dialog, a failure
 * leaves it open with the letter as typed. One flag shows a skeleton until the read has ended,
 * another locks the form during sending.
 */
import { Send } from 'lucide-react'
import { useEffect, useState } from 'react'
import { translate, useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  notify,
  SkeletonLines,
  Textarea,
  TextInput,
} from '@/core/ui'
import { type InvoiceDocument, type InvoiceLetter, readInvoiceDocument, sendInvoice } from '@/invoices'
import { invoiceLetter } from './invoiceLetter'

/** E-mails an invoice that has just been issued. */
export function SendInvoiceEmailDialog({
  invoiceId,
  open,
  onClose,
}: {
  invoiceId: string
  open: boolean
  /**
   * Called after a successful send, by the cancel button, and when the dialog is dismissed while
   * nothing is being sent.
   */
  onClose: () => void
}) {
  const { t } = useLanguage()
  const [invoice, setInvoice] = useState<InvoiceDocument | null>(null)
  const [letter, setLetter] = useState<InvoiceLetter>({ recipient: '', subject: '', text: '' })
  const [isLoading, setLoading] = useState(true)
  // While true, the fields and both buttons are disabled and a request to close the dialog is
  // ignored, so a running send is not started twice.
  const [isSending, setSending] = useState(false)

  useEffect(() => {
    if (!open) return
    // Cleared by the cleanup when the dialog closes, unmounts or gets another invoiceId. Without
    // it, a slow answer for the former invoice could overwrite the letter of the present one.
    let isWanted = true
    const read = async () => {
      // A rejected read becomes null, so the one check below covers a failure as well as an empty
      // answer.
      const found = await readInvoiceDocument(invoiceId).catch(() => null)
      if (!isWanted) return
      setLoading(false)
      if (!found) return notify.error(translate('till.invoiceNotRead'))
      setInvoice(found)
      setLetter(invoiceLetter(found))
    }
    void read()
    return () => void (isWanted = false)
  }, [invoiceId, open])

  const write = (change: Partial<InvoiceLetter>) => setLetter((now) => ({ ...now, ...change }))
  const submit = async () => {
    // A recipient of spaces only counts as missing, and without a loaded invoice there is nothing
    // to send.
    if (!invoice || !letter.recipient.trim()) return
    setSending(true)
    try {
      await sendInvoice(invoice, letter)
      notify.success(t('till.invoiceMailed'))
      onClose()
    } catch (failure) {
      // An Error with an empty message, or a thrown value that is no Error, falls back to the
      // general wording.
      notify.error(
        t('till.notMailed', { reason: (failure instanceof Error && failure.message) || t('till.someError') }),
      )
    } finally {
      setSending(false)
    }
  }

  return (
    <Dialog open={open} onOpenChange={() => !isSending && onClose()}>
      <DialogContent>
        <form
          className="grid gap-4"
          onSubmit={(event) => {
            // Keeps the browser from submitting the form itself, which would reload the page.
            event.preventDefault()
            void submit()
          }}
        >
          <DialogHeader>
            <DialogTitle>{t('till.mailInvoice')}</DialogTitle>
            <DialogDescription>
              {invoice ? t('till.invoiceWithPdf', { number: invoice.invoice_number }) : t('till.readingInvoice')}
            </DialogDescription>
          </DialogHeader>
          {isLoading ? (
            <SkeletonLines lines={4} />
          ) : (
            <>
              <Field label={t('till.recipient')}>
                <TextInput
                  // oxlint-disable-next-line jsx-a11y/no-autofocus -- the one thing that is often missing
                  autoFocus
                  type="email"
                  placeholder="klient@firma.pl"
                  disabled={isSending}
                  value={letter.recipient}
                  onValueChange={(recipient) => write({ recipient })}
                />
              </Field>
              <Field label={t('till.subject')}>
                <TextInput
                  disabled={isSending}
                  value={letter.subject}
                  onValueChange={(subject) => write({ subject })}
                />
              </Field>
              <Field label={t('till.message')}>
                <Textarea
                  rows={6}
                  className="resize-none"
                  disabled={isSending}
                  value={letter.text}
                  onValueChange={(text) => write({ text })}
                />
              </Field>
            </>
          )}
          <DialogFooter>
            <Button disabled={isSending} onClick={onClose}>
              {t('common.cancel')}
            </Button>
            <Button
              type="submit"
              variant="primary"
              icon={Send}
              busy={isSending}
              disabled={isLoading || isSending || !letter.recipient.trim()}
            >
              {t('common.send')}
            </Button>
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  )
}
