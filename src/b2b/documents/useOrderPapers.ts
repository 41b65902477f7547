/*
 * Builds the PDF papers of one trade order and saves them as files. Each action hands useSavePaper
 * a function that imports its PDF writer on demand, gathers the order's head and lines, and
 * resolves to bytes and a name; the saver then stores the file or reports the failure. Most data
 * comes from the order record already loaded, while the two companies, and for the packing list
 * the messages too, are fetched at each call.
 */
import { backendClient } from '@/core/client/backendClient'
import { saveFile } from '@/core/files'
import { fetchData, fetchRows, failureText } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { TradeOrder } from '../orders/records/useTradeOrder'
import type { Paper, PaperCompany, PaperLine, PaperOrder } from './orderPaper'

declare module '@/core/client/schema' {
  interface Shapes {
    get_b2b_order_companies: { seller: PaperCompany; buyer: PaperCompany }
  }
}

/**
 * The paper comes as a function, not as a promise, so that a failed import, read or PDF writer all
 * land in the one catch. The returned promise resolves even after a failure, so a caller can't
 * tell from it that no file was saved.
 */
export function useSavePaper() {
  const { t } = useLanguage()
  return async (paper: () => Promise<Paper>) => {
    try {
      const { bytes, name } = await paper()
      saveFile(new Blob([bytes as BlobPart], { type: 'application/pdf' }), name)
    } catch (error) {
      console.error('[b2bPdfExport]', error)
      notify.error(failureText(error) || t('b2b.paperFailed'))
    }
  }
}

const readMessages = (orderId: string) =>
  fetchRows(
    backendClient
      .from('inter_org_order_messages')
      .select(['sender_name', 'sender_org_id', 'message', 'created_at'])
      .eq('order_id', orderId)
      .order('created_at'),
  )

/** The papers of an order. What writes them comes with the first. */
export function useOrderPapers(order: TradeOrder) {
  const save = useSavePaper()
  const signature = useSignedIn().user?.email ?? ''

  // A null moment, such as the shipping time of an order not yet shipped, falls back to when the
  // order was created.
  const headOf = async (at: string | null): Promise<PaperOrder> => {
    const { seller, buyer } = await fetchData(backendClient.call('get_b2b_order_companies', { p_order_id: order.id }))
    // An order with a null or empty number goes by its id. The source branch is given only when
    // seller and buyer are the same organisation.
    return {
      number: order.order_number || order.id,
      at: at ?? order.created_at,
      seller,
      buyer,
      sourceBranch: order.seller_org_id === order.buyer_org_id ? order.source_branch_name : null,
      deliveryBranch: order.delivery_branch_name,
      deliveryAddress: order.delivery_branch_address,
      notes: order.notes,
    }
  }
  const lines = () =>
    order.lines.map((line): PaperLine => ({
      name: line.product_name,
      sku: line.product?.sku ?? null,
      unit: line.unit,
      ordered: line.ordered_quantity,
      shipped: line.shipped_quantity,
      received: line.received_quantity,
      price: line.unit_price,
      vatRate: line.vat_rate,
      packageSize: line.package_size,
      isPacked: line.is_packed,
      category: line.product?.category_name ?? null,
      note: line.notes,
    }))

  return {
    issue: (withPrices: boolean) =>
      save(async () => {
        const { exportExternalIssuePdf } = await import('./externalIssue')
        return exportExternalIssuePdf(await headOf(order.shipped_at), lines(), signature, withPrices)
      }),
    receipt: () =>
      save(async () => {
        const { exportExternalReceiptPdf } = await import('./externalReceipt')
        return exportExternalReceiptPdf(await headOf(order.completed_at), lines(), signature)
      }),
    packingList: () =>
      save(async () => {
        // The import and both reads don't need each other's results, so they run at once; if one
        // fails, no packing list is made.
        const [{ exportPackingListPdf }, head, messages] = await Promise.all([
          import('./packingList'),
          headOf(null),
          readMessages(order.id),
        ])
        return exportPackingListPdf(
          head,
          lines(),
          order.expected_delivery_date,
          messages.map(({ sender_name, sender_org_id, message, created_at }) => ({
            sender: sender_name || '?',
            isSeller: sender_org_id === order.seller_org_id,
            text: message,
            at: created_at,
          })),
        )
      }),
  }
}
