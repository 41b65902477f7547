import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { addOnce, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { readingsKey } from './useCurves'

/** The readings to which an answer belongs: one, or all of a device that nobody has answered yet. */
export type Answered = { id: string } | { device_id: string }

/** Writes of the temperature register; the backend judges each reading and raises its alert. */
export function useReadingWrites(branch_id: string) {
  const { t } = useLanguage()
  const organization_id = useOrganization().currentOrganization?.id
  const { done, answer, addAgain, change, remove } = useRegisterWrites(
    'haccp_temperature_readings',
    readingsKey,
    'unacknowledged-temperature-alerts',
  )
  const table = () => backendClient.from('haccp_temperature_readings')
  return {
    change,
    remove,
    add: (id: string, device_id: string, measured: { temperature: number; notes: string | null }) =>
      done(async () => {
        if (!organization_id || !branch_id) throw new Error('No branch selected')
        await addOnce(table().insert({ id, organization_id, branch_id, device_id, ...measured }), () =>
          addAgain(id, measured),
        )
      }, t('haccp.readingAdded')),
    /** A colleague's answer stands, whoever else has one. */
    acknowledge: (of: Answered, action: string) =>
      answer(() => {
        const answered = table()
          .update({ alert_acknowledged: true, corrective_action: action.trim() || null })
          .eq('is_alert', true)
          .select(['id'])
        return fetchRows(
          'id' in of
            ? // also of one that somebody has confirmed without a word
              answered.is('corrective_action', null).eq('id', of.id)
            : answered.eq('alert_acknowledged', false).eq('device_id', of.device_id),
        )
      }, t('haccp.alertAcknowledged')),
  }
}
