/*
 * Fetches one invoice in the chosen format from the saas-invoice function, hands the content over
 * as a file to save, and keeps a list of the downloads under way, by which the page can ask about
 * each one separately.
 */
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { saveFile } from '@/core/files'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

type Format = 'pdf' | 'xml'

/** Saves an invoice as a paper or in KSeF's own form. Both of one invoice may be fetched at once. */
export function useInvoiceFile() {
  const { t } = useLanguage()
  const [underWay, setUnderWay] = useState<readonly string[]>([])
  const nameOf = (id: string, format: Format) => `${id} ${format}`
  return {
    isFetching: (id: string, format: Format) => underWay.includes(nameOf(id, format)),
    fetchFile: async ({ id, invoice_number }: { id: string; invoice_number: string }, format: Format) => {
      const own = nameOf(id, format)
      // The updater works on the latest list, so a PDF and an XML started together don't erase
      // each other's entry.
      setUnderWay((before) => [...before, own])
      try {
        const body = { action: 'download', invoice_id: id, format } as const
        const content = (await fetchData(backendClient.invoke('saas-invoice', { body }))) as Blob
        // A slash can't stand in a file name: FV/7/01/2027 is saved as FV-7-01-2027.pdf.
        saveFile(content, `${invoice_number.replaceAll('/', '-')}.${format}`)
      } catch (error) {
        notify.error(
          t('operator.invoices.failed.download', { format: format.toUpperCase(), reason: failureText(error) }),
        )
      } finally {
        // Runs after a failure too, or the download would count as under way for good.
        setUnderWay((before) => before.filter((one) => one !== own))
      }
    },
  }
}
