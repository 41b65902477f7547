import { PlatformOpeningHoursEditor } from '../hours/PlatformOpeningHoursEditor'
import { DeliveryConnectionPanel } from './DeliveryConnectionPanel'
import { DirectLinks } from './direct/DirectLinks'

/** How the branch is linked to the platforms, and when it takes their orders. */
export default function SettingsTab() {
  return (
    <div className="k-station__sheet !pb-0">
      <div className="mx-auto max-w-160 pt-2 pb-8">
        <DeliveryConnectionPanel />
        <DirectLinks />
        <PlatformOpeningHoursEditor />
      </div>
    </div>
  )
}
