/*
 * Opens a PDF with pdf.js and draws one page at a time on a canvas, with buttons for paging and
 * zoom. One effect opens the document and keeps it in state, another measures the scroll area, and
 * PdfPage draws again when the document, the page or the width changes. The zoom belongs to the
 * caller and only multiplies the width. If opening fails, `failed` takes the place of the whole
 * view.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { useEffect, useRef, useState, type ReactNode } from 'react'
import { IconButton, notify, Spinner } from '@/core/ui'
import { useLanguage } from '@/core/texts'
import { messageOf } from '../attachments/record'
import { openPdf, type PdfDocument } from './pdf'
import type { Zoom } from './useZoom'
import { ZoomButtons } from './ZoomButtons'

/** A PDF page by page, where the browser itself shows none inside a page. */
export default function PdfPages({ url, zoom, failed }: { url: string; zoom: Zoom; failed: ReactNode }) {
  const { t } = useLanguage()
  const [pdf, setPdf] = useState<PdfDocument | null>(null)
  const [hasFailed, setHasFailed] = useState(false)
  const [page, setPage] = useState(1)
  const area = useRef<HTMLDivElement>(null)
  // 0 means not measured yet; until then the page width is estimated from the window.
  const [width, setWidth] = useState(0)

  useEffect(() => {
    const task = openPdf(url)
    let isCurrent = true
    task.promise.then(
      (opened) => isCurrent && setPdf(opened),
      (error: unknown) => {
        if (!isCurrent) return
        console.error('PDF Load Error Details:', error)
        notify.error(`PDF Error: ${messageOf(error)}`, { duration: 5000 })
        setHasFailed(true)
      },
    )
    return () => {
      // Destroying a task can reject its promise, so this flag turns false first and the rejection
      // passes without a message.
      isCurrent = false
      void task.destroy()
    }
  }, [url])

  useEffect(() => {
    // contentRect leaves out the padding, so at a zoom of 1 the page fits between the paddings.
    const observer = new ResizeObserver(([entry]) => setWidth(entry!.contentRect.width))
    observer.observe(area.current!)
    return () => observer.disconnect()
  }, [])

  if (hasFailed) return failed
  // 0 until the document is open: the counter then shows dots, and the next button is disabled
  // because page 1 is not below 0.
  const pages = pdf?.numPages ?? 0
  return (
    <div className="flex h-full flex-col">
      <div className="flex items-center justify-center">
        <IconButton
          icon={ChevronLeft}
          label={t('pagination.previousAriaLabel')}
          disabled={page <= 1}
          onClick={() => setPage(Math.max(page - 1, 1))}
        />
        <span className="tabular-nums">
          {page} / {pages || '...'}
        </span>
        <IconButton
          icon={ChevronRight}
          label={t('pagination.nextAriaLabel')}
          disabled={page >= pages}
          onClick={() => setPage(Math.min(page + 1, pages))}
        />
        <ZoomButtons zoom={zoom} />
      </div>
      <div ref={area} className="min-h-0 flex-1 overflow-auto p-4 text-center">
        {pdf ? (
          <PdfPage pdf={pdf} page={page} width={(width || window.innerWidth - 96) * zoom.zoom} />
        ) : (
          <div className="grid h-full place-items-center">
            <Spinner />
          </div>
        )}
      </div>
    </div>
  )
}

function PdfPage({ pdf, page, width }: { pdf: PdfDocument; page: number; width: number }) {
  const place = useRef<HTMLDivElement>(null)
  useEffect(() => {
    let isCurrent = true
    // Does nothing until a render has begun that could be cancelled.
    let stop = () => {}
    const draw = async () => {
      const opened = await pdf.getPage(page)
      // The effect may have ended while the page was being fetched. Its cleanup found nothing to
      // cancel then, so no render may start now.
      if (!isCurrent) return
      // The canvas holds device pixels but is shown at `width` CSS pixels, which keeps print
      // sharp. A page 600 wide at a width of 300 gets a scale of 0.5; with a devicePixelRatio of 2
      // the canvas is 600 pixels wide and shown at 300.
      const scale = width / opened.getViewport({ scale: 1 }).width
      const viewport = opened.getViewport({ scale: scale * window.devicePixelRatio })
      // the page before stays until this one is drawn
      const canvas = document.createElement('canvas')
      canvas.width = viewport.width
      canvas.height = viewport.height
      canvas.className = 'inline-block max-w-none bg-sheet'
      canvas.style.width = `${width}px`
      const task = opened.render({ canvas, viewport })
      stop = () => task.cancel()
      await task.promise
      if (isCurrent) place.current?.replaceChildren(canvas)
    }
    // A cancelled render rejects as well; isCurrent is false by then, which keeps it out of the
    // console.
    draw().catch((error: unknown) => isCurrent && console.error('PDF page error:', error))
    return () => {
      isCurrent = false
      stop()
    }
  }, [pdf, page, width])
  return <div ref={place} />
}
