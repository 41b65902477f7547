/*
 * Works out the stretch of time to draw from the chosen period and the clock, fetches its curves
 * and shows them. Without a chosen device they appear together and a tap picks one; with a device
 * it gets a chart with its limits.
 */
import { dayAfter, formatMoment, getPolishToday, startOfPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Chart, Loaded, Section, useNow } from '@/core/ui'
import { degrees } from '../registers/degrees'
import type { RegisterView } from '../registers/period'
import { Traces } from './Traces'
import { type DeviceCurve, useCurves } from './useCurves'
import type { Device } from './useDevices'

const HOUR_MS = 3_600_000

/** The curves of the chosen period, up to the present hour. */
export function PeriodCurves({
  branchId,
  view: { period },
  devices,
  deviceId,
  onChoose,
}: {
  branchId: string
  view: RegisterView
  devices: Device[]
  deviceId: string | null
  onChoose: (deviceId: string | null) => void
}) {
  const { t } = useLanguage()
  // Without a period the curves begin when the oldest device was created.
  const begin = period ? startOfPolishDay(period.from) : Math.min(...devices.map((one) => Date.parse(one.created_at)))
  // Rounded up to the full hour: at 10:20 this is 11:00. The bounds passed to `useCurves`
  // therefore stay the same within an hour, although the clock moves on.
  const thisHour = Math.ceil(useNow(60_000) / HOUR_MS) * HOUR_MS
  // The day after the last one begins where that one ends, so its whole day is included; for today
  // the present hour comes first and wins.
  const end = Math.min(thisHour, startOfPolishDay(dayAfter(period?.to ?? getPolishToday())))
  // Keeps at least one hour between the bounds. For a period that starts tomorrow, looked at
  // around 10:20, the end is 11:00 and the beginning moves back to 10:00.
  const [from, to] = [Math.min(begin, end - HOUR_MS), end].map((moment) => new Date(moment).toISOString())
  const curves = useCurves(branchId, from!, to!, deviceId)
  return (
    <Section title={t('haccp.temperatureChart')} className="my-6">
      <Loaded from={curves}>
        {(measured) =>
          deviceId === null ? (
            <Traces
              curves={measured}
              label={t('haccp.temperatureChart')}
              onOpen={({ device_id }) => onChoose(device_id)}
            />
          ) : (
            measured.devices.map((device) => <DeviceChart key={device.device_id} device={device} />)
          )
        }
      </Loaded>
    </Section>
  )
}

/** One device, with what it must keep. */
function DeviceChart({ device: { name, moments, temperatures, min_temp, max_temp } }: { device: DeviceCurve }) {
  // `moments` and `temperatures` belong together by index, and moments are in seconds, hence the
  // factor 1000. The limits are repeated at every point so that they draw as level lines.
  const { t } = useLanguage()
  if (moments.length === 0) return <p className="k-soft">{t('haccp.noDataToDisplay')}</p>
  return (
    <Chart
      kind="lines"
      title={name}
      hideTitle
      height={300}
      format={degrees}
      x="time"
      data={moments.map((moment, index) => ({
        time: formatMoment(moment * 1000),
        temperature: temperatures[index]!,
        min: min_temp,
        max: max_temp,
      }))}
      series={[
        { key: 'temperature', name: t('haccp.tempInCelsius'), colour: 'ink' },
        { key: 'max', name: t('haccp.maxTempLabel'), colour: 'red' },
        { key: 'min', name: t('haccp.minTempLabel'), colour: 'herb' },
      ]}
    />
  )
}
