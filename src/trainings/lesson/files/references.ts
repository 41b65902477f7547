import { isFilePath } from '@/core/client/filePath'

export const BUCKET = 'trainings'

const decode = (piece: string) => {
  try {
    return decodeURIComponent(piece)
  } catch {
    return piece
  }
}

/** The path of a stored file that an address stands for, whichever machine wrote it; null for any other address. */
export function storagePathFromReference(address: string, bucket: string = BUCKET): string | null {
  for (const kind of ['public', 'sign']) {
    const start = `/storage/v1/object/${kind}/${bucket}/`
    const at = address.indexOf(start)
    if (at >= 0) return decode(address.slice(at + start.length).replace(/[?#].*$/s, ''))
  }
  const isElsewhere = /^([a-z][a-z\d+.-]*:|\/|#)/i.test(address)
  return !isElsewhere && isFilePath(address) ? address : null
}

/** Pictures and links of a text, with the attribute that holds their address. */
function references(body: HTMLElement): { element: Element; name: 'src' | 'href'; address: string }[] {
  return (['src', 'href'] as const).flatMap((name) =>
    [...body.querySelectorAll(name === 'src' ? 'img[src]' : 'a[href]')].map((element) => ({
      element,
      name,
      address: element.getAttribute(name)!,
    })),
  )
}

/** Runs nothing and loads nothing of what it reads. */
const bodyOf = (html: string) => new DOMParser().parseFromString(html, 'text/html').body

export function pathsIn(html: string, bucket = BUCKET): string[] {
  if (!/<(img|a)\s/i.test(html)) return []
  const found = references(bodyOf(html)).map(({ address }) => storagePathFromReference(address, bucket))
  return [...new Set(found.filter((path) => path !== null))]
}

/** The text with other addresses for its stored files; a file that `addressOf` does not know keeps its own. */
export function withAddresses(
  html: string,
  addressOf: (path: string, name: 'src' | 'href') => string | undefined,
  bucket = BUCKET,
): string {
  const body = bodyOf(html)
  for (const { element, name, address } of references(body)) {
    const path = storagePathFromReference(address, bucket)
    const next = path === null ? undefined : addressOf(path, name)
    if (next !== undefined) element.setAttribute(name, next)
  }
  return body.innerHTML
}

/** What is kept of a text: addresses that expire become paths. */
export const toStoredLessonHtml = (html: string): string => withAddresses(html, (path) => path)
