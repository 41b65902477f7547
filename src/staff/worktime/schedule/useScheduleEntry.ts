import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Answer } from '@/core/client/connection'
import { useOrganization } from '@/core/organisation'
import { addOnce, fetchData } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { nightShiftOf } from '../hoursOf'

export type EntryValues = {
  branch_id: string
  user_id: string
  date: string
  start_time: string
  end_time: string
  notes: string | null
}

const table = () => backendClient.from('schedules')
const one = () => table().select(['*', { profiles: ['full_name'] }])

/** The entry, and the other row when it is half of a night shift. */
export async function loadScheduleWithPartner(id: string) {
  const schedule = await fetchData(one().eq('id', id).single())
  const named = schedule.linked_schedule_id
  const [linked, linking] = await Promise.all([
    named ? one().eq('id', named).maybeSingle() : null,
    one().eq('linked_schedule_id', id).order('created_at', 'desc').range(0, 0),
  ])
  const linkedSchedule = [linked?.data, linking.data?.[0]].find((other) => other && nightShiftOf(schedule, other))
  return { schedule, linkedSchedule: linkedSchedule ?? null }
}

export type LoadedEntry = Awaited<ReturnType<typeof loadScheduleWithPartner>>

/** Its first and its last row; they are the same but for a night shift in two halves. */
export function endsOf({ schedule, linkedSchedule }: LoadedEntry) {
  const [first, last] = (linkedSchedule && nightShiftOf(schedule, linkedSchedule)) ?? [schedule, schedule]
  return { first, last }
}

/** For a form, which begins with the entry as it is now. */
export const useScheduleEntry = (id: string) =>
  useQuery({ queryKey: ['schedule', id], queryFn: () => loadScheduleWithPartner(id), gcTime: 0 })

/** The backend's answer, with a refusal in words of its own. */
async function orRefused<Data>(answer: PromiseLike<Answer<Data>>, refusal: string): Promise<Data> {
  const { data, error } = await answer
  if (error?.code === '42501') throw new Error(refusal)
  if (error) throw error
  return data
}

/** Writes single entries; each throws what went wrong. */
export function useScheduleWrites() {
  const client = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  const userId = useSignedIn().user?.id
  const renew = async () => {
    await Promise.all(
      ['schedules', 'today-schedule-branches'].map((key) => client.invalidateQueries({ queryKey: [key] })),
    )
  }
  return {
    renew,
    /** `id` is chosen before: sent again because no answer came, it stays one entry. */
    createScheduleEntry: async (id: string, { notes, ...values }: EntryValues) => {
      if (!organizationId || !userId) throw new Error('No organization or user')
      const entry = { ...values, notes: notes || null }
      const row = { ...entry, id, organization_id: organizationId, created_by: userId }
      await addOnce(table().insert(row), () => table().update(entry).eq('id', id), row)
    },
    /** A night shift in two halves becomes one row; of all others only what was changed is written. */
    saveScheduleEntry: async (loaded: LoadedEntry, values: EntryValues, changes: Partial<EntryValues>) => {
      const { first, last } = endsOf(loaded)
      if (first !== last) {
        await fetchData(
          backendClient.call('save_night_shift', {
            p_first: first.id,
            p_second: last.id,
            p_branch_id: values.branch_id,
            p_user_id: values.user_id,
            p_date: values.date,
            p_start_time: values.start_time,
            p_end_time: values.end_time,
            p_notes: values.notes,
          }),
        )
      } else if (Object.keys(changes).length)
        await orRefused(
          table()
            .update({ ...changes, ...(first.linked_schedule_id && { linked_schedule_id: null }) })
            .eq('id', first.id)
            .select(['id'])
            .single(),
          'Brak uprawnień do edycji wpisu',
        )
    },
    /** Both halves of a night shift go, or neither does. */
    deleteScheduleEntry: async ({ schedule, linkedSchedule }: LoadedEntry) => {
      const ids = [schedule.id, ...(linkedSchedule ? [linkedSchedule.id] : [])]
      await orRefused(table().delete().in('id', ids), 'Brak uprawnień do usunięcia wpisu')
    },
  }
}
