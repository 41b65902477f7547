/*
 * Gathers what the A4 document of an invoice needs and has it drawn. One query folds the invoice,
 * its branch, items and advances into a single JSON object; the logo is then read from the file
 * store, and both go to the draw-invoice module through beside. A logo that cannot be opened or
 * has too many pixels is left out, and the invoice is drawn without it.
 */
import type { Backend } from '#backend/backend'
import { beside } from '#backend/beside/beside'
import type { Run } from '#backend/database/database'
import { openContent } from '#backend/files/disk'
import { objectsOf } from '#backend/files/store'
import type { InvoiceDocument } from '../document/invoiceDocument'
import { LOGO_BUCKET, logoPath } from '../document/logoPlace'
import type drawing from './beside/draw-invoice'

/** An invoice's A4 document, drawn without a browser; null when `run` finds none. */
export async function drawInvoice(backend: Backend, run: Run, id: string): Promise<Uint8Array | null> {
  // The coalesce gives an invoice without items or advances an empty list, since jsonb_agg over no
  // rows is null.
  const [found] = await run<{ invoice: InvoiceDocument }>(
    `select to_jsonb(invoice) || jsonb_build_object(
       'branch', (select to_jsonb(branch) from (
         select logo_url, company_nip, company_bank_account, company_bank_name from branches where id = invoice.branch_id) branch),
       'items', (select coalesce(jsonb_agg(to_jsonb(item) order by created_at), '[]')
         from invoice_items item where invoice_id = invoice.id),
       'advances', (select coalesce(jsonb_agg(to_jsonb(advance) order by created_at), '[]')
         from invoice_advances advance where invoice_id = invoice.id)) as invoice
     from invoices invoice where id = $1`,
    [id],
  )
  if (!found) return null
  const { invoice } = found
  const stored = invoice.branch?.logo_url
  const logo = stored ? await readLogo(backend, run, logoPath(stored)) : null
  return beside<typeof drawing>('draw-invoice', invoice.organization_id, { invoice, logo })
}

/** Far above what a camera takes. */
const MOST_PIXELS = 50_000_000

/** A small PNG file may unfold to any size, of which its head tells. */
function isHuge(picture: Buffer): boolean {
  const isPng = picture.length > 24 && picture.toString('latin1', 1, 4) === 'PNG'
  // A PNG keeps its width at byte 16 and its height at byte 20. 8000 × 6000 makes 48,000,000 and
  // passes, 8000 × 7000 makes 56,000,000 and does not.
  return isPng && picture.readUInt32BE(16) * picture.readUInt32BE(20) > MOST_PIXELS
}

/** Null when its file is gone. */
async function readLogo(backend: Backend, run: Run, path: string) {
  const [file] = await run<{ content: string; type: string }>(
    `select content, type from ${objectsOf(LOGO_BUCKET)} where path = $1`,
    [path],
  )
  // A missing row and a file that does not open both leave no handle.
  const handle = file && (await openContent(backend.settings, file.content).catch(() => null))
  if (!handle) return null
  // The handle is closed even when reading fails; that failure still goes up.
  const picture = await handle.readFile().finally(() => handle.close())
  return isHuge(picture) ? null : { type: file.type, content: picture }
}
