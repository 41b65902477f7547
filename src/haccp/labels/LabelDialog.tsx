/*
 * Fills the shared label dialog with the address, name and picture of one cooling device.
 */
import { LabelDialog as Dialog } from '@/core/documents/labels/LabelDialog'
import { useLanguage } from '@/core/texts'
import { deviceAddress, drawLabel } from './label'

/** The code that opens the next reading of a device, to stick on it. */
export function LabelDialog({
  device,
  onClose,
}: {
  /**
   * Null means that no device is chosen, and the dialog then gets null for its label.
   */
  device: { id: string; name: string; location: string } | null
  onClose: () => void
}) {
  const { t } = useLanguage()
  return (
    <Dialog
      title={t('haccp.qrCodeForDevice')}
      note={t('haccp.qrCodeDesc')}
      label={
        device && {
          address: deviceAddress(device.id),
          name: `${device.name} - ${device.location}`,
          fileName: `qr-${device.name}.png`,
          // Passed as a function, so the picture is drawn when the dialog asks for it. It bears
          // the name alone, without the location shown in the dialog.
          draw: () => drawLabel(device, t('haccp.scanForKelmora')),
        }
      }
      onClose={onClose}
    />
  )
}
