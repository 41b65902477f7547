/*
 * Reads the stored hours of a branch, lays the user's edits over them and writes back the days
 * that need it. The stored rows stay in the query cache and the edits in local state; week is
 * worked out from both on each render, so discarding means no more than emptying the edits. The
 * times pass through shown on the way in and through stored on the way out.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { WEEKDAYS } from '../weekdays'

export interface OpeningDay {
  is_open: boolean
  is_24h: boolean
  opening: string | null
  closing: string | null
}

/**
 * Stands in for a day that has no row, and for the times of a row that has none.
 */
const usual: OpeningDay = { is_open: true, is_24h: false, opening: '08:00', closing: '22:00' }

const readHours = (branchId: string, organizationId: string) =>
  fetchRows(
    backendClient
      .from('branch_work_hours')
      .select(['day_of_week', 'is_open', 'is_24h', 'opening_time', 'closing_time'])
      .eq('branch_id', branchId)
      .eq('organization_id', organizationId),
  )
type StoredDay = Awaited<ReturnType<typeof readHours>>[number]

/**
 * Cuts a time to hours and minutes, so 08:00:00 becomes 08:00. Null times get the usual ones, so a
 * closed day that is switched to open begins with 08:00 to 22:00 instead of empty inputs.
 */
const shown = ({ is_open, is_24h, opening_time, closing_time }: StoredDay): OpeningDay => ({
  is_open,
  is_24h,
  opening: opening_time?.slice(0, 5) ?? usual.opening,
  closing: closing_time?.slice(0, 5) ?? usual.closing,
})

/** Times of a day that is closed or open around the clock stay in the editor and out of the database. */
function stored({ is_open, is_24h, opening, closing }: OpeningDay) {
  // A missing time would come out as the text null:00. That is enough to count as a change in
  // isSame, but save has to check lacksTime before it writes the result.
  const hasTimes = is_open && !is_24h
  return {
    is_open,
    is_24h: is_open && is_24h,
    opening_time: hasTimes ? `${opening}:00` : null,
    closing_time: hasTimes ? `${closing}:00` : null,
  }
}
/**
 * Compares what would be written, not what is on the screen: changing the opening from 08:00 to
 * 09:00 and then closing a day that was stored as closed leaves no change, as both forms have null
 * times.
 */
const isSame = (one: OpeningDay, other: OpeningDay) => JSON.stringify(stored(one)) === JSON.stringify(stored(other))
export const lacksTime = ({ is_open, is_24h, opening, closing }: OpeningDay) =>
  is_open && !is_24h && (!opening || !closing)

/** The week of a branch and what was changed in it since it was read. */
export function useWorkHours(branchId: string, organizationId: string) {
  const queryClient = useQueryClient()
  const queryKey = ['branch-work-hours', branchId]
  const hours = useQuery({ queryKey, queryFn: () => readHours(branchId, organizationId) })
  const [edited, setEdited] = useState<Partial<Record<number, OpeningDay>>>({})

  const week = WEEKDAYS.map(({ day, name }) => {
    const row = hours.data?.find(({ day_of_week }) => day_of_week === day)
    const before = row ? shown(row) : usual
    // An edited day is kept whole, so a refetch doesn't alter it. Setting a day back by hand
    // leaves its entry in edited, but isChanged becomes false again.
    const now = edited[day] ?? before
    return { day, name, now, isStored: row !== undefined, isChanged: !isSame(now, before) }
  })
  // Stays 0 until the rows are there, so save can't write the usual hours over stored ones that
  // haven't been read yet.
  const changes = hours.data ? week.filter(({ isChanged }) => isChanged).length : 0

  return {
    hours,
    week,
    changes,
    change: (day: number, change: Partial<OpeningDay>) =>
      setEdited((all) => ({ ...all, [day]: { ...week[day]!.now, ...change } })),
    discard: () => setEdited({}),
    save: async (): Promise<void> => {
      // A branch without rows shows the usual week, but nothing of it is written until one day
      // differs from it.
      if (changes === 0) return
      const gap = week.find(({ now }) => lacksTime(now))
      if (gap) throw new Error(`${translate('branchHours.missing')}: ${translate(gap.name)}`)
      // a branch without hours gets its whole week; of a stored one, a colleague may be changing another day
      const rows = week
        .filter(({ isStored, isChanged }) => isChanged || !isStored)
        .map(({ day, now }) => ({
          organization_id: organizationId,
          branch_id: branchId,
          day_of_week: day,
          ...stored(now),
        }))
      // Branch and weekday identify a row, so a stored day is overwritten and a new one inserted
      // by the same call.
      await fetchData(
        backendClient.from('branch_work_hours').upsert(rows, { onConflict: ['branch_id', 'day_of_week'] }),
      )
      // The edits are dropped only after the new rows have been fetched; the other way round, the
      // old hours would show for a moment. If the write throws, the edits stay.
      await queryClient.invalidateQueries({ queryKey })
      setEdited({})
    },
  }
}
