import type { Backend } from '#backend/backend'
import { asService } from '#backend/auth/accounts'
import { refuse } from '#backend/functions/serverFunction'
import type { Request } from '../platforms/adapter'
import { isReachable, keyOf } from '../platforms/reach'
import { standInOf } from '../standIn/standIn'
import { type Catalogue, type CataloguePart, emptyCatalogue, type Refused } from './catalogue'
import type { MenuLink } from './menuOf'

/** Platforms take no larger picture. */
export const largestPicture = 1024 * 1024

const patienceMs = 30_000

export interface Stock {
  sku_ref: string
  /** none: as much as is ordered */
  stock: '0' | null
}

interface Answer {
  status: number
  body: { id?: string; name?: string; message?: string; errors?: { field: string; message: string }[] }
}

/** A branch's menu at the aggregator. What cannot be done is refused in the words that staff read. */
export async function aggregatorOf(backend: Backend, link: MenuLink) {
  const run = asService(backend)
  if (!isReachable(backend, 'hubrise')) refuse('HubRise nie jest połączony z tym systemem')
  const url = backend.settings.get('HUBRISE_API_URL')
  const key = url && (await keyOf(backend, link.id))
  const [kept] = await run<{ catalog_id: string | null }>(
    'select catalog_id from hubrise_keys where hubrise_connection_id = $1',
    [link.id],
  )
  let catalogId = kept?.catalog_id ?? (url ? null : `stand-in-${link.id}`)

  async function send(
    method: Request['method'],
    path: string,
    body?: object | Uint8Array,
    type = 'application/json',
  ): Promise<Answer> {
    if (!url) return standInOf(backend).answer('hubrise', { method, path, ...(body && { body }) }) as Answer
    if (!key) return refuse('Połącz ten lokal z platformami delivery jeszcze raz: HubRise nie zna jego klucza')
    try {
      const response = await fetch(url.replace(/\/+$/, '') + path, {
        method,
        headers: { ...(body && { 'content-type': type }), 'x-access-token': key },
        ...(body && { body: body instanceof Uint8Array ? new Uint8Array(body) : JSON.stringify(body) }),
        signal: AbortSignal.timeout(patienceMs),
      })
      const answer = (await response.json().catch(() => ({}))) as Answer['body']
      return { status: response.status, body: answer }
    } catch (error) {
      backend.log('warning', `HubRise does not answer ${method} ${path}: ${String(error)}`)
      return refuse('HubRise nie odpowiada. Spróbuj za chwilę', 502)
    }
  }

  function taken({ status, body }: Answer): Answer['body'] {
    if (status < 300) return body
    if (status === 401 || status === 403) refuse('HubRise nie przyjął klucza. Połącz ten lokal jeszcze raz', 502)
    return refuse(`HubRise odmówił: ${body.errors?.[0]?.message ?? body.message ?? status}`, 502)
  }

  const requireCatalogue = () => catalogId ?? refuse('Najpierw zsynchronizuj menu na platformy')

  /** No other catalogue of the account may have the same name: one that is there keeps its own. */
  let name: string | undefined
  const nameThere = async (path: string) => taken(await send('GET', `${path}?hide_data=true`)).name

  /** Takes the place of the whole menu there; or says what of it is refused, and changes nothing. */
  async function putCatalogue(data: Catalogue): Promise<Refused[]> {
    const path = catalogId && `/catalogs/${encodeURIComponent(catalogId)}`
    name ??= (path && (await nameThere(path))) || 'Menu delivery'
    const answer = path
      ? await send('PUT', path, { name, data })
      : await send('POST', '/location/catalogs', { name, data })
    const refused = answer.status === 422 ? refusedParts(answer, data) : []
    if (refused.length > 0) return refused
    const { id } = taken(answer)
    if (!catalogId && id) {
      catalogId = id
      await run('update hubrise_keys set catalog_id = $2, updated_at = now() where hubrise_connection_id = $1', [
        link.id,
        id,
      ])
    }
    return []
  }

  return {
    putCatalogue,
    /** What is sold out and what is not; `whole` forgets what was said before. */
    async putStock(stock: Stock[], whole: boolean): Promise<void> {
      // of a menu that has not been sent yet nobody orders; the whole stock goes with it
      if (!whole && (stock.length === 0 || !catalogId)) return
      const path = `/catalogs/${encodeURIComponent(requireCatalogue())}/location/inventory`
      taken(await send(whole ? 'PUT' : 'PATCH', path, stock))
    },
    /** Gives the id under which the menu names the picture. */
    async putPicture(picture: Uint8Array, type: string): Promise<string> {
      // pictures stand in a menu, and may come before the first one is sent
      if (!catalogId) await putCatalogue(emptyCatalogue)
      const path = `/catalogs/${encodeURIComponent(requireCatalogue())}/images`
      return taken(await send('POST', path, picture, type)).id ?? refuse('HubRise nie przyjął zdjęcia', 502)
    },
  }
}
export type Aggregator = Awaited<ReturnType<typeof aggregatorOf>>

/** The aggregator names what it refuses by its place, "/products/3/skus/0/price", or not at all. */
function refusedParts({ body }: Answer, data: Catalogue): Refused[] {
  const refused = new Map<string, Refused>()
  for (const { field, message } of body.errors ?? []) {
    const [, part, place] = /\b(categories|products|option_lists|deals|discounts)(?:\/|\[)(\d+)\b/.exec(field) ?? []
    const ref = part && data[part as CataloguePart][Number(place)]?.ref
    if (ref) refused.set(`${part} ${ref}`, { part: part as CataloguePart, ref, reason: message })
  }
  return [...refused.values()]
}
