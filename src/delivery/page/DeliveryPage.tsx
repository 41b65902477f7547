/*
 * Holds what the parts of the delivery page share: the open tab, the sound and one reading of the
 * branch's orders, passed to the bar and to the tab alike. As the orders are read here and not
 * inside a tab, new ones chime whichever tab is open.
 */
import { Suspense, useEffect, useState } from 'react'
import { useLocation } from 'react-router'
import { keepWallScreen } from '@/auth'
import { useOrganization, usePosContext } from '@/core/organisation'
import { PosSubmoduleGuard } from '@/core/permissions'
import { Spinner, useLeaving, useWholeWindow } from '@/core/ui'
import { useDeliveryOrders } from '../orders/useDeliveryOrders'
import { DeliveryBar } from './DeliveryBar'
import { type DeliveryTab, useDeliveryTabs } from './tabs'

/** Orders hang on a wall and are heard all day; whoever left the settings open is signed out like everywhere. */
function useStaysSignedIn(isOnWall: boolean): void {
  // A function that keepWallScreen returns is run by React as the cleanup, on leaving the orders
  // tab or the page.
  useEffect(() => (isOnWall ? keepWallScreen() : undefined), [isOnWall])
}

function Delivery() {
  useWholeWindow('station')
  // Counts for the first render only, as the starting value of the state below.
  const asked = (useLocation().state as { tab?: DeliveryTab['value'] } | null)?.tab
  const [value, setValue] = useState(asked ?? 'orders')
  const tabs = useDeliveryTabs()
  const mayLeave = useLeaving()
  // A tab that is not offered, such as "reports" without the permission, gives way to the first
  // one, which is never filtered out.
  const tab = tabs.find((one) => one.value === value) ?? tabs[0]!
  const [hasSound, setHasSound] = useState(true)
  const organizationId = useOrganization().currentOrganization?.id ?? ''
  // Also the key of the tab's content, so another branch mounts it anew.
  const { selectedBranch: branchId } = usePosContext()
  const orders = useDeliveryOrders({ organizationId, branchId, soundEnabled: hasSound })
  useStaysSignedIn(tab.value === 'orders')
  return (
    <div className="k-station">
      <DeliveryBar
        tab={tab.value}
        onTab={(next) => void mayLeave(document.body).then((may) => may && setValue(next))}
        orders={orders}
        hasSound={hasSound}
        onSound={() => setHasSound(!hasSound)}
      />
      <Suspense
        fallback={
          <div className="grid place-items-center">
            <Spinner />
          </div>
        }
      >
        <tab.Content key={branchId} orders={orders} hasSound={hasSound} />
      </Suspense>
    </div>
  )
}

/** Where staff run the delivery platforms of one branch. */
export default function DeliveryPage() {
  return (
    <PosSubmoduleGuard submodule="kitchen">
      <Delivery />
    </PosSubmoduleGuard>
  )
}
