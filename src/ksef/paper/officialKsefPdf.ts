import { parseKsefInvoiceXml } from '../reader/parseKsefInvoiceXml'
import { readXmlBlock, readXmlBlocks } from '../reader/xml'
import { asPdf } from './asPdf'
import { writeKsefInvoice } from './invoicePaper'
import { writeOfficialReceipt } from './receiptPaper'

/** A sales invoice as KSeF holds it. `qrCode` is the address under which anybody can verify it. */
export async function generateOfficialInvoicePdfBlob(
  xml: string,
  { nrKSeF, qrCode }: { nrKSeF: string; qrCode?: string | null },
): Promise<Blob> {
  const document = readXmlBlock(xml, 'Fa') ? parseKsefInvoiceXml(xml) : null
  if (!document) throw new Error('To nie jest faktura z KSeF.')
  return asPdf(await writeKsefInvoice(document, nrKSeF, qrCode))
}

/** The receipt that KSeF has signed, with every invoice that it names. */
export async function generateOfficialUpoPdfBlob(xml: string): Promise<Blob> {
  const documents = readXmlBlocks(xml, 'Dokument')
  if (documents.length === 0) throw new Error('To nie jest UPO.')
  return asPdf(await writeOfficialReceipt(xml, documents))
}
