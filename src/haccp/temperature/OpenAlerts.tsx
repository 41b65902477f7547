/*
 * Turns the devices with open alerts into one notice each, with a button that hands the alert to
 * the parent. Where no device has one, the result is an empty list and nothing is drawn.
 */
import { useLanguage } from '@/core/texts'
import { Button, Matter } from '@/core/ui'
import { degrees } from '../registers/degrees'
import type { Unanswered } from './ActionDrawer'
import { rangeText } from './degrees'
import type { DeviceCurve } from './useCurves'

/** The devices whose readings out of range wait for somebody to say what was done. */
export function OpenAlerts({
  devices,
  onAnswer,
}: {
  devices: readonly DeviceCurve[]
  onAnswer: (unanswered: Unanswered) => void
}) {
  const { t, count } = useLanguage()
  return devices
    .filter(({ open_alerts }) => open_alerts > 0)
    .map(({ device_id, name, min_temp, max_temp, out_since, last_temperature, open_alerts }) => {
      // The device's own limits, repeated in the text so that whoever answers sees what was to be
      // kept.
      const range = rangeText(min_temp, max_temp, t('haccp.to'))
      // Names the device and not a single reading, so several open alerts of one device share one
      // notice and one answer.
      const answer = () => onAnswer({ of: { device_id }, text: t('haccp.describeCorrectiveActions', { name, range }) })
      return (
        <Matter
          key={device_id}
          tone="wrong"
          title={out_since === null ? name : `${name}: ${degrees(last_temperature)}`}
          action={<Button onClick={answer}>{t('haccp.describe')}</Button>}
        >
          {count(open_alerts, 'haccp.unacknowledgedAlerts')} {t('haccp.correctiveActionsRequired')}
        </Matter>
      )
    })
}
