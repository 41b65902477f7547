import { hashKey, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Insert, Update } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { addOnce, failureText, fetchData, isUnreached } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { pause } from '@/core/waiting'

type RegisterTable =
  | 'haccp_alert_settings'
  | 'haccp_alerts'
  | 'haccp_audits'
  | 'haccp_cleanliness_areas'
  | 'haccp_cleanliness_records'
  | 'haccp_cooling_devices'
  | 'haccp_cooling_records'
  | 'haccp_corrective_actions'
  | 'haccp_ddd_protocols'
  | 'haccp_ddd_station_checks'
  | 'haccp_ddd_stations'
  | 'haccp_delivery_controls'
  | 'haccp_documents'
  | 'haccp_temperature_readings'
  | 'haccp_thermal_processing'
  | 'haccp_waste_records'

/** These belong to the whole company, whichever branch is chosen. */
const withoutBranch = new Set<RegisterTable>(['haccp_audits', 'haccp_ddd_stations', 'haccp_documents'])

/** In Polish: the whole company reads them, whichever language their author speaks. */
export type AlertWords = Pick<Insert<'haccp_alerts'>, 'severity' | 'title' | 'message'> & {
  alert_type?: 'ddd'
  /** That of a new record when not given; null for an alert that concerns no branch alone. */
  branch_id?: string | null
}

const NEXT_TRY_MS = 10_000

/** Writes of one register. Each says how it went and tells whether it is done; a form that is not saved stays as it is. */
export function useRegisterWrites<Name extends RegisterTable>(name: Name, ...listKeys: string[]) {
  const { t } = useLanguage()
  const client = useQueryClient()
  const organization_id = useOrganization().currentOrganization?.id
  // which register it is decides what may be written; the client asks only for the name
  type Some = 'haccp_thermal_processing'
  const table = () => backendClient.from(name as Some)

  const isStored = async (id: string, entered: object) => {
    const stored = await fetchData(table().select().eq('id', id).maybeSingle())
    return (
      stored !== null &&
      Object.entries(entered).every(
        ([column, value]) => hashKey([value]) === hashKey([stored[column as keyof typeof stored]]),
      )
    )
  }

  /** For a record that is there already: who may add, but not correct, need not correct what arrived as it stands. */
  const addAgain = async (id: string, record: Update<Name>) => {
    const entered = record as Update<Some>
    return (await isStored(id, entered)) ? { data: null, error: null } : table().update(entered).eq('id', id)
  }

  /** Tells whether something went well, and says so when not. */
  const tried = async (work: () => Promise<unknown>): Promise<boolean> => {
    try {
      await work()
      return true
    } catch (error) {
      notify.error(`${t('common.error')}: ${failureText(error)}`, { id: name })
      return false
    }
  }
  /** Reads anew what the lists and the page say. */
  const hear = () => {
    for (const key of [...listKeys, 'haccp-alerts', 'haccp-dashboard-stats'])
      void client.invalidateQueries({ queryKey: [key] })
  }
  const done = async (work: () => Promise<unknown>, success: string | null): Promise<boolean> => {
    if (!(await tried(work))) return false
    hear()
    // what went well now takes the place of what failed before
    if (success) notify.success(success, { id: name })
    return true
  }

  /**
   * Tells the organisation of a record that somebody must see to. The record stands also when nobody could be told; where
   * the network went in between, it is told as soon as there is one again.
   */
  const raise = async (id: string, alert: AlertWords): Promise<void> => {
    const alerts = () => backendClient.from('haccp_alerts')
    const tell = () =>
      addOnce(
        alerts().insert({
          // one record has one alert, however often it is sent
          id,
          organization_id: organization_id!,
          alert_type: 'temperature',
          ...alert,
          source_table: name,
          source_id: id,
        }),
        () =>
          alerts()
            .update({ ...alert, is_read: false, is_resolved: false })
            .eq('id', id),
      )
    const insist = async (error: unknown): Promise<void> => {
      if (!isUnreached(error)) return console.error('HACCP alert not raised:', error)
      await pause(NEXT_TRY_MS)
      await tell().then(hear, insist)
    }
    await tell().catch((error: unknown) => void insist(error))
  }

  return {
    /** Any other write, told of in the same way. */
    done,
    /** Writes what was done about something and gives the rows that it answers: none where somebody said it before. */
    answer: async (
      write: () => Promise<unknown[]>,
      success: string,
    ): Promise<'done' | 'answered before' | 'failed'> => {
      let answered: unknown[] = []
      if (!(await done(async () => (answered = await write()), null))) return 'failed'
      if (answered.length === 0) return 'answered before'
      notify.success(success, { id: name })
      return 'done'
    },
    /** What comes before a write. */
    tried,
    addAgain,
    /** `id` is chosen before: sent again because no answer came, it stays one record. */
    add: (id: string, branch_id: string, record: Update<Name>, success: string, alert?: AlertWords | false) =>
      done(async () => {
        if (!organization_id || !branch_id) throw new Error('No branch selected')
        const place = withoutBranch.has(name) ? { organization_id } : { organization_id, branch_id }
        await addOnce(table().insert({ ...(record as Update<Some>), id, ...place } as Insert<Some>), () =>
          addAgain(id, record),
        )
        if (alert) await raise(id, { branch_id, ...alert })
      }, success),
    change: (id: string, changes: Update<Name>, success: string | null, alert?: AlertWords | false) =>
      done(async () => {
        if (Object.keys(changes).length > 0)
          await fetchData(
            table()
              .update(changes as Update<Some>)
              .eq('id', id)
              .select(['id'])
              .single(),
          )
        if (alert) await raise(id, alert)
      }, success),
    remove: (id: string, success = t('common.success')) =>
      done(() => fetchData(table().delete().eq('id', id).select(['id']).single()), success),
  }
}
