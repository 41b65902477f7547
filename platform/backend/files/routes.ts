import { type Context, Hono } from 'hono'
import { isFilePath } from '@/core/client/filePath'
import { callerOf } from '../auth/tokens'
import type { Backend } from '../backend'
import { bodyAtMost } from '../bodySize'
import { type Claims, service } from '../database/database'
import { readJson } from '../json'
import { Refusal } from '../refusal'
import { isSigned, signedAddress } from './addresses'
import { fileAnswer } from './answer'
import { bucketNamed, objectsOf, removeFiles, type StoredFile, storeFile } from './store'

const notFound = () => new Refusal(404, 'P0002', 'File not found')

/** Bucket and path as the address names them; a separator that hides in an escape is none. */
function named(context: Context, marker: string): { bucket: string; path: string } {
  // The pathname is still percent-encoded, so the split below sees only real slashes: menu/a%2Fb
  // gives the pieces "menu" and "a/b", and the second is refused for the slash inside it.
  const { pathname } = new URL(context.req.url)
  const address = pathname.slice(pathname.indexOf(marker) + marker.length)
  let pieces: string[]
  try {
    pieces = address.split('/').map(decodeURIComponent)
  } catch {
    // A malformed escape such as %zz makes decodeURIComponent throw; that is answered like a
    // missing file, not as a server error.
    throw notFound()
  }
  const [bucket = '', ...rest] = pieces
  const path = rest.join('/')
  if (pieces.some((piece) => piece.includes('/')) || !isFilePath(path))
    throw new Refusal(400, '22023', 'This is no path of a file')
  return { bucket, path }
}

/**
 * Runs under the given claims, so a row that the caller's rights hide gives the same 404 as one
 * that does not exist.
 */
async function find(backend: Backend, caller: Claims, bucket: string, path: string): Promise<StoredFile> {
  const [file] = await backend.database.run<StoredFile>(
    caller,
    `select path, content, size::float8 as size, type, cache_seconds as "cacheSeconds"
     from ${objectsOf(bucket)} where path = $1`,
    [path],
  )
  if (!file) throw notFound()
  return file
}

/**
 * Reads a JSON body such as {"paths": ["a.jpg"]} and returns the list along with the whole body,
 * from which the signing route also takes seconds. An empty list passes; a null body, a missing
 * field, an item that is no text or too long a list gives 400.
 */
async function listed<Item>(
  context: Context,
  field: string,
  most: number,
): Promise<{ items: Item[]; body: Record<string, unknown> }> {
  const body = readJson(await context.req.text()) as Record<string, unknown> | null
  const items = body?.[field]
  if (!Array.isArray(items) || items.length > most || !items.every((item) => typeof item === 'string'))
    throw new Refusal(400, '22023', `${field} must be a list of at most ${most} texts`)
  return { items: items as Item[], body: body! }
}

/** A browser hears a refusal only after it has sent its file; until then a closed connection looks like no network. */
async function readAway(body: ReadableStream<Uint8Array>): Promise<void> {
  // A locked stream already has a reader, and a second one cannot be taken.
  if (body.locked) return
  // Counts down from 256 MB. Returning from the loop cancels the stream, so an endless body does
  // not hold the request for ever.
  let left = 256 * 1024 * 1024
  try {
    for await (const chunk of body as unknown as AsyncIterable<Uint8Array>) if ((left -= chunk.length) < 0) return
  } catch {
    // nobody is there any more to hear the refusal
  }
}

const longestCached = 365 * 24 * 3600

