/*
 * Collects opinions in two ways: complaints through the shop's own form, and praise through
 * Google, where some of it is answered. On the first day the form is made and the market is linked
 * to its place at Google; after that praise comes daily, and thanks and complaints on every third
 * day. connect leaves the credentials in books.google, without which thank cannot reply. The
 * ratings and the number of thanks are kept in world.books.
 */
import { randomUUID } from 'node:crypto'
import { createClient } from '@/core/client/client'
import type { GoogleAccount, GoogleLocation } from '@/reviews/serverFunctions'
import type { Agenda } from '../agenda'
import { given } from '../person'
import type { Server } from '../server'
import type { World } from '../world'

/**
 * Stands for the form in the printed code: guests find it and answer it by this word, without
 * knowing its id.
 */
const slug = 'zakwas-rynek'

/** The owner prints a card with a code, by which guests say how it was. */
async function askGuests({ company, tills }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  await given(client.from('review_collection_forms').insert({ branch_id: tills.market.branch.id, slug }).select(['id']))
}

/** Who was not content tells the house alone; on a bad network he presses the button twice. */
async function complain({ server, books, throws }: World): Promise<void> {
  // A client of its own, on which nobody signs in: the form has to work for a guest without an
  // account.
  const guest = createClient({ url: server.url, key: 'public-key' })
  const [form] = await given(guest.call('get_review_form_for_collection', { p_token_or_slug: slug }))
  // Stays below the rating from which the form sends guests on to Google: with a threshold of 4 it
  // is 1, 2 or 3.
  const rating = 1 + throws(form!.google_redirect_threshold! - 1)
  // The answer's id is made once and goes with both presses, so that they can be known as one
  // answer; a new id for each would make them two.
  const told = { p_token_or_slug: slug, p_rating: rating, p_feedback: 'Zimna kawa', p_answer_id: randomUUID() }
  for (const { error } of await Promise.all([1, 2].map(() => guest.call('submit_review_response', told))))
    if (error) throw new Error(error.message)
  // One complaint for two requests, which is what the house should count.
  books.complaints.push(rating)
}

/** The owner connects the shop with its place at Google. */
async function connect({ server, company, tills, books }: World<Server>): Promise<void> {
  const { client } = await company.owner.comesIn()
  const { market, station } = tills
  // The station is linked directly; only the market goes through the steps an owner takes, from
  // consent to the choice of a place.
  await server.google.link(company.organization, station.branch.id)
  const token = (await client.auth.accessToken())!
  const credentials_id = await server.google.allows(token, market.branch.id, company.organization)
  const ask = { credentials_id }
  // Each step needs the one before: the credentials list the accounts, the account's name lists
  // its places, and both names go into the link. The first of each list is taken.
  const listed = await given(client.invoke('google-reviews-oauth', { body: { ...ask, action: 'list_accounts' } }))
  const [account] = (listed as { accounts: GoogleAccount[] }).accounts
  const account_id = account!.name
  const places = await given(
    client.invoke('google-reviews-oauth', { body: { ...ask, action: 'list_locations', account_id } }),
  )
  const [location] = (places as { locations: GoogleLocation[] }).locations
  const chosen = { account_id, account_name: '', location_id: location!.name, location_name: location!.title! }
  const { error } = await given(
    client.invoke('google-reviews-oauth', { body: { ...ask, action: 'link_location', ...chosen } }),
  )
  // given deals with a call that fails; the function can also answer with an error inside its
  // result, which is looked at here.
  if (error) throw new Error(error)
  books.google = credentials_id
}

/** Content guests write at Google, whence the server fetches it by itself; the owner thanks some of them. */
async function thank({ company, books }: World<Server>): Promise<void> {
  const { client } = await company.owner.comesIn()
  const page = { p_organization_id: company.organization, p_has_reply: false }
  // Only reviews without a reply are asked for, so one that has been thanked does not come up
  // again.
  const [newest] = await given(client.call('get_google_reviews_paginated', page))
  const body = { action: 'reply' as const, credentials_id: books.google, reply_text: 'Dziękujemy' }
  const { error } = await given(
    client.invoke('google-reviews-respond', { body: { ...body, review_id: newest!.review_id } }),
  )
  if (error) throw new Error(error)
  books.thanked += 1
}

export function planReviews(world: World<Server>, agenda: Agenda): void {
  if (agenda.number === 1) {
    agenda.at('05:16', () => askGuests(world))
    agenda.at('09:20', () => connect(world))
  }
  // A rating of 4 or 5, each day. It comes an hour before the thanks, and on day 3, the first day
  // of thanks, the account has been connected since day 1.
  agenda.at('13:00', async () => {
    const rating = 4 + world.throws(2)
    world.server.google.hears(rating, 'Najlepszy chleb')
    world.books.praise.push(rating)
  })
  if (agenda.number % 3 === 0) agenda.at('14:00', () => thank(world))
  if (agenda.number % 3 === 2) agenda.at('14:50', () => complain(world))
}
