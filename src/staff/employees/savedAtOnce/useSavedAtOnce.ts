import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { failureText, fetchData } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { EmployeeHere } from '../documents/kinds'
import { dbErrorMessageKey } from './dbErrors'

/** Tables in which a company has one row for each employee, made by the first change. */
type NoteTable = 'employee_zus_info' | 'employee_sanepid_info'

type Note<Table extends NoteTable> = Omit<Row<Table>, 'id' | 'user_id' | 'organization_id'>

/** Each change is shown and saved at once. One that could not be saved stays in sight and goes along with the next. */
export function useSavedAtOnce<Table extends NoteTable>(
  table: Table,
  { userId, organizationId }: EmployeeHere,
  /** what holds as long as there is no row */
  none: Note<Table>,
  /** keys of texts, for the first change and for later ones */
  failures: { add: TextKey; change: TextKey },
) {
  const { t } = useLanguage()
  const client = useQueryClient()
  const [unsaved, setUnsaved] = useState<Partial<Note<Table>>>({})
  const queryKey = [table, userId, organizationId]
  const rows = backendClient.from(table as 'employee_zus_info')
  const saved = useQuery({
    queryKey,
    queryFn: async () =>
      (await fetchData(
        rows.select().eq('user_id', userId).eq('organization_id', organizationId).maybeSingle(),
      )) as Row<Table> | null,
    gcTime: 0,
  })
  const { mutate } = useMutation({
    mutationFn: (changes: Partial<Note<Table>>) =>
      fetchData(
        rows
          .upsert(
            { user_id: userId, organization_id: organizationId, ...changes },
            { onConflict: ['user_id', 'organization_id'] },
          )
          .select()
          .single(),
      ),
    // one after the other, so that the last one counts
    scope: { id: queryKey.join(' ') },
    onSuccess: (row, sent) => {
      client.setQueryData(queryKey, row)
      setUnsaved((now) => {
        const left = Object.entries(now).filter(([name, value]) => value !== sent[name as keyof typeof sent])
        return Object.fromEntries(left) as typeof now
      })
    },
    onError: (error) => {
      const known = dbErrorMessageKey(error)
      const failure = client.getQueryData(queryKey) ? failures.change : failures.add
      notify.error(known ? t(known) : `${t(failure)}: ${failureText(error)}`)
    },
  })
  return {
    /** for `Loaded` */
    shown: { ...saved, data: saved.data === undefined ? undefined : { ...none, ...saved.data, ...unsaved } },
    change: (changes: Partial<Note<Table>>) => {
      const all = { ...unsaved, ...changes }
      setUnsaved(all)
      mutate(all)
    },
  }
}
