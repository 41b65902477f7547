import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { addOnce, failureText, fetchData, fetchRows } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'

const table = () => backendClient.from('google_review_reply_templates')

/** Replies that the company has at hand, the newest first. */
export function useTemplates() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['google-review-templates', organizationId],
    queryFn: () => fetchRows(table().select().eq('organization_id', organizationId!).order('created_at', 'desc')),
    enabled: Boolean(organizationId),
  })
}

export type ReplyTemplate = NonNullable<ReturnType<typeof useTemplates>['data']>[number]
export type TemplateEntries = Pick<ReplyTemplate, 'name' | 'body' | 'category'>

const renews = [['google-review-templates']]

export function useTemplateWrites() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const failed = (error: object) => failureText(error) || t('googleReviews.rules.notSaved')
  return {
    add: useChange(
      (entries: TemplateEntries & { id: string }) => {
        const row = { ...entries, organization_id: organizationId! }
        return addOnce(table().insert(row), () => table().update(entries).eq('id', entries.id), row)
      },
      { renews, done: t('googleReviews.templates.saved'), failed },
    ),
    change: useChange(
      ({ id, changes }: { id: string; changes: Partial<TemplateEntries> }) =>
        fetchData(table().update(changes).eq('id', id)),
      { renews, done: t('googleReviews.templates.saved'), failed },
    ),
    remove: useChange((id: string) => fetchData(table().delete().eq('id', id)), {
      renews,
      done: t('googleReviews.templates.deleted'),
      failed,
    }),
  }
}
