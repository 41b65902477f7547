import { Readable } from 'node:stream'
import type { Backend } from '../backend'
import { Refusal } from '../refusal'
import { openContent } from './disk'
import type { StoredFile } from './store'

/** What a browser shows without running anything of it. Everything else is only ever saved. */
const harmless = /^(image\/(?!svg)[\w.+-]+|video\/[\w.+-]+|audio\/[\w.+-]+|application\/pdf|text\/plain)$/

function headersOf(file: StoredFile, audience: 'public' | 'private'): Headers {
  const name = file.path.slice(file.path.lastIndexOf('/') + 1)
  const shown = harmless.test(file.type)
  const headers = new Headers({
    'content-type': file.type === 'text/plain' ? 'text/plain; charset=utf-8' : file.type,
    'content-disposition': `${shown ? 'inline' : 'attachment'}; filename*=UTF-8''${encodeURIComponent(name).replace(/['()*!]/g, (sign) => `%${sign.charCodeAt(0).toString(16)}`)}`,
    'x-content-type-options': 'nosniff',
    // a file that nobody is to find on the device afterwards has no lifetime
    'cache-control': file.cacheSeconds ? `${audience}, max-age=${file.cacheSeconds}` : 'no-store',
    'accept-ranges': 'bytes',
    etag: `"${file.content}"`,
    'cross-origin-resource-policy': 'cross-origin',
  })
  if (!shown) headers.set('content-security-policy', "default-src 'none'; style-src 'unsafe-inline'; sandbox")
  return headers
}

/** The first and last byte that are asked for; null: the whole file; 'none': nothing that the file has. */
function rangeOf(header: string | null, size: number): { start: number; end: number } | null | 'none' {
  const asked = /^bytes=(\d*)-(\d*)$/.exec(header?.trim() ?? '')
  if (!asked || (!asked[1] && !asked[2])) return null
  const [start, end] = asked[1]
    ? [Number(asked[1]), asked[2] ? Math.min(Number(asked[2]), size - 1) : size - 1]
    : [Math.max(0, size - Number(asked[2])), size - 1]
  if (asked[1] && asked[2] && Number(asked[2]) < Number(asked[1])) return null
  return start > end ? 'none' : { start, end }
}

/** The file as an answer, whole or the range that a player asks for, read from the disk as fast as it is taken. */
export async function fileAnswer(
  backend: Backend,
  request: Request,
  file: StoredFile,
  audience: 'public' | 'private',
): Promise<Response> {
  const headers = headersOf(file, audience)
  const etag = headers.get('etag')
  if (request.headers.get('if-none-match') === etag) return new Response(null, { status: 304, headers })

  const condition = request.headers.get('if-range')
  const range = condition && condition !== etag ? null : rangeOf(request.headers.get('range'), file.size)
  if (range === 'none') {
    headers.set('content-range', `bytes */${file.size}`)
    return new Response(null, { status: 416, headers })
  }
  if (range) headers.set('content-range', `bytes ${range.start}-${range.end}/${file.size}`)
  headers.set('content-length', String(range ? range.end - range.start + 1 : file.size))
  const status = range ? 206 : 200
  if (request.method === 'HEAD' || file.size === 0) return new Response(null, { status, headers })

  const handle = await openContent(backend.settings, file.content).catch((error: NodeJS.ErrnoException) => {
    backend.log('error', `the content of a stored file cannot be read; is FILES_FOLDER the same for all servers?`, {
      bucketPath: file.path,
      code: error.code,
    })
    throw new Refusal(500, 'XX000', 'The file cannot be read')
  })
  const stream = handle.createReadStream(range ?? {})
  return new Response(Readable.toWeb(stream) as ReadableStream, { status, headers })
}
