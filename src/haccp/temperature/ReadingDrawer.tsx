/*
 * Takes a temperature on a number pad and saves it as a reading. The drawer mounts `Reading`,
 * which loads the devices and shows either the choice of one or the keys for the chosen one. What
 * was typed lives in `Reading`, above the keys, because these are mounted anew for each device.
 * While typing, the value is compared with the device's limits and the verdict and scale follow.
 */
import { MessageSquare, Minus } from 'lucide-react'
import { useRef, useState, type CSSProperties } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  Drawer,
  DrawerContent,
  EmptyState,
  IconButton,
  Loaded,
  NumberPad,
  parseDecimalInput,
  Row,
  Rows,
  Select,
  Textarea,
  useLast,
} from '@/core/ui'
import { degrees } from '../registers/degrees'
import { isDue, whenText } from './degrees'
import { type DeviceCurve, useDayCurves } from './useCurves'
import { useReadingWrites } from './useReadingWrites'
import { beyond } from './verdict'
import './temperature.css'

/** For which device a reading is entered; null while it is to be chosen. */
export type Measured = { deviceId: string | null }

/** Enters a temperature: the device, the digits, done. */
export function ReadingDrawer({
  branchId,
  opened,
  onClose,
}: {
  branchId: string
  /**
   * Null closes the drawer, which differs from an open one whose `deviceId` is null.
   */
  opened: Measured | null
  onClose: () => void
}) {
  const { t } = useLanguage()
  const shown = useLast(opened)
  // on a button, Enter would press that instead of saving what was typed
  const start = useRef<HTMLDivElement>(null)
  return (
    <Drawer open={opened !== null} onOpenChange={onClose}>
      {shown && (
        <DrawerContent title={t('haccp.newTemperatureReading')} className="k-measure" initialFocus={start}>
          <div ref={start} tabIndex={-1}>
            <Reading branchId={branchId} first={shown.deviceId} onDone={onClose} />
          </div>
        </DrawerContent>
      )}
    </Drawer>
  )
}

function Reading({ branchId, first, onDone }: { branchId: string; first: string | null; onDone: () => void }) {
  const { t } = useLanguage()
  const curves = useDayCurves(branchId)
  // Starts with the device the drawer was opened for; a later choice stays in here and does not
  // reach the parent.
  const [chosen, choose] = useState(first)
  // Held here so that changing the device keeps digits, sign and notes: 4.5 typed at the wrong
  // fridge need not be typed again.
  const [typed, type] = useState<Typed>({ digits: '', isBelowZero: null, notes: null })
  return (
    <Loaded from={curves}>
      {({ devices }) => {
        // Finds nothing while no device is chosen, and also when the id is not among this branch's
        // devices; both lead to the choice below.
        const device = devices.find(({ device_id }) => device_id === chosen)
        // Comes before the test for a missing device, or an empty branch would get a choice with
        // no rows.
        if (devices.length === 0)
          return <EmptyState title={t('haccp.noDevices')}>{t('haccp.noDevicesText')}</EmptyState>
        if (!device) return <DeviceChoice devices={devices} onChoose={choose} />
        return (
          <Keys
            // each device has a reading of its own, also when the first one's answer got lost
            key={device.device_id}
            typed={typed}
            onType={(more) => type((before) => ({ ...before, ...more }))}
            branchId={branchId}
            device={device}
            devices={devices}
            onChoose={choose}
            onDone={onDone}
          />
        )
      }}
    </Loaded>
  )
}

/** Whatever nobody has measured today comes first. */
function DeviceChoice({ devices, onChoose }: { devices: DeviceCurve[]; onChoose: (id: string) => void }) {
  // `toSorted` leaves the loaded list as it is, and devices equally due keep their order. The `!`
  // on `last_time` relies on `isDue` being true for a device without any reading.
  const { t } = useLanguage()
  return (
    <Rows large aria-label={t('haccp.selectDevice')}>
      {devices
        .toSorted((a, b) => Number(isDue(b.last_time)) - Number(isDue(a.last_time)))
        .map(({ device_id, name, location, last_time, last_temperature }) => (
          <Row
            key={device_id}
            title={name}
            note={location}
            value={
              isDue(last_time) ? (
                <Badge tone="wait">{t('haccp.notToday')}</Badge>
              ) : (
                `${whenText(last_time!, t('haccp.yesterday'))}: ${degrees(last_temperature)}`
              )
            }
            onOpen={() => onChoose(device_id)}
          />
        ))}
    </Rows>
  )
}

/** What stays when another device is chosen. */
type Typed = {
  /**
   * The digits as typed, without a sign; empty means no temperature yet, which is not the same as
   * 0.
   */
  digits: string
  /** Null as long as the device decides it. */
  isBelowZero: boolean | null
  /** Null until somebody opens them. */
  notes: string | null
}

/**
 * Shows the pad, the verdict and the save button for one device. The rest object `typed` carries
 * just the sign as chosen, which leaves the name `isBelowZero` free for the sign in force.
 */
