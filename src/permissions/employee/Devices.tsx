/*
 * Lists the devices on which somebody has signed in and lets them be tied to a branch or released.
 * Devices reads the list, the login rules and the branches to choose from; each row then holds its
 * own choice of branch and its own mutations from useDeviceTrust. A notice appears when a code is
 * required and some device that is not a browser is still untrusted.
 */
import { useState } from 'react'
import { inPoland } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Alert, Button, Rule, Rules, Section, Select } from '@/core/ui'
import { type Device, useActiveBranches, useDevices, useDeviceTrust } from './useDevices'
import { type EmployeeHere, useLoginRules } from './useEmployeeRights'

/** A browser makes up its name, and the person's own phone may be one. */
const isBrowser = ({ device_token }: Device) => device_token.includes('-')

/** The devices on which the person has signed in; a trusted one asks nobody for a code. */
export function Devices(employee: EmployeeHere) {
  const { t } = useLanguage()
  // Loading, a failed request and no devices all end as an empty list, so the section stays away
  // in each case.
  const devices = useDevices(employee).data ?? []
  const needsCode = useLoginRules(employee.userId).data?.require_device_code_for_login
  // The hook has to run before the early return below, since hooks must be called in the same
  // order at each render. Its second argument keeps the request back until there is a device to
  // choose a branch for.
  const branches = useActiveBranches(employee.organizationId, devices.length > 0)
  if (!devices.length) return null
  return (
    <Section title={t('permissions.devices')}>
      <p className="k-help pb-3">{t('permissions.devicesNote')}</p>
      {needsCode && devices.some((device) => !device.is_trusted && !isBrowser(device)) && (
        <Alert variant="wait" className="mb-4">
          <p>{t('permissions.devicesUntrusted')}</p>
          <p>{t('permissions.devicesUntrustedWhy')}</p>
        </Alert>
      )}
      <Rules>
        {devices.map((device) => (
          <DeviceRule key={device.device_token} employee={employee} device={device} branches={branches} />
        ))}
      </Rules>
    </Section>
  )
}

/**
 * A component for each device, because the state and mutations are hooks and could not be called
 * in a loop of changing length. The key by token keeps a chosen branch with its device when the
 * list is read again.
 */
function DeviceRule({
  employee,
  device,
  branches,
}: {
  employee: EmployeeHere
  device: Device
  branches: { id: string; name: string }[]
}) {
  const { t } = useLanguage()
  const [branch, setBranch] = useState<string | null>(null)
  // Trusting needs the chosen branch; removing takes no argument, as the device itself carries the
  // id of its trusted entry.
  const { trust, remove } = useDeviceTrust(employee, device)
  // The date is written the Polish way whatever language the texts are in.
  const seen = new Date(device.last_seen_at).toLocaleString('pl-PL', {
    ...inPoland,
    dateStyle: 'short',
    timeStyle: 'short',
  })
  // Parts that do not apply are false or empty and are filtered out before joining. A trusted
  // device in the branch "Centrum" starts with the word for trusted, a colon and "Centrum";
  // without a branch name the word stands alone.
  const note = [
    device.is_trusted && [t('permissions.trusted'), device.trusted_branch_name].filter(Boolean).join(': '),
    `${t('permissions.lastSeen')} ${seen}`,
    `ID: ${device.device_token}`,
    device.screen_info && `${t('permissions.screen')}: ${device.screen_info}`,
  ]
  return (
    <Rule title={device.device_name || device.device_token} note={note.filter(Boolean).join(', ')}>
      {device.is_trusted ? (
        <Button onClick={() => remove.mutate()} busy={remove.isPending}>
          {t('permissions.removeDevice')}
        </Button>
      ) : (
        <>
          <Select
            aria-label={`${t('permissions.selectBranch')}: ${device.device_name}`}
            placeholder={t('permissions.selectBranch')}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            value={branch}
            onValueChange={setBranch}
          />
          <Button onClick={() => branch && trust.mutate(branch)} disabled={!branch} busy={trust.isPending}>
            {t('permissions.trust')}
          </Button>
        </>
      )}
    </Rule>
  )
}
