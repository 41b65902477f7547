/*
 * Brings together the temperature register of a branch: the list of readings, open alerts, device
 * management and curves. The chosen device narrows the list and the curves and is preselected when
 * a reading is added. Two drawers hang beside the register, one for a new reading and one for
 * answering an alert, each open while its state here is not null. A `device_id` in the address, as
 * from a scanned label, opens the first of them.
 */
import { Refrigerator } from 'lucide-react'
import { useEffect, useState } from 'react'
import { useSearchParams } from 'react-router'
import { formatMoment } from '@/core/dates'
import { type Translate, useLanguage } from '@/core/texts'
import { Badge, Button, type Column, cx, Facts, Matters, notify, Select } from '@/core/ui'
import { degrees } from '../registers/degrees'
import { useRegisterView } from '../registers/period'
import { Register } from '../registers/Register'
import { ActionDrawer, type Unanswered } from './ActionDrawer'
import { rangeText } from './degrees'
import { Devices } from './Devices'
import { OpenAlerts } from './OpenAlerts'
import { PeriodCurves } from './PeriodCurves'
import { type Measured, ReadingDrawer } from './ReadingDrawer'
import { ReadingForm } from './ReadingForm'
import { useDayCurves } from './useCurves'
import { type Device, useDevices } from './useDevices'
import { type Reading, useReadings } from './useReadings'
import { useReadingWrites } from './useReadingWrites'
import { beyond } from './verdict'

/**
 * Stands for no device in the select, whose values are strings; the state itself holds null for
 * that.
 */
const ALL = 'all'

