import type { Answer, Connection } from './connection'
import { BackendFailure, failureOf, unreached } from './failure'
import { encodeFilePath, FILES, isFilePath } from './filePath'

export interface UploadOptions {
  /** the media type where the file itself does not say it */
  type?: string
  /** how long a browser may keep the file, in seconds; an hour by default */
  cacheSeconds?: number
  /** replace a file at this path; without it a taken path answers the code 23505 */
  overwrite?: boolean
}

export interface ListOptions {
  /** 100 by default, 1000 at most */
  limit?: number
  offset?: number
  order?: 'name' | 'newest'
}

export interface FileEntry {
  name: string
  /** null for a folder, as are type and size */
  id: string | null
  type: string | null
  size: number | null
  created_at: string
}

/** The files of one bucket. Paths begin as the bucket wants it, mostly with the organisation's id. */
export interface Files {
  upload: (path: string, file: Blob, options?: UploadOptions) => Promise<Answer<{ path: string }>>
  download: (path: string) => Promise<Answer<Blob>>
  /** An address under which anybody can read the file for so many seconds. */
  signedUrl: (path: string, seconds: number) => Promise<Answer<string>>
  /** The same for many paths at once, in their order; null for a file that is not there or not the caller's to see. */
  signedUrls: (paths: readonly string[], seconds: number) => Promise<Answer<(string | null)[]>>
  /** The lasting address of a file in a public bucket, as a record keeps it; `fileAddress` makes it one to show. */
  publicUrl: (path: string) => string
  /** Gives the paths that were there and are gone now. */
  remove: (paths: readonly string[]) => Promise<Answer<string[]>>
  /** The files and folders directly inside a folder. */
  list: (folder: string, options?: ListOptions) => Promise<Answer<FileEntry[]>>
}

export function createFiles(connection: Connection): (bucket: string) => Files {
  async function request<Data>(
    method: string,
    address: string,
    read: (response: Response) => Promise<Data>,
    content?: { body: Blob | string; type: string },
  ): Promise<Answer<Data>> {
    try {
      const token = (await connection.accessToken()) ?? connection.key
      const response = await connection.fetch(`${connection.url}${FILES}${address}`, {
        method,
        headers: {
          authorization: `Bearer ${token}`,
          apikey: connection.key,
          ...(content && { 'content-type': content.type }),
        },
        body: content?.body,
      })
      if (!response.ok) return { data: null, error: await failureOf(response) }
      return { data: await read(response), error: null }
    } catch (error) {
      return { data: null, error: unreached(error) }
    }
  }
  const json = (response: Response) => response.json() as Promise<never>
  const asJson = (body: object) => ({ body: JSON.stringify(body), type: 'application/json' })

  return (bucket) => {
    const address = (path: string) => {
      if (!isFilePath(path)) throw new BackendFailure(`"${path}" is no path of a file`, '22023', 400)
      return `${encodeURIComponent(bucket)}/${encodeFilePath(path)}`
    }
    /** A path that no address can name is refused like any other. */
    const at = async <Data>(path: string, ask: (address: string) => Promise<Answer<Data>>): Promise<Answer<Data>> => {
      try {
        return await ask(address(path))
      } catch (error) {
        return { data: null, error: unreached(error) }
      }
    }
    const signedUrls: Files['signedUrls'] = (paths, seconds) =>
      request(
        'POST',
        `sign/${encodeURIComponent(bucket)}`,
        async (response) => {
          const addresses = (await response.json()) as (string | null)[]
          return addresses.map((signed) => signed && connection.url + signed)
        },
        asJson({ paths, seconds }),
      )

    return {
      signedUrls,
      upload: (path, file, { type = file.type, cacheSeconds = 3600, overwrite = false } = {}) =>
        at(path, (to) =>
          request('POST', `${to}?cache=${cacheSeconds}&overwrite=${overwrite}`, json, {
            body: file,
            type: type || 'application/octet-stream',
          }),
        ),
      download: (path) => at(path, (from) => request('GET', from, (response) => response.blob())),
      async signedUrl(path, seconds) {
        const { data, error } = await signedUrls([path], seconds)
        if (error) return { data: null, error }
        return data[0]
          ? { data: data[0], error: null }
          : { data: null, error: new BackendFailure('File not found', 'P0002', 404) }
      },
      publicUrl: (path) => `${FILES}public/${encodeURIComponent(bucket)}/${encodeFilePath(path)}`,
      remove: (paths) => request('DELETE', encodeURIComponent(bucket), json, asJson({ paths })),
      list: (folder, options) =>
        request('POST', `list/${encodeURIComponent(bucket)}`, json, asJson({ folder, ...options })),
    }
  }
}
