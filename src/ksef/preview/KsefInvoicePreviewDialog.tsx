/*
 * Shows one purchase invoice in a dialog with three tabs: its details, its print and its XML. The
 * caller loads the XML and passes it in; from it come the type in the title, the details, the
 * print and both downloads. The print is made by a query kept under the KSeF number, so opening
 * the same invoice again can reuse it. The chosen tab is kept outside the components, so it
 * outlives the dialog.
 */
import { useQuery } from '@tanstack/react-query'
import { Download } from 'lucide-react'
import { useState } from 'react'
import { ChosenFileView, CopyButton, saveFile } from '@/core/files'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  SkeletonLines,
  TabPanel,
  Tabs,
} from '@/core/ui'
import { fileNameOf } from '../paper/fileName'
import { formatXmlForDisplay } from '../paper/formatXmlForDisplay'
import { generateKsefInvoicePdf } from '../paper/generateKsefInvoicePdf'
import { KsefInvoiceXmlView, useKsefDocument } from '../paper/KsefInvoiceXmlView'

/**
 * These values tie each tab to its panel below, so both must use the same word.
 */
type View = 'details' | 'pdf' | 'xml'

/** Who goes through the prints of many invoices finds the next one as a print, too. */
let lastView: View = 'details'

/**
 * The KSeF number must be there, as it names the files and is the key of the stored print. The
 * other two may be missing: the title then shows the KSeF number, and the type is taken from the
 * XML or left out.
 */
interface Previewed {
  ksef_reference_number: string
  invoice_number: string | null
  invoice_type: string | null
}

/** The print of a document; it is drawn once, when somebody first looks at the invoice. */
const usePrint = (xml: string | null, { ksef_reference_number: number }: Previewed) =>
  useQuery({
    queryKey: ['ksef-print', number],
    // `enabled` keeps this from running without XML, so the assertion holds. An XML that cannot be
    // parsed gives null instead of an error, and the tab then says that there is no print. The key
    // holds the number but not the XML, so another XML under the same number does not cause a new
    // drawing.
    queryFn: async () => {
      const pdf = await generateKsefInvoicePdf(xml!, number)
      return pdf && new File([pdf], `faktura_ksef_${fileNameOf(number, 'ksef')}.pdf`, { type: pdf.type })
    },
    enabled: Boolean(xml),
    staleTime: Infinity,
    retry: false,
    // it needs no network but for the typeface, without which it is drawn, too
    networkMode: 'always',
  })

/** One purchase invoice: read, printed, and as the very document. */
export function KsefInvoicePreviewDialog({
  open,
  onOpenChange,
  invoice,
  rawXml,
  isLoadingXml,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  invoice: Previewed | null
  rawXml: string | null
  /**
   * While this is true, a skeleton stands in place of the tabs, and both downloads are disabled.
   */
  isLoadingXml: boolean
}) {
  // The hooks live in Preview, which is rendered only with an invoice, so they need not deal with
  // a missing one.
  if (!invoice) return null
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size="full">
        <Preview invoice={invoice} rawXml={rawXml} isLoadingXml={isLoadingXml} />
      </DialogContent>
    </Dialog>
  )
}

function Preview({
  invoice,
  rawXml,
  isLoadingXml,
}: {
  invoice: Previewed
  rawXml: string | null
  isLoadingXml: boolean
}) {
  const { t } = useLanguage()
  // Read only when Preview is mounted; later changes go through the setter.
  const [view, setView] = useState(lastView)
  // Drawing starts as soon as the XML is there, whichever tab is open, because the download button
  // in the footer needs the print as well.
  const print = usePrint(rawXml, invoice)
  // The document has the last word on its type; the stored type fills in while there is no XML or
  // it cannot be read.
  const type = useKsefDocument(rawXml)?.invoice.invoiceType ?? invoice.invoice_type
  // Only for the name of the XML file; the title shows the number unchanged.
  const number = fileNameOf(invoice.ksef_reference_number, 'ksef')
  return (
    <>
      <DialogHeader>
        <DialogTitle>
          {t('ksefPreview.title', { number: invoice.invoice_number || invoice.ksef_reference_number })}{' '}
          {type && <Badge>{type}</Badge>}
        </DialogTitle>
      </DialogHeader>
      {isLoadingXml ? (
        <div aria-label={t('ksefPreview.loading')}>
          <SkeletonLines lines={8} />
        </div>
      ) : (
        <Tabs<View>
          value={view}
          onValueChange={(chosen) => {
            // Both are needed: the module variable remembers the tab for the next dialog, and the
            // state redraws this one.
            lastView = chosen
            setView(chosen)
          }}
          tabs={[
            { value: 'details', label: t('ksefPreview.details') },
            { value: 'pdf', label: 'PDF' },
            { value: 'xml', label: 'XML' },
          ]}
        >
          <TabPanel value="details" className="pt-4">
            <KsefInvoiceXmlView
              rawXml={rawXml}
              ksefNumber={invoice.ksef_reference_number}
              unreadable={<p>{t('ksefPreview.seeXml')}</p>}
            />
          </TabPanel>
          <TabPanel value="pdf" className="pt-4">
            {print.data ? (
              <ChosenFileView file={print.data} />
            ) : (
              <p className="py-8 text-center text-soft">
                {t(print.isFetching ? 'ksefPreview.drawing' : 'ksefPreview.notDrawn')}
              </p>
            )}
          </TabPanel>
          <TabPanel value="xml" className="grid grid-cols-1 justify-items-end gap-2 pt-4">
            <CopyButton text={rawXml ?? ''} label={t('common.copy')} copied={t('ksefPreview.copied')} />
            <pre className="max-h-[50dvh] w-full overflow-auto rounded-md bg-paper p-3 text-xs wrap-anywhere whitespace-pre-wrap">
              {formatXmlForDisplay(rawXml ?? '')}
            </pre>
          </TabPanel>
        </Tabs>
      )}
      <DialogFooter>
        <Button
          icon={Download}
          disabled={isLoadingXml || !print.data}
          onClick={() => print.data && saveFile(print.data, print.data.name)}
        >
          {t('ksefPreview.getPdf')}
        </Button>
        <Button
          icon={Download}
          disabled={isLoadingXml || !rawXml}
          onClick={() => rawXml && saveFile(new Blob([rawXml], { type: 'application/xml' }), `faktura_${number}.xml`)}
        >
          {t('ksefPreview.getXml')}
        </Button>
        <DialogClose>
          <Button>{t('common.close')}</Button>
        </DialogClose>
      </DialogFooter>
    </>
  )
}
