import { reachesDevices } from '@/core/native'
import { inBold, translate } from '@/core/texts'

/** Below whatever says that a printer cannot be reached, where no printer ever can be. */
export const BrowserNote = () =>
  reachesDevices() ? null : <p className="k-soft text-sm">{inBold(translate('fiscal.plainBrowser'))}</p>
