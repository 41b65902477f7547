/*
 * Ends the form in one of three ways: leaving, keeping a draft or sending. The last two go through
 * `save` of `useOrderForm`; `finish` then clears what the tab kept, marks cached trade data as out
 * of date and opens the order's page.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { notifyB2BEvent } from '../../shared/notifyB2BEvent'
import { TRADE, tradeOrderPage } from '../../shared/pages'
import type { OrderForm } from './useOrderForm'
import { dropWizardState } from './wizardState'

/** The ways out of the form: as a draft, to the supplier, or neither; the draft then stays as it was saved last. */
export function useFinishOrder({ form, save, stop }: OrderForm, organizationId: string) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const cache = useQueryClient()
  const senderOrgName = useOrganization().currentOrganization?.name ?? ''

  // Stops an auto-save that is still waiting for its delay; one that has already begun runs to its
  // end.
  const forget = () => {
    stop()
    dropWizardState()
  }
  const finish = async (id: string | undefined, message: string) => {
    forget()
    // Matches by the first part of the query key, wherever in it the words stand. It is not
    // awaited, so moving to the next page does not wait for fresh data.
    void cache.invalidateQueries({ predicate: ({ queryKey }) => /inter-org|b2b/.test(String(queryKey[0])) })
    notify.success(message)
    await navigate(id ? tradeOrderPage(id) : TRADE)
  }
  const fail = (error: unknown) => notify.error(failureText(error) || t('b2b.orderCreateError'))

  return {
    forget,
    leave: () => {
      forget()
      return navigate(TRADE)
    },
    saveDraft: () => save().then((saved) => finish(saved?.id, t('b2b.draftSaved')), fail),
    sendOrder: async () => {
      try {
        // Waits for saves already under way, then sends what the form holds by then. Null means
        // that supplier, branch or lines were missing and nothing was written. With repriced lines
        // the user stays in the form, and the offers have been read anew by `save`.
        const sent = await save(true)
        if (!sent) return fail(new Error(t('b2b.missingData')))
        // nothing is sent at prices that nobody has read: the form shows them
        if (sent.repriced.length) return notify.error(t('b2b.readNewPrices'))
        // The `!` rests on `save`, which returns null when no supplier is chosen.
        notifyB2BEvent({
          eventType: 'order_received',
          targetOrgId: form.selectedPartnerId!,
          senderOrgName,
          orderId: sent.id,
          orderNumber: sent.order_number,
        })
        // A message of nothing but spaces makes no entry in the order's conversation.
        const message = form.message.trim()
        if (message)
          await backendClient
            .from('inter_org_order_messages')
            .insert({ order_id: sent.id, sender_org_id: organizationId, message })
        await finish(sent.id, t('b2b.orderSent'))
      } catch (error) {
        fail(error)
      }
    },
  }
}
