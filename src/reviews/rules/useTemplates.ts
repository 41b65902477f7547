/*
 * Reads and writes the reply templates of the current organisation. The query waits until an
 * organisation is known and is cached under its id. Adding, changing and deleting share one
 * failure text and renew the templates by the first part of that key.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData, fetchRows, useAddOnce } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'

/**
 * A function and not a constant, so each request starts from a fresh call of from.
 */
const table = () => backendClient.from('google_review_reply_templates')

/** Replies that the company has at hand, the newest first. */
export function useTemplates() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['google-review-templates', organizationId],
    // The exclamation mark relies on enabled below, which holds the query back while there is no
    // id.
    queryFn: () => fetchRows(table().select().eq('organization_id', organizationId!).order('created_at', 'desc')),
    enabled: Boolean(organizationId),
  })
}

/**
 * Taken from the result of the query, so the type follows the columns of the table.
 */
export type ReplyTemplate = NonNullable<ReturnType<typeof useTemplates>['data']>[number]
/**
 * The fields that a person fills in. The id and the organisation are supplied by the writes.
 */
export type TemplateEntries = Pick<ReplyTemplate, 'name' | 'body' | 'category'>

/**
 * Leaves out the organisation's id. Query keys match by their beginning, so this one covers the
 * list of whichever organisation is cached.
 */
const renews = [['google-review-templates']]

export function useTemplateWrites() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const addOnce = useAddOnce()
  const failed = (error: object) => failureText(error) || t('googleReviews.rules.notSaved')
  // For add, addOnce gets two ways to write: an insert that stamps the organisation on the row,
  // and an update for a row that already has an id.
  return {
    add: useChange(
      (entries: TemplateEntries) =>
        addOnce(
          entries,
          (row) => table().insert({ ...row, organization_id: organizationId! }),
          (again, id) => table().update(again).eq('id', id),
        ),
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
