import { reachesDevices } from '@/core/native'
import { translate } from '@/core/texts'
import { needsTillWindow, TillWindowButton } from '@/core/tillWindow/TillWindowButton'

/** Below whatever says that a printer cannot be reached, where no printer ever can be. */
export const BrowserNote = () =>
  reachesDevices() ? null : (
    <div className="grid justify-items-start gap-2">
      <p className="k-soft text-sm">{translate('fiscal.plainBrowser')}</p>
      {needsTillWindow() && <TillWindowButton />}
    </div>
  )