function Keys({
  typed: { digits, notes, ...typed },
  onType,
  branchId,
  device,
  devices,
  onChoose,
  onDone,
}: {
  typed: Typed
  /**
   * Takes just the parts that change; `Reading` merges them into the latest state.
   */
  onType: (more: Partial<Typed>) => void
  branchId: string
  device: DeviceCurve
  devices: DeviceCurve[]
  onChoose: (id: string) => void
  onDone: () => void
}) {
  const { t } = useLanguage()
  const { canCreate } = useModulePermissions('haccp')
  const { add } = useReadingWrites(branchId)
  // Made once per mounting, so a second try after a failed save sends the same id instead of a new
  // one. Choosing another device mounts this again and brings a fresh id.
  const [id] = useState(() => crypto.randomUUID())
  // A freezer with an upper limit of −18 starts below zero, a fridge with 5 above. Once somebody
  // presses the sign, that choice holds, also for the next device; `??` is needed so that a chosen
  // `false` counts.
  const isBelowZero = typed.isBelowZero ?? device.max_temp <= 0
  const [isSaving, setSaving] = useState(false)
  const { min_temp: min, max_temp: max, last_time, last_temperature } = device
  const amount = parseDecimalInput(digits)
  // With the sign on, 18 becomes −18. The test for `amount` keeps a typed 0 from turning into −0,
  // and an amount that is null from turning into a number.
  const temperature = digits === '' ? null : isBelowZero && amount ? -amount : amount
  // Read by its sign: above 0 is too warm, below 0 too cold, 0 within the limits. Its size is
  // shown as the difference. Without a temperature it is 0, so nothing is marked wrong before
  // typing.
  const off = temperature === null ? 0 : beyond(temperature, min, max)

  const save = async () => {
    // The pad's Enter calls this directly and passes by the disabled or absent button, so the same
    // conditions are needed here. `isSaving` stops a second press while the first is under way.
    if (temperature === null || isSaving || !canCreate) return
    setSaving(true)
    // Notes of nothing but spaces are stored as null, like notes never opened.
    const saved = await add(id, device.device_id, { temperature, notes: notes?.trim() || null })
    setSaving(false)
    // After a failed save the drawer stays open with the digits, ready for another try.
    if (saved) onDone()
  }
  return (
    <div className="k-measure__form" data-unsaved={digits || notes ? '' : undefined}>
      <Select
        aria-label={t('haccp.selectDevice')}
        value={device.device_id}
        onValueChange={onChoose}
        options={devices.map(({ device_id, name, location }) => ({ value: device_id, label: `${name} (${location})` }))}
      />
      <div className="k-measure__value">
        <IconButton
          variant="quiet"
          icon={Minus}
          label={t('haccp.belowZero')}
          aria-pressed={isBelowZero}
          onClick={() => onType({ isBelowZero: !isBelowZero })}
        />
        <output aria-label={t('haccp.tempInCelsius')}>
          {isBelowZero && '−'}
          {digits || <span className="text-edge">0</span>}
          <small> °C</small>
        </output>
      </div>
      <Scale temperature={temperature} min={min} max={max} isOff={off !== 0} />
      <output className="k-measure__verdict" data-tone={off ? 'wrong' : undefined}>
        <b>
          {temperature !== null &&
            (off ? t(off > 0 ? 'haccp.tooWarmBy' : 'haccp.tooColdBy', { by: degrees(Math.abs(off)) }) : t('haccp.ok'))}
        </b>
        {last_time && (
          <span>
            {whenText(last_time, t('haccp.yesterday'))}: {degrees(last_temperature)}
          </span>
        )}
      </output>
      {notes !== null && (
        <Textarea
          rows={2}
          aria-label={t('common.notes')}
          value={notes}
          onValueChange={(text) => onType({ notes: text })}
        />
      )}
      <NumberPad
        aria-label={t('haccp.tempInCelsius')}
        value={digits}
        onValueChange={(text) => onType({ digits: text })}
        onEnter={save}
        places={1}
        length={5}
      />
      <div className="k-measure__go">
        {notes === null && (
          <IconButton
            variant="quiet"
            icon={MessageSquare}
            label={t('haccp.addNote')}
            onClick={() => onType({ notes: '' })}
          />
        )}
        {canCreate && (
          <Button variant="primary" disabled={temperature === null} busy={isSaving} onClick={save}>
            {t('haccp.saveReading')}
          </Button>
        )}
      </div>
    </div>
  )
}

/** Where the temperature lies beside what the device must keep, which is the middle half. */
function Scale({
  temperature,
  min,
  max,
  isOff,
}: {
  /**
   * Null until something is typed; then the limits are drawn without a mark.
   */
  temperature: number | null
  min: number
  max: number
  isOff: boolean
}) {
  // Places the lower limit at 25% and the upper one at 75%. With 2 to 6, a temperature of 4 lands
  // at 50 and one of 8 at 100, which is held at 97 below so the mark stays on the scale. The 0.1
  // prevents a division by zero when both limits are equal.
  const share = temperature === null ? null : 25 + (50 * (temperature - min)) / Math.max(max - min, 0.1)
  return (
    <div className="k-scale" data-tone={isOff ? 'wrong' : undefined} aria-hidden>
      <i />
      {share !== null && <b style={{ '--at': `${Math.min(97, Math.max(3, share))}%` } as CSSProperties} />}
      <span style={{ '--x': '25%' } as CSSProperties}>{degrees(min)}</span>
      <span style={{ '--x': '75%' } as CSSProperties}>{degrees(max)}</span>
    </div>
  )
}
