/*
 * Lists the active trusted devices of one branch and lets an administrator remove them. The rows
 * come from useTrustedDevices and each button hands its device id to useRemoveDevice, which has
 * the list read again afterwards. Anybody who is not an administrator gets the heading and a short
 * notice in place of the list.
 */
import { TabletSmartphone } from 'lucide-react'
import { inPoland } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded, RecordHead, Row, Rows } from '@/core/ui'
import type { BranchPanelProps } from '../panel'
import { useRemoveDevice, useTrustedDevices } from './useTrustedDevices'

/**
 * The format is Polish whatever language the user reads. The two styles come after the spread, so
 * they win over the same options in inPoland.
 */
const writeTime = (instant: string) =>
  new Date(instant).toLocaleString('pl-PL', { ...inPoland, dateStyle: 'short', timeStyle: 'short' })

/** The branch's own devices, on which nobody is asked for its code. They are added on the page of whoever uses them. */
export default function BranchTrustedDevicesList({ branchId, organizationId }: BranchPanelProps) {
  const { t } = useLanguage()
  const { isAdministrator } = useOrganization()
  const devices = useTrustedDevices(branchId, organizationId)
  // One mutation serves all rows, so while a removal is pending every Remove button is disabled,
  // not just the one pressed.
  const remove = useRemoveDevice(branchId, organizationId)
  const head = <RecordHead title={t('branchDevices.title')}>{t('branchDevices.description')}</RecordHead>
  // This return has to stay below the hooks, since React needs the same hooks called in the same
  // order on each render.
  if (!isAdministrator)
    return (
      <>
        {head}
        <EmptyState icon={TabletSmartphone} title={t('branchDevices.forAdministrators')} />
      </>
    )
  return (
    <>
      {head}
      <Loaded from={devices}>
        {(found) =>
          found.length === 0 ? (
            <EmptyState icon={TabletSmartphone} title={t('branchDevices.none')}>
              {t('branchDevices.howToAdd')}
            </EmptyState>
          ) : (
            <Rows>
              {found.map((device) => (
                <Row
                  key={device.id}
                  title={device.device_name || t('branchDevices.unnamed')}
                  note={
                    <>
                      ID: {device.device_token}
                      <br />
                      {t('branchDevices.registered')}: {writeTime(device.registered_at)}
                      {device.last_seen_at && `, ${t('branchDevices.lastSeen')}: ${writeTime(device.last_seen_at)}`}
                    </>
                  }
                >
                  <Button disabled={remove.isPending} onClick={() => remove.mutate(device.id)}>
                    {t('branchDevices.remove')}
                  </Button>
                </Row>
              ))}
            </Rows>
          )
        }
      </Loaded>
    </>
  )
}
