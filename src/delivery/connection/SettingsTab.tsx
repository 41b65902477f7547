import { PlatformOpeningHoursEditor } from '../hours/PlatformOpeningHoursEditor'
import { DeliveryConnectionPanel } from './DeliveryConnectionPanel'

/** How the branch is linked to the platforms, and when it takes their orders. */
export default function SettingsTab() {
  return (
    <div className="k-station__sheet">
      <div className="mx-auto max-w-2xl pt-2">
        <DeliveryConnectionPanel />
        <PlatformOpeningHoursEditor />
      </div>
    </div>
  )
}
