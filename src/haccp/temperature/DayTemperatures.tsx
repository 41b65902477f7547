/*
 * Draws the last day's curves of a branch's devices, or an invitation to add a device where there
 * is none. Entering a temperature is left to the parent through `onEnter`, while adding a device
 * happens in the drawer held here. Both ways in depend on the right to create.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded, Section } from '@/core/ui'
import { DeviceDrawer, type OpenedDevice } from './DeviceDrawer'
import { Traces } from './Traces'
import { useDayCurves } from './useCurves'

/** The last day of every cooling device; a tap enters its next temperature. */
export function DayTemperatures({
  branchId,
  onEnter,
}: {
  branchId: string
  /**
   * Null comes from the button, where the device is still to be chosen; a tapped curve passes its
   * own id.
   */
  onEnter: (deviceId: string | null) => void
}) {
  const { t } = useLanguage()
  const { canCreate } = useModulePermissions('haccp')
  const curves = useDayCurves(branchId)
  const [opened, open] = useState<OpenedDevice>(null)
  // Stays false without data, so the button for a reading waits until a device is known.
  const hasDevices = Boolean(curves.data?.devices.length)
  return (
    <Section
      title={
        <>
          {t('haccp.temperature')}
          <span className="max-md:hidden">, {t('haccp.lastDay')}</span>
        </>
      }
      tools={
        canCreate &&
        hasDevices && (
          <Button variant="primary" icon={Plus} onClick={() => onEnter(null)}>
            {t('haccp.addReading')}
          </Button>
        )
      }
    >
      <Loaded from={curves}>
        {(measured) =>
          hasDevices ? (
            <Traces
              curves={measured}
              label={t('haccp.lastDay')}
              onOpen={canCreate ? ({ device_id }) => onEnter(device_id) : undefined}
            />
          ) : (
            <EmptyState
              title={t('haccp.noDevices')}
              action={canCreate && <Button onClick={() => open({ device: null })}>{t('haccp.addDeviceButton')}</Button>}
            >
              {t('haccp.noDevicesText')}
            </EmptyState>
          )
        }
      </Loaded>
      <DeviceDrawer {...{ branchId, opened, open }} />
    </Section>
  )
}
