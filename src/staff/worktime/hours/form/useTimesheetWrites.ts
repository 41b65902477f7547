import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { addOnce, fetchData } from '@/core/queries'
import { changesOf } from '@/core/ui'
import { type Entered, recordOf } from './timesheetForm'

const table = () => backendClient.from('timesheets')

export const loadTimesheet = (id: string) =>
  fetchData(
    table()
      .select(['*', { profiles: ['full_name'] }])
      .eq('id', id)
      .single(),
  )
export type StoredTimesheet = Awaited<ReturnType<typeof loadTimesheet>>

/** Writes single entries; each throws what went wrong. A wage in cash is booked with them. */
export function useTimesheetWrites() {
  const client = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const renew = () => client.invalidateQueries({ queryKey: ['timesheets-paginated'] })
  return {
    /** `id` is chosen before: sent again because no answer came, it stays one entry. */
    addTimesheet: async (id: string, entry: Entered) => {
      const record = recordOf(entry)
      const row = { ...record, id, organization_id: organizationId! }
      await addOnce(table().insert(row), () => table().update(record).eq('id', id), row)
      await renew()
    },
    saveTimesheet: async (stored: StoredTimesheet, entry: Entered, before: Entered) => {
      const record = recordOf(entry)
      const changes = {
        ...changesOf(recordOf(before), record),
        // chosen anew, the same rate counts as it is now
        ...(entry.hourly_rate_id !== before.hourly_rate_id && { hourly_rate_id: record.hourly_rate_id }),
        // the time clock does not know how somebody is paid
        ...(!stored.payment_method && { payment_method: entry.payment_method }),
      }
      if (Object.keys(changes).length)
        await fetchData(table().update(changes).eq('id', stored.id).select(['id']).single())
      await renew()
    },
    deleteTimesheet: async (id: string) => {
      await fetchData(table().delete().eq('id', id).select(['id']).single())
      await renew()
    },
  }
}
