/*
 * Shows the button for the next step an order expects from its reader, or nothing if there is
 * none. `stepsOf` decides what is allowed; shipping comes before sending, and sending before
 * confirming. Shipping also needs a branch the goods leave from, so it has a part of its own that
 * finds one.
 */
import { Link } from 'react-router'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, useSettledPress } from '@/core/ui'
import { PRICE_LISTS } from '../shared/pages'
import { usePartners } from '../shared/usePartners'
import { type Reader, stepsOf } from './records/steps'
import type { useOrderSteps } from './records/useOrderSteps'
import type { TradeOrder } from './records/useTradeOrder'

type Steps = ReturnType<typeof useOrderSteps>

/** The next step of an order that waits for its reader. */
export function OrderFoot({ order, reader, steps }: { order: TradeOrder; reader: Reader; steps: Steps }) {
  const { t } = useLanguage()
  // The hook below has to run before the early return, so that React meets the same hooks on every
  // render.
  const may = stepsOf(order, reader)
  // confirming brings the button that ships under the same finger
  const { dropMistaken } = useSettledPress([order.status])
  const step = may.send ? 'send' : may.confirm ? 'confirm' : null
  if (!step && !may.ship) return null
  return (
    <div className="contents" onClickCapture={dropMistaken}>
      {may.ship ? (
        <Shipment order={order} steps={steps} />
      ) : (
        <ActionBar>
          <Button variant="primary" onClick={() => steps.setStatus(step === 'send' ? 'sent' : 'confirmed')}>
            {t(step === 'send' ? 'b2b.sendOrder' : 'b2b.confirmOrder')}
          </Button>
        </ActionBar>
      )}
    </div>
  )
}

function Shipment({ order, steps }: { order: TradeOrder; steps: Steps }) {
  const { t } = useLanguage()
  const { buyer_org_id: buyer, source_branch_id } = order
  // Partners are loaded only when the order names no source branch itself.
  const partners = usePartners({ enabled: !source_branch_id })
  const usual = partners.data?.find(({ organizationId, isAccepted }) => isAccepted && organizationId === buyer)
  const branchId = source_branch_id ?? usual?.sourceBranchId
  // Held back while partners load, so the hint doesn't flash before the branch is found.
  const isUnknown = !branchId && !partners.isLoading
  return (
    <ActionBar
      says={
        isUnknown && (
          <>
            {t('b2b.noSourceBranchSet')} <Link to={PRICE_LISTS}>{t('b2b.toPriceLists')}</Link>
          </>
        )
      }
    >
      <Button variant="primary" disabled={!branchId} onClick={() => branchId && steps.ship(branchId)}>
        {t('b2b.shipGoods')}
      </Button>
    </ActionBar>
  )
}
