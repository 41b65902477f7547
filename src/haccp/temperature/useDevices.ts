/*
 * Reads the active cooling devices of a branch and writes additions and changes to them. Both
 * writes go through save, which turns a thrown error into one of the Saved results, so a caller
 * reads a result and need not catch a unique violation. An addition may be repeated with the same
 * id: a row that did arrive the first time is recognised and written again instead of being
 * refused.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { readingsKey } from './useCurves'
import type { EnteredDevice } from './deviceForm'

export type Device = Row<'haccp_cooling_devices'>

const devicesKey = 'haccp-cooling-devices'

/**
 * Without a branch id the query stays idle. The list counts as fresh for five minutes.
 */
export const useDevices = (branchId: string) =>
  useQuery({
    queryKey: [devicesKey, branchId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('haccp_cooling_devices')
          .select()
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .order('name'),
      ),
    enabled: Boolean(branchId),
    staleTime: 5 * 60_000,
  })

/** What saving a device came to. A sensor that feeds another device cannot feed this one. */
export type Saved = 'saved' | 'sensor taken' | 'failed'

const codeOf = (error: unknown) => (error as { code?: string }).code

export function useDeviceWrites(branch_id: string) {
  const { t } = useLanguage()
  const organization_id = useOrganization().currentOrganization?.id
  const { done, tried, addAgain, remove } = useRegisterWrites(
    'haccp_cooling_devices',
    devicesKey,
    readingsKey,
    'unacknowledged-temperature-alerts',
  )
  const table = () => backendClient.from('haccp_cooling_devices')
  const update = async (id: string, entered: Partial<EnteredDevice>) => {
    // The error is thrown because save learns of a failure only from a rejected promise.
    const { error } = await table().update(entered).eq('id', id).select(['id']).single()
    if (error) throw error
  }
  const save = async (write: () => Promise<void>, success: string): Promise<Saved> => {
    // Set inside the catch below. The swallowed error makes the write look successful to tried, so
    // this flag has to be looked at before isTried.
    let isTaken = false
    const isTried = await tried(() =>
      write().catch((error: unknown) => {
        // 23505 is the PostgreSQL code for a unique violation; other errors go on to tried.
        if (codeOf(error) !== '23505') throw error
        isTaken = true
      }),
    )
    if (isTaken) return 'sensor taken'
    // The write has already run, so done gets an empty step and the success text.
    return isTried && (await done(() => Promise.resolve(), success)) ? 'saved' : 'failed'
  }
  return {
    remove,
    add: (id: string, entered: EnteredDevice) =>
      save(async () => {
        if (!organization_id || !branch_id) throw new Error('No branch selected')
        const { error } = await table().insert({ id, organization_id, branch_id, ...entered })
        if (!error) return
        // Only a unique violation leaves open whether this id is already stored.
        if (error.code !== '23505') throw error
        // either the first try did arrive, or the sensor belongs to another device
        const { data: arrived } = await table().select(['id']).eq('id', id).maybeSingle()
        // No row with this id means another unique value clashed; the rethrown 23505 becomes
        // 'sensor taken' in save.
        if (!arrived) throw error
        const { error: refused } = await addAgain(id, entered)
        if (refused) throw refused
      }, t('haccp.deviceAdded')),
    // With no changed fields nothing is sent, and the outcome is still that of a successful write.
    change: (id: string, changes: Partial<EnteredDevice>) =>
      save(() => (Object.keys(changes).length > 0 ? update(id, changes) : Promise.resolve()), t('haccp.deviceUpdated')),
  }
}
