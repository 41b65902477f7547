/*
 * Carries out the KSeF actions of one sales invoice and, while its outcome is open, keeps looking
 * for news. The actions go through the backend function ksef-api, and what they change is read
 * back by invalidating cached queries, so no copy of the status is kept here. An effect driven by
 * the stored status runs the timers: a new status arriving through the cache ends the old timers
 * and starts others if they are still needed.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { saveFile } from '@/core/files'
import { type TextIn, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { answered } from '../answered'
import { fileNameOf } from '../paper/fileName'

export type SalesInvoice = Row<'invoices'>

const long = { duration: 8000 }
const FIRST_CHECK = 8000
const EVERY = 15_000

/** An invoice that came from KSeF was never sent from here, so its receipt is not here either. */
const isImported = (why: string) => /session|referencji/i.test(why)

const xmlFile = (xml: string) => new Blob([xml], { type: 'application/xml' })

/** What one does with a sales invoice in KSeF. The backend keeps its state; the page reads it anew after each answer. */
export function useInvoiceKsef(invoice: SalesInvoice, isSending: boolean) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const { id: invoice_id, organization_id: organizationId, ksef_reference_number: reference } = invoice
  const asked = { organizationId, invoice_id }

  // Both keys are needed: invalidation matches whole elements from the start, so 'invoice' covers
  // `['invoice', id, 'page']` but not the paginated list.
  const renew = () =>
    Promise.all(['invoice', 'invoices-paginated'].map((key) => cache.invalidateQueries({ queryKey: [key] })))
  const refused = (reason?: string) =>
    notify.error(t('invoiceKsef.rejected', { reason: reason || t('invoiceKsef.badDocument') }), long)
  const failed = (what: TextIn<'invoiceKsef'>, why?: string, options?: typeof long) =>
    notify.error(`${t(`invoiceKsef.${what}`)}: ${why || t('invoiceKsef.unknown')}`, options)

  const send = async () => {
    const { data, error } = await backendClient.invoke('ksef-api', { body: { action: 'send_invoice', ...asked } })
    // without an answer, too, it may have gone
    await renew()
    if (!data?.success) return failed('sendError', error?.message ?? data?.error)
    // A successful call can still carry a refusal, so this is tested before the good news. Any
    // other `auto_status` is announced as confirmed, and none at all as merely sent.
    if (data.auto_status === 'rejected') return refused(data.auto_error)
    notify.success(t(data.auto_status ? 'invoiceKsef.sentAndConfirmed' : 'invoiceKsef.sendSuccess'))
  }

  // The `!` rests on the caller: the effect below asks only when there is a reference.
  const ask = () =>
    answered(
      backendClient.invoke('ksef-api', {
        body: { action: 'check_invoice_status', ksef_reference_number: reference!, ...asked },
      }),
    )
  const checkStatus = async () => {
    try {
      const answer = await ask()
      await renew()
      // Whether the question itself worked comes first; `dbStatus` is read only from an answer
      // that did. Any status but the two below is reported as still on its way.
      if (!answer.success) return failed('statusCheckError', answer.error)
      if (answer.dbStatus === 'rejected') return refused(answer.error)
      if (answer.dbStatus === 'confirmed') return notify.success(t('invoiceKsef.confirmed'))
      const steps = answer._debug?.length ? answer._debug.join('\n') : undefined
      notify.info(t('invoiceKsef.onItsWay'), { description: steps, duration: EVERY })
    } catch (error) {
      failed('statusCheckError', (error as Error).message)
    }
  }

  // An effect event sees the latest invoice and texts without being a dependency of the effect, so
  // a mere redraw does not restart the timers.
  const follow = useEffectEvent(async (isOver: () => boolean) => {
    try {
      const answer = await ask()
      // Tested before the renewal and not after it: the renewal may bring the new status that ends
      // this round, and a later test would then swallow the message.
      if (isOver()) return
      await renew()
      if (answer.dbStatus === 'rejected') refused(answer.error)
      if (answer.dbStatus === 'confirmed') notify.success(t('invoiceKsef.confirmed'))
    } catch (error) {
      // Only logged, since nobody asked for this check and the next round tries again.
      console.warn('[KSeF Poll] Error:', error)
    }
  })
  const renewNow = useEffectEvent(renew)
  const status = invoice.ksef_status
  useEffect(() => {
    // what waits for its turn is sent by the backend, which says here how far it is
    const isWaiting = status === 'pending' || status === 'sending' || (isSending && !reference)
    // Only a sent invoice with a reference is asked about in KSeF; a waiting one is just reread
    // from our own data.
    const isFollowed = status === 'sent' && Boolean(reference)
    if (!isWaiting && !isFollowed) return
    let isOver = false
    const look = () => (isFollowed ? follow(() => isOver) : renewNow())
    // Both timers start together, so the looks fall at 8, 15, 30 and 45 seconds, and so on.
    const first = setTimeout(() => void look(), FIRST_CHECK)
    const next = setInterval(() => void look(), EVERY)
    return () => {
      // Clearing the timers does not stop a question already under way; this flag makes its late
      // answer count for nothing.
      isOver = true
      clearTimeout(first)
      clearInterval(next)
    }
  }, [status, reference, organizationId, invoice_id, isSending])

  const name = fileNameOf(invoice.invoice_number, 'unknown')
  const downloadInvoice = async () => {
    const { data, error } = await backendClient.invoke('ksef-api', {
      body: { action: 'download_invoice_xml', ksef_number: (invoice.ksef_invoice_reference ?? reference)!, ...asked },
    })
    if (!data?.success || !data.invoice_xml) return failed('invoiceXmlError', error?.message ?? data?.error)
    saveFile(xmlFile(data.invoice_xml), `Faktura_${name}.xml`)
  }

  // An empty reason does not match the pattern for imported invoices and ends in `failed`, which
  // puts "Unknown error" in its place.
  const noReceipt = (why: string) => {
    if (isImported(why)) notify.info(t('invoiceKsef.imported'), { duration: 10_000 })
    else failed('upoError', why, long)
  }
  // Gives null once the user has been told why, so both callers can simply stop.
  const receipt = async () => {
    const { data, error } = await backendClient.invoke('ksef-api', {
      body: { action: 'get_upo', ksef_reference_number: reference!, format: 'xml', ...asked },
    })
    void renew()
    if (data?.success && data.upo_xml) return data.upo_xml
    noReceipt(error?.message ?? data?.error ?? data?.message ?? '')
    return null
  }
  const downloadReceiptXml = async () => {
    const xml = await receipt()
    if (xml) saveFile(xmlFile(xml), `UPO_${name}.xml`)
  }
  // Tries the official drawing first and a plain one from the same XML if that fails.
  const downloadReceipt = async () => {
    const xml = await receipt()
    if (!xml) return
    try {
      const { generateOfficialUpoPdfBlob } = await import('../paper/officialKsefPdf')
      saveFile(await generateOfficialUpoPdfBlob(xml), `UPO_${name}.pdf`)
    } catch (error) {
      console.error('[UPO PDF]', error, 'XML:', xml.slice(0, 800))
      const { generateUpoPdf } = await import('../paper/generateUpoPdf')
      // The handler returns undefined, so a second failure does not throw but leaves `plain` empty
      // for the test below, which reports the reason of the first.
      const plain = await generateUpoPdf(invoice, xml).catch((why: unknown) => console.error('[UPO PDF]', why))
      if (!plain) return failed('upoError', (error as Error).message, long)
      saveFile(plain, `UPO_${name}.pdf`)
      notify.error(t('invoiceKsef.plainReceipt', { reason: (error as Error).message }), { duration: 12_000 })
    }
  }
  return { send, checkStatus, downloadInvoice, downloadReceipt, downloadReceiptXml }
}