/** Stored files: /object/public and /object/sign are addresses for everybody who holds them, the rest asks who calls. */
export function fileRoutes(backend: Backend): Hono {
  const routes = new Hono()
  const caller = (context: Context) => callerOf(backend, context.req.raw.headers)
  // For the routes that take JSON: 5000 paths in 8 MB leave about 1,677 bytes for each. The upload
  // goes without it, because storeFile() applies the bucket's own max_bytes.
  const listOnly = bodyAtMost(8 * 1024 * 1024)

  routes.get('/object/public/*', async (context) => {
    const { bucket, path } = named(context, '/object/public/')
    // Has to come before find(), which reads as service here and not as the person who calls.
    if (!(await bucketNamed(backend, bucket)).public) throw notFound()
    return fileAnswer(backend, context.req.raw, await find(backend, service, bucket, path), 'public')
  })

  routes.get('/object/sign/*', async (context) => {
    const { bucket, path } = named(context, '/object/sign/')
    // The token takes the place of the caller's rights. It is checked against this very bucket and
    // path, so it opens no other file.
    if (!isSigned(backend.settings, bucket, path, context.req.query('token') ?? ''))
      throw new Refusal(403, 'P0001', 'This address of the file has lapsed')
    return fileAnswer(backend, context.req.raw, await find(backend, service, bucket, path), 'private')
  })

  routes.post('/object/sign/:bucket', listOnly, async (context) => {
    const bucket = context.req.param('bucket')
    const from = await caller(context)
    const { items: paths, body } = await listed<string>(context, 'paths', 5000)
    const seconds = Number(body.seconds)
    const { signed_seconds: most } = await bucketNamed(backend, bucket)
    // Written as a negated range so that NaN is refused too: a body without seconds gives
    // Number(undefined), and every comparison with NaN is false.
    if (!(seconds >= 1 && seconds <= most)) throw new Refusal(400, '22023', `seconds must be from 1 to ${most}`)
    const found = await backend.database.run<{ path: string }>(
      from,
      `select path from ${objectsOf(bucket)} where path = any ($1)`,
      [paths],
    )
    // The answer keeps the order and length of the request, with null for a path that the caller
    // cannot read: a.jpg and gone.jpg give an address and null.
    const readable = new Set(found.map(({ path }) => path))
    return context.json(
      paths.map((path) => (readable.has(path) ? signedAddress(backend.settings, bucket, path, seconds) : null)),
    )
  })

  routes.post('/object/list/:bucket', listOnly, async (context) => {
    const bucket = context.req.param('bucket')
    const from = await caller(context)
    // a guest may read a file whose address they were given, never look around
    if (!from.uid) throw new Refusal(401, 'PGRST301', 'Unauthorized')
    const body = (readJson((await context.req.text()) || '{}') ?? {}) as Record<string, unknown>
    // The query adds its own slash, so "menu/" and "menu" both end up as the prefix "menu/".
    const folder = typeof body.folder === 'string' ? body.folder.replace(/\/$/, '') : ''
    if (!isFilePath(folder)) throw new Refusal(400, '22023', 'This is no folder')
    await bucketNamed(backend, bucket)
    const newest = body.order === 'newest'
    // Cuts each path after the prefix at its next slash. In the folder menu, menu/a.jpg becomes
    // the direct entry a.jpg, while menu/old/b.jpg and menu/old/c.jpg together become one entry
    // old, with null for id, type and size and the date of its newest file. Grouping by direct as
    // well keeps a file and a folder of the same name apart.
    const entries = await backend.database.run(
      from,
      `select case when bool_or(direct) then min(id::text) end as id, name,
         case when bool_or(direct) then min(type) end as type,
         case when bool_or(direct) then sum(size)::float8 end as size,
         max(created_at) as created_at
       from (
         select split_part(substr(path, length($1) + 1), '/', 1) as name, strpos(substr(path, length($1) + 1), '/') = 0 as direct,
           id, type, size, created_at
         from ${objectsOf(bucket)}
         -- what everybody may open by its address is listed to those who work there
         where path >= $1 and path < $2 and organization_id = any ((select access.orgs())::uuid[])
       ) inside
       group by name, direct
       order by ${newest ? 'max(created_at) desc, name' : 'name'} limit $3 offset $4`,
      // "0" follows "/" in the order of the index
      [`${folder}/`, `${folder}0`, Math.min(Number(body.limit ?? 100), 1000), Number(body.offset ?? 0)],
    )
    return context.json(entries)
  })

  routes.post('/object/*', async (context) => {
    const body = context.req.raw.body ?? new Blob([]).stream()
    // Reading the path and the caller stands inside the try as well, so that their refusals also
    // wait until the body has been read away.
    try {
      const { bucket, path } = named(context, '/object/')
      const length = context.req.header('content-length')
      // A cache time that is no number or is negative becomes 0, 90.7 becomes 90, and none at all
      // means 3600. Without a content-length the length is null, and storeFile() then cannot tell
      // whether the upload broke off.
      const upload = {
        bucket,
        path,
        type: context.req.header('content-type'),
        cacheSeconds: Math.min(Math.max(0, Math.floor(Number(context.req.query('cache') ?? 3600)) || 0), longestCached),
        overwrite: context.req.query('overwrite') === 'true',
        length: length === undefined ? null : Number(length),
      }
      await storeFile(backend, await caller(context), upload, body)
      return context.json({ path }, 201)
    } catch (error) {
      await readAway(body)
      throw error
    }
  })

  routes.get('/object/*', async (context) => {
    const { bucket, path } = named(context, '/object/')
    const from = await caller(context)
    // Comes before find(), which puts the bucket's name into the SQL as that of a table; an
    // unknown bucket ends here with 404.
    await bucketNamed(backend, bucket)
    return fileAnswer(backend, context.req.raw, await find(backend, from, bucket, path), 'private')
  })

  routes.delete('/object/:bucket', listOnly, async (context) => {
    const bucket = context.req.param('bucket')
    const from = await caller(context)
    const { items: paths } = await listed<string>(context, 'paths', 5000)
    await bucketNamed(backend, bucket)
    // Answers with the paths that were really removed. One that the caller cannot see is just
    // absent, but one that he sees and may not remove refuses the whole list.
    return context.json(await removeFiles(backend, from, bucket, paths))
  })
  return routes
}
