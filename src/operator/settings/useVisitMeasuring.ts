import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row, Update } from '@/core/client/tables'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

const read = (): Promise<Row<'visit_measuring'>> =>
  fetchData(backendClient.from('visit_measuring').select().limit(1).single())

/** Under which ids the visits of those are measured who have agreed to it. */
export function useVisitMeasuring() {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const saved = useQuery({ queryKey: ['visit-measuring'], queryFn: read })
  /** False when it is not saved, which the user has then been told. */
  async function save(changes: Update<'visit_measuring'>): Promise<void | false> {
    const { error } = await backendClient.from('visit_measuring').update(changes).eq('id', true)
    if (error) {
      notify.error(t('operator.analytics.failed', { reason: failureText(error) }))
      return false
    }
    notify.success(t('operator.analytics.saved'))
    await queryClient.invalidateQueries({ queryKey: ['visit-measuring'] })
  }
  return { saved, read, save }
}
