/*
 * Wraps the device form in a drawer whose state belongs to the parent. Closing sets that state to
 * null, and a device just added is put into it, which turns the open drawer from adding to
 * editing.
 */
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, useLast } from '@/core/ui'
import { DeviceForm } from './DeviceForm'
import type { Device } from './useDevices'

/** The device in the drawer: null is a new one, without a wrapping object none is open. */
export type OpenedDevice = { device: Device | null } | null

export function DeviceDrawer({
  branchId,
  opened,
  open,
}: {
  branchId: string
  opened: OpenedDevice
  open: (opened: OpenedDevice) => void
}) {
  const { t } = useLanguage()
  // The form's key follows this device's id, so going from a new device to the saved one mounts a
  // fresh form.
  const shown = useLast(opened)
  return (
    <Drawer open={opened !== null} onOpenChange={() => open(null)}>
      {shown && (
        <DrawerContent title={t(shown.device ? 'haccp.editDevice' : 'haccp.addDevice')}>
          <DeviceForm
            key={shown.device?.id}
            branchId={branchId}
            device={shown.device}
            onAdded={(device) => open({ device })}
            onDone={() => open(null)}
          />
        </DrawerContent>
      )}
    </Drawer>
  )
}
