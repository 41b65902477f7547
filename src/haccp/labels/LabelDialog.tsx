import { Download } from 'lucide-react'
import { drawCode } from '@/core/documents/codeDrawing'
import { CopyButton, saveFile } from '@/core/files'
import { isThisMachine } from '@/core/network'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  notify,
  useLast,
} from '@/core/ui'
import { CODE_WIDTH, deviceAddress, drawLabel } from './label'

type Labelled = { id: string; name: string; location: string }

/** The code that opens the next reading of a device, to stick on it. */
export function LabelDialog({ device, onClose }: { device: Labelled | null; onClose: () => void }) {
  const shown = useLast(device)
  return (
    <Dialog open={device !== null} onOpenChange={onClose}>
      {shown && <Label device={shown} />}
    </Dialog>
  )
}

function Label({ device }: { device: Labelled }) {
  const { t } = useLanguage()
  const address = deviceAddress(device.id)
  const { size, path } = drawCode(address)
  const download = async () => {
    try {
      saveFile(await drawLabel(device, t('haccp.scanForKelmora')), `qr-${device.name}.png`)
    } catch (error) {
      notify.error(`${t('common.error')}: ${failureText(error)}`)
    }
  }
  return (
    <DialogContent>
      <DialogHeader>
        <DialogTitle>{t('haccp.qrCodeForDevice')}</DialogTitle>
        <DialogDescription>
          {device.name} - {device.location}
        </DialogDescription>
      </DialogHeader>
      <div className="grid justify-items-center gap-3 text-center">
        <svg
          className="bg-white text-black"
          width={CODE_WIDTH}
          height={CODE_WIDTH}
          viewBox={`0 0 ${size} ${size}`}
          shapeRendering="crispEdges"
          role="img"
          aria-label={t('haccp.qrCodeForDevice')}
        >
          <path d={path} />
        </svg>
        <p className="k-help">{t('haccp.qrCodeDesc')}</p>
        {isThisMachine() && <Alert variant="wait">{t('haccp.onlyHere')}</Alert>}
      </div>
      <DialogFooter>
        <CopyButton text={address} label={t('haccp.copyLink')} copied={t('haccp.linkCopied')} />
        <Button variant="primary" icon={Download} onClick={download}>
          {t('haccp.downloadQr')}
        </Button>
      </DialogFooter>
    </DialogContent>
  )
}
