import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { answered } from '@/ksef'

/** The invoices that are chosen in the list, on whichever of its pages, and the way to KSeF for all of them. */
export function useSendToKsef() {
  const organizationId = useOrganization().currentOrganization?.id
  const cache = useQueryClient()
  const [chosen, choose] = useState<string[]>([])
  const [isSending, setSending] = useState(false)

  const send = async () => {
    if (!organizationId) return
    const failed = (why: string) => notify.error(`${translate('invoices.batchSendError')}: ${why}`)
    setSending(true)
    try {
      const { success, sent_count, error } = await answered(
        backendClient.invoke('ksef-api', {
          body: { action: 'send_invoices_batch', organization_id: organizationId, invoice_ids: chosen },
        }),
      )
      if (success) notify.success(translate('invoices.batchSendSuccess', { count: sent_count ?? 0 }))
      // some may have gone although others could not
      if (error || !success) failed(error || translate('common.error'))
      choose([])
      void cache.invalidateQueries({ queryKey: ['invoices-paginated'] })
    } catch (error) {
      failed(failureText(error))
    }
    setSending(false)
  }
  return { chosen, choose, isSending, send }
}
