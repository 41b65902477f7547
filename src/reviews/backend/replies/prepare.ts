import type { Run } from '#backend/database/database'
import { fillPlaceholders, parseVariants } from '../../rules/wordings'

interface Due {
  id: string
  reviewer: string | null
  rating: number
  place: string
  rule_id: string
  reply_template: string
}

const atOnce = 500

/** Takes the wording that was used longest ago, any of those that never were. */
function makeChoice(used: { variant: string }[]) {
  const order = used.map(({ variant }) => variant)
  return (template: string): string | undefined => {
    const variants = parseVariants(template)
    const unused = variants.filter((variant) => !order.includes(variant))
    const choice =
      unused[Math.floor(Math.random() * unused.length)] ?? order.find((variant) => variants.includes(variant))
    if (!choice) return undefined
    if (order.includes(choice)) order.splice(order.indexOf(choice), 1)
    order.push(choice)
    return choice
  }
}

/**
 * Writes a reply to each new review for which a rule is switched on. A review gets one, and another only after its guest has
 * changed it; where the house took its own answer back or Google
 * refused it, it gets none. What was written while nothing could be read for weeks
 * is left to people.
 */
export async function prepareReplies(run: Run, connection: string): Promise<void> {
  const due = await run<Due>(
    `select review.id, reviewer_name as reviewer, rule.star_rating as rating, rule.id as rule_id, reply_template,
       coalesce(branch.name, google_place_name, 'Lokal') as place
     from google_review_auto_reply_rules rule
     join google_reviews_credentials connection on connection.id = credentials_id
     join branches branch on branch.id = connection.branch_id
     join google_reviews review on review.credentials_id = rule.credentials_id and not has_reply
       and review.star_rating = rule.star_rating and not reply_removed and not reply_refused
       and review_created_at > greatest(answers_since, now() - interval '14 days')
     where rule.credentials_id = $1 and rule.is_active and mode <> 'manual' and connection.is_active
       and not exists (select from google_review_auto_reply_queue known where known.review_id = review.id
         and known.created_at >= coalesce(changed_at, '-infinity'))
     order by review_created_at limit ${atOnce}`,
    [connection],
  )
  const choices = new Map<string, ReturnType<typeof makeChoice>>()
  for (const { id, rule_id, reply_template, ...review } of due) {
    if (!choices.has(rule_id)) {
      const used = await run<{ variant: string }>(
        `select variant from google_review_auto_reply_queue where rule_id = $1 and variant is not null
         group by variant order by max(created_at)`,
        [rule_id],
      )
      choices.set(rule_id, makeChoice(used))
    }
    const variant = choices.get(rule_id)!(reply_template)
    if (!variant) continue
    // a review may have got its entry from another server meanwhile; where somebody threw one away, the next one asks him
    await run(
      `insert into google_review_auto_reply_queue (review_id, rule_id, reply_text, variant, scheduled_at)
       select $1, id, $3, $4, case when mode = 'auto' and not exists (
           select from google_review_auto_reply_queue where review_id = $1 and error_text is null
             and status in ('rejected', 'cancelled')) then
         now() + (delay_min_hours + random() * (delay_max_hours - delay_min_hours)) * interval '1 hour' end
       from google_review_auto_reply_rules where id = $2 and is_active and mode <> 'manual' and reply_template = $5
       on conflict do nothing`,
      [id, rule_id, fillPlaceholders(variant, review), variant, reply_template],
    )
  }
}
