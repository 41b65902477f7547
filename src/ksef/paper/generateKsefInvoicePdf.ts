import { parseKsefInvoiceXml } from '../reader/parseKsefInvoiceXml'
import { asPdf } from './asPdf'
import { writeKsefInvoice } from './invoicePaper'

/** A print of a purchase invoice from its document; nothing when there is no document. */
export async function generateKsefInvoicePdf(xml: string, ksefNumber: string): Promise<Blob | null> {
  const document = parseKsefInvoiceXml(xml)
  return document && asPdf(await writeKsefInvoice(document, ksefNumber))
}
