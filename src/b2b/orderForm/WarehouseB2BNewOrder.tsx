/*
 * Checks that the user may order and that company and user are known, then settles what the order
 * form starts with and hands it to `OrderSteps`. The address decides: `editDraft` goes on with a
 * draft, `copyFrom` fills a new order from an earlier one, and without either the form takes up
 * what this tab kept, or starts empty.
 */
import { useEffect } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { PageHeader, RefusedState, SkeletonLines } from '@/core/ui'
import { TRADE, tradeOrderPage } from '../shared/pages'
import { usePartners } from '../shared/usePartners'
import { useTradeRights } from '../shared/useTradeRights'
import { isOwnDraft, startFrom, useEarlierOrder } from './order/useEarlierOrder'
import { emptyOrder, readWizardState } from './order/wizardState'
import { OrderSteps } from './OrderSteps'

/** A purchase from a partner, step by step. */
export default function WarehouseB2BNewOrder() {
  const { t } = useLanguage()
  const { canOrder, loading } = useTradeRights()
  const userId = useSignedIn().user?.id
  const organizationId = useOrganization().currentOrganization?.id
  // The `key` mounts the form anew when the company changes, so that no entries of one company end
  // up in an order of another.
  if (canOrder && organizationId && userId)
    return <Beginning key={organizationId} organizationId={organizationId} userId={userId} />
  return (
    <>
      <PageHeader title={t('b2b.newPurchaseOrder')} back={{ to: TRADE, label: t('b2b.backToB2B') }} />
      {loading ? (
        <p>{t('common.loading')}</p>
      ) : (
        <RefusedState title={t('b2b.noAccess')}>{t('b2b.noRightToOrder')}</RefusedState>
      )}
    </>
  )
}

/** Waits for what the form begins with: an earlier order, or what was begun in this tab. */
function Beginning({ organizationId, userId }: { organizationId: string; userId: string }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const [query] = useSearchParams()
  const draftId = query.get('editDraft')
  // With both parameters in the address, `editDraft` wins.
  const earlierId = draftId ?? query.get('copyFrom')
  const earlier = useEarlierOrder(earlierId, Boolean(draftId))
  const partners = usePartners()
  const { accessibleBranches, loading } = useUserBranches({ moduleName: 'inventory' })

  // A draft that has been sent since, or that another company buys with, cannot be continued here.
  // The effect below opens its order page instead, and `replace` keeps the back button from
  // landing here and being sent on again.
  const isElsewhere = Boolean(draftId && earlier.data && !isOwnDraft(earlier.data, organizationId))
  useEffect(() => {
    if (isElsewhere) void navigate(tradeOrderPage(draftId!), { replace: true })
  }, [isElsewhere, draftId, navigate])

  // `readWizardState` gives back what was kept only if this text is exactly the same, so its form
  // must not differ between writing and reading.
  const owner = `${organizationId} ${userId}`
  // The form takes its start only once, when it is mounted. Drawn before partners and branches are
  // in, `startFrom` would find no supplier and begin at step 1. Without an earlier order there is
  // nothing to wait for.
  if (isElsewhere || (earlierId && (earlier.isLoading || partners.isLoading || loading)))
    return (
      <>
        <PageHeader title={t('b2b.newPurchaseOrder')} back={{ to: TRADE, label: t('b2b.backToB2B') }} />
        <SkeletonLines />
      </>
    )
  return (
    <OrderSteps
      key={earlierId}
      start={
        earlier.data
          ? startFrom(earlier.data, Boolean(draftId), partners.data ?? [], accessibleBranches)
          : (!earlierId && readWizardState(owner)) || emptyOrder
      }
      keeper={earlierId ? null : owner}
      organizationId={organizationId}
    />
  )
}
