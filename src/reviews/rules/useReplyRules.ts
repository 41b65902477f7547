/*
 * Reads, saves and copies the automatic reply rules of a connection. A rule is found by its
 * connection and star rating together, and both writes are upserts on that pair, so they create a
 * missing rule and overwrite an existing one. After a write the hooks name the query keys to
 * renew, which must stay in step with the key of useReplyRules.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Update } from '@/core/client/tables'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'

/**
 * Without this pair as the conflict target, saving a rating a second time would not be matched to
 * the rule that is already there.
 */
const byRating = { onConflict: ['credentials_id', 'star_rating'] } as const

/**
 * The columns chosen here also define ReplyRule. As credentials_id is not among them, a copy has
 * to add it, and a column added here travels along when rules are copied.
 */
const readRules = (credentialsId: string) =>
  fetchRows(
    backendClient
      .from('google_review_auto_reply_rules')
      .select(['star_rating', 'mode', 'reply_template', 'is_active', 'delay_min_hours', 'delay_max_hours'])
      .eq('credentials_id', credentialsId)
      .order('star_rating'),
  )

/** How reviews with so many stars are answered. */
export type ReplyRule = Awaited<ReturnType<typeof readRules>>[number]
export type ReplyMode = ReplyRule['mode']

/**
 * Stands in for a rating that has no rule yet. Nothing is written by calling it. Its delay of 2 to
 * 8 hours is what soundDelay gives for two nulls.
 */
export const newRule = (star_rating: number): ReplyRule => ({
  star_rating,
  mode: 'manual',
  reply_template: '',
  is_active: true,
  delay_min_hours: 2,
  delay_max_hours: 8,
})

export const useReplyRules = (credentialsId: string) =>
  useQuery({ queryKey: ['auto_reply_rules', credentialsId], queryFn: () => readRules(credentialsId) })

/** What has changed of a rule is saved, and nothing else. */
export function useSaveRule(credentialsId: string) {
  const { t } = useLanguage()
  return useChange(
    ({ rating, changes }: { rating: number; changes: Update<'google_review_auto_reply_rules'> }) =>
      fetchData(
        backendClient
          .from('google_review_auto_reply_rules')
          .upsert({ credentials_id: credentialsId, star_rating: rating, ...changes }, byRating),
      ),
    {
      renews: [['auto_reply_rules', credentialsId], ['auto_reply_queue']],
      done: t('googleReviews.rules.saved'),
      // An error without a text of its own falls back to the general message.
      failed: (error) => failureText(error) || t('googleReviews.rules.notSaved'),
    },
  )
}

/** Takes the place of the rules for the same ratings at another branch; its others stay. */
export function useCopyRules(rules: readonly ReplyRule[]) {
  const { t } = useLanguage()
  return useChange(
    async (target: string) => {
      // Stops before any request, so an empty list is reported as a failure and not as a copy that
      // succeeded.
      if (rules.length === 0) throw new Error(t('googleReviews.rules.nothingToCopy'))
      // The spread comes first, so the target's id wins. With rules for 1 and 5 stars copied to a
      // branch that has 3 and 5, the 5 is replaced, the 1 is added and the 3 stays.
      const copies = rules.map((rule) => ({ ...rule, credentials_id: target }))
      await fetchData(backendClient.from('google_review_auto_reply_rules').upsert(copies, byRating))
    },
    {
      renews: [['auto_reply_rules']],
      done: t('googleReviews.rules.copied'),
      failed: (error) => failureText(error) || t('googleReviews.rules.notCopied'),
    },
  )
}
