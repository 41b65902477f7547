/*
 * Lists a branch's cooling devices and opens what can be done with them: label, change, delete,
 * add. One drawer serves adding and editing, told apart by the state in `opened`, and the label
 * dialog has a state of its own. The rights for the `haccp` module decide which buttons are drawn.
 */
import { Pencil, Plus, QrCode, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, type Column, confirm, EmptyState, IconButton, Section, Table } from '@/core/ui'
import { LabelDialog } from '../labels/LabelDialog'
import { rangeText } from './degrees'
import { DeviceDrawer, type OpenedDevice } from './DeviceDrawer'
import { deviceTypes } from './deviceForm'
import { type Device, useDevices, useDeviceWrites } from './useDevices'

/** The cooling devices of a branch: what they must keep, their labels and sensors. */
export function Devices({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { canCreate, canEdit, canDelete } = useModulePermissions('haccp')
  const devices = useDevices(branchId)
  const { remove } = useDeviceWrites(branchId)
  // Null is closed, `{ device: null }` a new device, and a filled one is edited. `open` is the
  // setter and is handed to the drawer, which closes itself with it.
  const [opened, open] = useState<OpenedDevice>(null)
  // The device whose label is shown; null closes the dialog. `label` is the setter.
  const [labelled, label] = useState<Device | null>(null)

  // Asks before deleting, since the readings of the device go with it, as the question says.
  const ask = async (device: Device) => {
    const isSure = await confirm({
      title: t('haccp.confirmDeleteDevice', { name: device.name }),
      text: t('haccp.deletesReadings'),
      action: t('haccp.deleteDevice'),
    })
    // Without a yes nothing is called; the second argument is the text that tells of the deletion.
    if (isSure) await remove(device.id, t('haccp.deviceDeleted'))
  }
  // Built anew at each drawing, because the cells use the current texts, rights and setters.
  // `phone` gives a column its place in the narrow layout.
  const columns: Column<Device>[] = [
    { key: 'name', head: t('haccp.deviceNameLabel'), phone: 'title', cell: ({ name }) => name },
    { key: 'location', head: t('haccp.locationLabel'), phone: 'meta', cell: ({ location }) => location },
    { key: 'type', head: t('haccp.deviceType'), cell: ({ device_type }) => t(deviceTypes[device_type].label) },
    {
      key: 'range',
      head: t('haccp.range'),
      number: true,
      phone: 'meta',
      cell: ({ min_temp, max_temp }) => rangeText(min_temp, max_temp, t('haccp.to')),
    },
    {
      key: 'actions',
      head: t('common.actions'),
      phone: 'state',
      // The label can be opened without any special right; editing and deleting each need their
      // own.
      cell: (device) => (
        <span className="flex justify-end">
          <IconButton icon={QrCode} label={t('haccp.showQrCode')} onClick={() => label(device)} />
          {canEdit && <IconButton icon={Pencil} label={t('haccp.editDevice')} onClick={() => open({ device })} />}
          {canDelete && <IconButton icon={Trash2} label={t('haccp.deleteDevice')} onClick={() => ask(device)} />}
        </span>
      ),
    },
  ]
  return (
    <Section
      title={t('haccp.deviceManagement')}
      className="my-6"
      tools={
        canCreate && (
          <Button icon={Plus} onClick={() => open({ device: null })}>
            {t('haccp.addDeviceButton')}
          </Button>
        )
      }
    >
      <Table
        aria-label={t('haccp.deviceManagement')}
        rows={devices.data}
        from={devices}
        columns={columns}
        empty={<EmptyState title={t('haccp.noDevices')}>{t('haccp.noDevicesText')}</EmptyState>}
      />
      <DeviceDrawer {...{ branchId, opened, open }} />
      <LabelDialog device={labelled} onClose={() => label(null)} />
    </Section>
  )
}