/** The temperatures of a branch's cooling devices. */
export default function TemperatureRegisterTab({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const view = useRegisterView(7)
  // Null means all devices.
  const [deviceId, chooseDevice] = useState<string | null>(null)
  const [isManaging, manage] = useState(false)
  // Null is closed; `{ deviceId: null }` is open with the device still to be chosen. `enter` is
  // the setter.
  const [reading, enter] = useState<Measured | null>(null)
  // The alert being answered, either a single reading from the list or a device from the notices
  // above it. `answer` is the setter.
  const [alert, answer] = useState<Unanswered | null>(null)
  const { data: devices } = useDevices(branchId)
  // Asked for without device or period, so the open alerts stay in sight whatever the list is
  // narrowed to.
  const { data: today } = useDayCurves(branchId)
  const readings = useReadings(branchId, deviceId, view)
  const { remove } = useReadingWrites(branchId)
  useScannedDevice(devices, enter)

  // Names one reading by its id, unlike the notices, which name a whole device.
  const describe = (record: Reading) => answer({ of: { id: record.id }, text: alertText(record, t) })
  // Serves both the select and a tap on a curve.
  const narrow = (id: string | null) => {
    chooseDevice(id)
    // Back to the first page, because the narrowed list may be too short for the page shown
    // before.
    view.setPage(1)
  }
  // False while the devices are loading, so the management does not open too early. The state is
  // set during drawing, which React allows when a condition ends it: `!isManaging` does. As long
  // as there is no device, closing the management opens it again at once.
  const hasNone = devices?.length === 0
  // the first device stays in sight once it is there
  if (hasNone && !isManaging) manage(true)
  return (
    <>
      <Register
        name={t('haccp.temperatureRegister')}
        newLabel={t('haccp.addReading')}
        newTitle={t('haccp.newTemperatureReading')}
        countKey="haccp.readingsInPeriod"
        empty={t('haccp.noReadingsInPeriod')}
        emptyText={hasNone ? t('haccp.deviceFirst') : undefined}
        view={view}
        from={readings}
        columns={columnsOf(t, describe)}
        titleOf={({ device_name, location_name }) => device_name ?? location_name}
        details={(record) => <Details record={record} />}
        form={(record, onDone) => record && <ReadingForm branchId={branchId} record={record} onDone={onDone} />}
        onAdd={!hasNone && (() => enter({ deviceId }))}
        onRemove={({ id }) => remove(id, t('haccp.readingDeleted'))}
        actionsOf={(record, close) =>
          isOpen(record) && (
            <Button
              onClick={() => {
                // The record's details are closed before the drawer for the action opens, so the
                // two do not lie over each other.
                close()
                describe(record)
              }}
            >
              {t('haccp.confirm')}
            </Button>
          )
        }
        filters={
          <Select
            aria-label={t('haccp.device')}
            value={deviceId ?? ALL}
            onValueChange={(id) => narrow(id === ALL ? null : id)}
            options={[
              { value: ALL, label: t('haccp.allDevices') },
              ...(devices ?? []).map(({ id, name }) => ({ value: id, label: name })),
            ]}
          />
        }
        second={
          <Button icon={Refrigerator} aria-pressed={isManaging} onClick={() => manage(!isManaging)}>
            {t('haccp.devices')}
          </Button>
        }
      >
        <div className="mt-4">
          <Matters>
            <OpenAlerts devices={today?.devices ?? []} onAnswer={answer} />
          </Matters>
        </div>
        {isManaging && <Devices branchId={branchId} />}
        {devices && !hasNone && (
          <PeriodCurves branchId={branchId} view={view} devices={devices} deviceId={deviceId} onChoose={narrow} />
        )}
      </Register>
      <ReadingDrawer branchId={branchId} opened={reading} onClose={() => enter(null)} />
      <ActionDrawer branchId={branchId} opened={alert} onClose={() => answer(null)} />
    </>
  )
}

/** Whoever scans the label of a device enters its temperature next. */
function useScannedDevice(devices: Device[] | undefined, enter: (measured: Measured) => void) {
  // Waits until both the address and the devices are there, opens the reading for the device and
  // then takes the id out of the address.
  const { t } = useLanguage()
  const [address, setAddress] = useSearchParams()
  const scanned = address.get('device_id')
  useEffect(() => {
    // An empty list counts as loaded and leads to the message that the device was not found; only
    // a missing one waits.
    if (!scanned || !devices) return
    const device = devices.find(({ id }) => id === scanned)
    // The id may belong to a device of another branch or to a deleted one; no drawer opens then.
    if (!device) {
      notify.error(t('haccp.deviceNotFoundInBranch'))
      return
    }
    enter({ deviceId: device.id })
    // The effect runs again whenever the devices are loaded anew, so an id left in the address
    // would reopen the drawer. Replacing the entry also keeps the back button from returning to
    // the scanned address.
    setAddress(
      (now) => {
        now.delete('device_id')
        return now
      },
      { replace: true },
    )
    notify.success(t('haccp.deviceDetected', { name: device.name }))
    // the texts and setters are new with every drawing, and say the same
    // oxlint-disable-next-line react-hooks/exhaustive-deps
  }, [scanned, devices])
}

/**
 * Uses the limits stored with the reading, and the place where the device has no name to show.
 */
const alertText = ({ device_name, location_name, temperature, min_threshold, max_threshold }: Reading, t: Translate) =>
  t('haccp.describeCorrectiveActions', {
    name: `${device_name ?? location_name}: ${degrees(temperature)}`,
    range: rangeText(min_threshold, max_threshold, t('haccp.to')),
  })

/** Nobody has said yet what was done about it. */
const isOpen = ({ is_alert, alert_acknowledged }: Reading) => is_alert && !alert_acknowledged

/**
 * Judged afresh from the stored temperature and limits, not from `is_alert`. A corrected reading
 * can therefore lose its red colour and still be an alert.
 */
const isOff = ({ temperature, min_threshold, max_threshold }: Reading) =>
  beyond(temperature, min_threshold, max_threshold) !== 0

/**
 * A function, since the heads need the current texts and the last column needs the way to answer.
 */
const columnsOf = (t: Translate, onAnswer: (reading: Reading) => void): Column<Reading>[] => [
  { key: 'date', head: t('haccp.dateTime'), phone: 'meta', cell: ({ reading_time }) => formatMoment(reading_time) },
  { key: 'location', head: t('haccp.locationLabel'), cell: ({ location_name }) => location_name },
  { key: 'device', head: t('haccp.device'), phone: 'title', cell: ({ device_name }) => device_name },
  {
    key: 'temperature',
    head: t('haccp.tempInCelsius'),
    number: true,
    phone: 'sum',
    cell: (reading) => (
      <span className={cx(isOff(reading) && 'font-bold text-red')}>{degrees(reading.temperature)}</span>
    ),
  },
  {
    key: 'range',
    head: t('haccp.range'),
    number: true,
    cell: ({ min_threshold, max_threshold }) => rangeText(min_threshold, max_threshold, t('haccp.to')),
  },
  { key: 'status', head: t('haccp.status'), phone: 'state', cell: (reading) => <Status reading={reading} /> },
  {
    key: 'action',
    head: t('haccp.action'),
    // An open alert gets the button, an answered one its text; where there is neither, the cell
    // stays empty.
    cell: (reading) =>
      isOpen(reading) ? (
        <Button variant="plain" onClick={() => onAnswer(reading)}>
          {t('haccp.describe')}
        </Button>
      ) : (
        reading.corrective_action && <span className="text-xs text-soft">{reading.corrective_action}</span>
      ),
  },
]

/**
 * Follows the stored flags rather than the temperature. `alert_acknowledged` matters only for an
 * alert, so the test for `is_alert` comes first.
 */
function Status({ reading: { is_alert, alert_acknowledged } }: { reading: Reading }) {
  const { t } = useLanguage()
  if (!is_alert) return t('haccp.ok')
  return alert_acknowledged ? t('haccp.confirmed') : <Badge tone="wrong">{t('haccp.alert')}</Badge>
}

/**
 * Action and notes become `false` when null or empty, so no fact with a blank value is handed
 * over. `Boolean` is there because an empty text would otherwise be passed on itself.
 */
function Details({ record }: { record: Reading }) {
  const { t } = useLanguage()
  return (
    <Facts
      facts={[
        [t('haccp.tempInCelsius'), degrees(record.temperature)],
        [t('haccp.range'), rangeText(record.min_threshold, record.max_threshold, t('haccp.to'))],
        [t('haccp.status'), <Status key="status" reading={record} />],
        [t('haccp.dateTime'), formatMoment(record.reading_time)],
        [t('haccp.locationLabel'), record.location_name],
        Boolean(record.corrective_action) && [t('haccp.correctiveAction'), record.corrective_action],
        Boolean(record.notes) && [t('common.notes'), record.notes],
      ]}
    />
  )
}
