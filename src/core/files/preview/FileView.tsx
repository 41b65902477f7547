/*
 * Chooses how to show a file by its mime type: a zoomable picture, a PDF, or a note with a
 * download button. FileView gets an address and a loading flag for a stored record from
 * useStoredFile and passes them to FileContent, which does the drawing and also serves callers
 * that already have an address. One zoom state is made here and shared by the picture, the buttons
 * and the mobile PDF pages.
 */
import { Download, FileText } from 'lucide-react'
import { lazy, Suspense, useState, type ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Spinner } from '@/core/ui'
import { titleOf, type AttachmentRecord } from '../attachments/record'
import { isMobileDevice } from './isMobileDevice'
import { isPdf, isPicture, useStoredFile } from './useStoredFile'
import { useZoom } from './useZoom'
import { ZoomButtons } from './ZoomButtons'
import { ZoomedPicture } from './ZoomedPicture'

// without a network its code may be out of reach: that is then no reason to lose the page
const PdfPages = lazy(() =>
  import('./PdfPages').catch(() => ({ default: ({ failed }: { failed: ReactNode }) => failed })),
)

type Shown = Pick<AttachmentRecord, 'file_name' | 'display_name' | 'mime_type'>

/** One stored file, as well as this device can show it. */
export function FileView({
  file,
  bucketName,
  onDownload,
}: {
  file: AttachmentRecord
  bucketName: string
  onDownload: () => unknown
}) {
  return <FileContent file={file} {...useStoredFile(file, bucketName)} onDownload={onDownload} />
}

/** A file at this address. */
export function FileContent({
  file,
  url,
  isLoading,
  onDownload,
}: {
  file: Shown
  url: string | null
  isLoading: boolean
  onDownload: () => unknown
}) {
  const { t } = useLanguage()
  const zoom = useZoom()
  // One flag serves both kinds: a picture that fails ends at the general note, a PDF gets its own
  // message.
  const [isUnreadable, setIsUnreadable] = useState(false)
  // The function itself is passed, so React runs it on mount and the answer holds for later
  // renders.
  const [isMobile] = useState(isMobileDevice)

  const waiting = (
    <div className="grid h-full place-items-center">
      <Spinner />
    </div>
  )
  const instead = (text: string) => (
    <div className="grid h-full content-center justify-items-center gap-4 p-4 text-center">
      <FileText aria-hidden className="text-soft" />
      <p>{text}</p>
      <Button icon={Download} onClick={onDownload}>
        {t('components.filePreviewDialog.downloadFile')}
      </Button>
    </div>
  )
  const noPdf = () => instead(t('components.filePreviewErrors.pdfLoadError'))

  const content = () => {
    if (isLoading) return waiting
    // Loading is over and there is no address. The area stays empty, because useStoredFile has
    // already reported the failure for FileView.
    if (!url) return null
    if (isPicture(file) && !isUnreadable)
      return <ZoomedPicture zoom={zoom.zoom} src={url} alt={titleOf(file)} onError={() => setIsUnreadable(true)} />
    if (isPdf(file)) {
      if (isUnreadable) return noPdf()
      // The mobile view loads its code only when it is needed, and noPdf() stands in both when
      // that code cannot be had and when the document does not open.
      return isMobile ? (
        <Suspense fallback={waiting}>
          <PdfPages url={url} zoom={zoom} failed={noPdf()} />
        </Suspense>
      ) : (
        <iframe src={url} title={titleOf(file)} className="size-full" onError={() => setIsUnreadable(true)} />
      )
    }
    return instead(t('components.filePreviewDialog.previewNotAvailable'))
  }
  // Pictures get their zoom buttons here; the mobile PDF view brings its own, and the iframe
  // leaves zooming to the browser.
  return (
    <>
      {isPicture(file) && (
        <div className="flex items-center justify-center">
          <ZoomButtons zoom={zoom} />
          <Button variant="plain" disabled={zoom.zoom === 1} onClick={zoom.reset}>
            Reset
          </Button>
        </div>
      )}
      <div className="min-h-50 flex-1 overflow-hidden rounded-md bg-paper md:h-[64dvh] md:flex-none">{content()}</div>
    </>
  )
}
