import { Download } from 'lucide-react'
import { isMobileDevice } from '@/core/files/preview/isMobileDevice'
import { saveFile } from '@/core/files/saveFile'
import { reachesDevices } from '@/core/native'
import { translate } from '@/core/texts'
import { Button } from '@/core/ui'
import { startFile } from './startFile'

/** Whether this is a computer on which the till's window would reach more than the browser does. */
export const needsTillWindow = () => !reachesDevices() && !isMobileDevice()

/** Downloads the file that opens the till's window on this computer. */
export function TillWindowButton() {
  const download = () => {
    const { name, text } = startFile(window.location.origin, navigator.userAgent)
    saveFile(new Blob([text], { type: 'application/octet-stream' }), name)
  }
  return (
    <Button icon={Download} onClick={download}>
      {translate('tillWindow.get')}
    </Button>
  )
}
