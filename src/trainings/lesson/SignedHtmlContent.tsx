import { useQuery } from '@tanstack/react-query'
import { type CSSProperties, type MouseEvent, useMemo } from 'react'
import { translate } from '@/core/texts'
import { notify, Prose } from '@/core/ui'
import { cleanLessonHtml } from './cleanLessonHtml'
import { pathsIn, storagePathFromReference, withAddresses } from './files/references'
import { FRESH_MS, signedPathsQuery, signPaths } from './files/signing'
import './lesson.css'

/** A picture has its place before its address is known; a link finds one when it is pressed. */
const NOT_YET = { src: '', href: undefined }

/** Addresses expire while a lesson lies open: a link asks for a new one then, in the window that it opens. */
async function openAnew(path: string, bucket: string) {
  const page = window.open('', '_blank')
  const address = await signPaths([path], bucket).then(
    (addresses) => addresses.get(path),
    () => undefined,
  )
  if (address && page) {
    page.opener = null
    page.location.replace(address)
  } else {
    page?.close()
    notify.error(translate('trainings.fileNotOpened'))
  }
}

/** What an author wrote, with its pictures and files. */
export function SignedHtmlContent({ html, bucket, style }: { html: string; bucket: string; style?: CSSProperties }) {
  const paths = useMemo(() => pathsIn(html, bucket), [html, bucket])
  const {
    data: addresses,
    dataUpdatedAt,
    refetch,
  } = useQuery({
    ...signedPathsQuery(paths, bucket),
    enabled: paths.length > 0,
    // a new address would load every picture anew
    refetchOnWindowFocus: false,
  })
  const shown = useMemo(
    () => cleanLessonHtml(withAddresses(html, (path, name) => addresses?.get(path) ?? NOT_YET[name], bucket)),
    [html, bucket, addresses],
  )
  const isFresh = () => Date.now() - dataUpdatedAt < FRESH_MS
  const open = (event: MouseEvent) => {
    const link = (event.target as Element).closest('a')
    const path = link && storagePathFromReference(link.getAttribute('href') ?? '', bucket)
    if (!path || (addresses?.has(path) && isFresh())) return
    event.preventDefault()
    void openAnew(path, bucket)
  }
  return (
    <Prose
      className="k-lesson__text"
      style={style}
      onClick={open}
      // a picture further down is loaded when one comes to it, which may be hours later
      onErrorCapture={() => addresses && !isFresh() && void refetch()}
      dangerouslySetInnerHTML={{ __html: shown }}
    />
  )
}
