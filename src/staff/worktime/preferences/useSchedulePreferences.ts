import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { changesOf, notify } from '@/core/ui'
import { type Availability, availabilityOf, columnsOf, storedColumns } from './availability'

const PAUSE_MS = 1000

/** When somebody can work. What is typed is saved by itself after a pause, each time only what was changed. */
export function useSchedulePreferences(userId: string, organizationId: string) {
  const { t } = useLanguage()
  const client = useQueryClient()
  const queryKey = ['schedule_preferences', userId, organizationId]
  const table = backendClient.from('employee_schedule_preferences')
  const saved = useQuery({
    queryKey,
    queryFn: () => fetchData(table.select().eq('user_id', userId).eq('organization_id', organizationId).maybeSingle()),
  })
  const [typed, setTyped] = useState<Availability | null>(null)

  /** what the typed hours began with, or were saved as; what others change meanwhile is none of it */
  const known = useRef<ReturnType<typeof storedColumns>>(null)

  const savePreferences = async (now: Availability) => {
    const changes = changesOf(known.current!, columnsOf(now))
    const row = { user_id: userId, organization_id: organizationId, ...changes }
    const saving = table.upsert(row, { onConflict: ['organization_id', 'user_id'] })
    const stored = await fetchData(saving.select().single())
    known.current = { ...known.current, ...changes }
    client.setQueryData(queryKey, stored)
  }
  const { mutate, isPending, isError, variables } = useMutation({
    mutationFn: savePreferences,
    onSuccess: () => notify.success(t('schedulePreferences.preferencesSaved')),
    onError: (error) => notify.error(`${t('schedulePreferences.errorSaving')}: ${failureText(error)}`),
  })

  // what could not be saved goes along with the next change
  const isDue = typed !== null && typed !== variables
  useEffect(() => {
    if (!isDue || isPending) return
    const timer = setTimeout(mutate, PAUSE_MS, typed)
    return () => clearTimeout(timer)
  }, [typed, isDue, isPending, mutate])

  const saveWhatIsLeft = useEffectEvent(() => {
    if (isDue) mutate(typed)
  })
  useEffect(() => () => saveWhatIsLeft(), [])

  return {
    /** for `Loaded` */
    shown: { ...saved, data: saved.data === undefined ? undefined : (typed ?? availabilityOf(saved.data)) },
    isSaving: isDue || isPending,
    hasFailed: isError,
    change: (now: Availability) => {
      known.current ??= storedColumns(saved.data ?? null)
      setTyped(now)
    },
  }
}
