import { randomUUID } from 'node:crypto'
import { createClient } from '@/core/client/client'
import type { Agenda } from '../agenda'
import { given } from '../person'
import type { World } from '../world'

const slug = 'zakwas-rynek'

/** The owner prints a card with a code, by which guests say how it was. */
async function askGuests({ company, tills }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  await given(client.from('review_collection_forms').insert({ branch_id: tills.market.branch.id, slug }).select(['id']))
}

/** Who was not content tells the house alone; on a bad network he presses the button twice. */
async function complain({ server, books, throws }: World): Promise<void> {
  const guest = createClient({ url: server.url, key: 'public-key' })
  const [form] = await given(guest.call('get_review_form_for_collection', { p_token_or_slug: slug }))
  const rating = 1 + throws(form!.google_redirect_threshold! - 1)
  const told = { p_token_or_slug: slug, p_rating: rating, p_feedback: 'Zimna kawa', p_answer_id: randomUUID() }
  for (const { error } of await Promise.all([1, 2].map(() => guest.call('submit_review_response', told))))
    if (error) throw new Error(error.message)
  books.complaints.push(rating)
}

export function planReviews(world: World, agenda: Agenda): void {
  if (agenda.number === 1) agenda.at('05:16', () => askGuests(world))
  if (agenda.number % 3 === 2) agenda.at('14:50', () => complain(world))
}
