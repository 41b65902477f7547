import { randomUUID } from 'node:crypto'
import { page } from '#backend/auth/page'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { escapeHtml } from '#backend/mail/letter'
import { consentCode } from './consent'
import { standInOf } from './sampleWorld'
import type { PlayedReview } from './world'

const html = (title: string, content: string) =>
  new Response(page('pl', title, content), {
    headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' },
  })

function consentPage(asked: URLSearchParams, owners: string[]): Response {
  // The query is encoded first and the finished address then escaped for the `href`. `state` goes
  // back as it came, on a refusal too, so that the asker can match the answer to its request.
  const back = (said: Record<string, string>) =>
    escapeHtml(`${asked.get('redirect_uri')}?${new URLSearchParams({ ...said, state: asked.get('state') ?? '' })}`)
  const allow = owners.map(
    (owner) => `<p><a href="${back({ code: consentCode(asked, owner) })}">Zezwól jako ${escapeHtml(owner)}</a></p>`,
  )
  return html(
    'Google na próbę',
    `<p>Restauracja na próbę łączy się z kontem, które istnieje tylko na tym serwerze.</p>${allow.join('')}
     <p><a href="${back({ error: 'access_denied' })}">Odmów</a></p>`,
  )
}

/**
 * Highest first, because the form draws `5 - place` stars: FIVE at 0 gets five and ONE at 4 gets
 * one.
 */
const stars: PlayedReview['starRating'][] = ['FIVE', 'FOUR', 'THREE', 'TWO', 'ONE']

/** Google's page for a consent; without one being asked, a guest writes a review. */
export async function standInPage(sent: URLSearchParams, { backend, request }: FunctionContext): Promise<Response> {
  const { world } = await standInOf(backend)
  const asked = request.url.searchParams
  // The set keeps an owner with several accounts from being listed twice.
  if (asked.has('state'))
    return consentPage(asked, [...new Set(world.accounts.map(({ owner }) => owner)), 'gosc@poczta.example'])

  // No match means no review is added and the form appears without the line of thanks.
  const location = world.locations.find(({ name }) => name === sent.get('location'))
  const now = new Date().toISOString()
  // An empty name or an unknown rating falls back to a default, and an empty comment is left out,
  // as in a rating without words.
  location?.reviews.push({
    reviewId: randomUUID(),
    reviewer: { displayName: sent.get('name') || 'Gość na próbę' },
    starRating: stars.find((star) => star === sent.get('stars')) ?? 'FIVE',
    ...(sent.get('comment') && { comment: sent.get('comment')! }),
    createTime: now,
    updateTime: now,
  })
  const choices = (name: string, values: [value: string, label: string][]) =>
    `<select name="${name}">${values.map(([value, label]) => `<option value="${value}">${escapeHtml(label)}`).join('')}</select>`
  return html(
    'Opinia na próbę',
    `${location ? '<p>Opinia stoi w Google. Do Kelmory trafi przy następnej synchronizacji.</p>' : ''}
     <form method="post"><label>Lokal${choices(
       'location',
       world.locations.map(({ name, information }) => [name, information.title]),
     )}</label>
     <label>Gwiazdki${choices(
       'stars',
       stars.map((star, place) => [star, '★'.repeat(5 - place)]),
     )}</label>
     <label>Gość<input name="name"></label><label>Opinia<input name="comment"></label><button>Wyślij</button></form>`,
  )
}
