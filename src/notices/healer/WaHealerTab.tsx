/*
 * Stacks the manual repairs, the failed deliveries and the past resets, top down.
 */
import { DeliveryFailures } from './DeliveryFailures'
import { Repair } from './Repair'
import { SessionResets } from './SessionResets'

export const WaHealerTab = () => (
  <div className="wa-narrow">
    <Repair />
    <DeliveryFailures />
    <SessionResets />
  </div>
)
