/*
 * Shows one stored file in a full-size dialog, with buttons to step through the list and to
 * download. The caller owns whether the dialog is open, while the inner `Preview` owns the current
 * position. `initialIndex` is just the start: stepping is not reported back to the caller.
 */
import { ChevronLeft, ChevronRight, Download } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/core/ui'
import { titleOf, type AttachmentRecord } from '../attachments/record'
import { wholePhone } from '../wholePhone'
import { FileView } from './FileView'
import { downloadStoredFile } from './downloadStoredFile'

type FilePreviewDialogProps = {
  /**
   * Read by position, so the order here is the order of stepping.
   */
  attachments: readonly AttachmentRecord[]
  /** The position of the file that is shown first. */
  initialIndex: number
  open: boolean
  onOpenChange: (open: boolean) => void
  /**
   * All files of one dialog are taken from the same bucket.
   */
  bucketName?: string
}

/** Shows the stored files of a record one at a time. */
export function FilePreviewDialog({
  attachments,
  initialIndex,
  open,
  onOpenChange,
  bucketName = 'expense-documents',
}: FilePreviewDialogProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size="full" className={wholePhone}>
        <Preview
          key={`${initialIndex} ${attachments.length}`}
          attachments={attachments}
          initialIndex={initialIndex}
          bucketName={bucketName}
        />
      </DialogContent>
    </Dialog>
  )
}

/**
 * Keyed by start position and file count, since `useState` reads its initial value on mounting
 * alone. With five files opened at index 2 the key is "2 5"; after one is deleted it becomes "2
 * 4", and the preview starts anew at index 2.
 */
function Preview({
  attachments,
  initialIndex,
  bucketName,
}: Required<Pick<FilePreviewDialogProps, 'attachments' | 'initialIndex' | 'bucketName'>>) {
  const { t } = useLanguage()
  // Counts from zero, while the heading shows it from one: index 2 of five files reads "3 / 5".
  const [index, setIndex] = useState(initialIndex)
  const attachment = attachments[index]
  // An empty list, or a position past its end, has no file to show. This return stands after the
  // hooks, which React needs to run in the same order in each render.
  if (!attachment) return null

  // Used by both the view and the footer button, so they download the same file.
  const download = () => downloadStoredFile(attachment, bucketName)
  return (
    <>
      <DialogHeader>
        <div className="flex min-w-0 items-baseline gap-3">
          <DialogTitle className="truncate">{titleOf(attachment)}</DialogTitle>
          <span className="shrink-0 text-sm text-soft">
            {index + 1} / {attachments.length}
          </span>
        </div>
        <DialogDescription className="sr-only">
          {t('components.filePreviewDialog.previewDescription')}
        </DialogDescription>
      </DialogHeader>
      <FileView key={attachment.id} file={attachment} bucketName={bucketName} onDownload={download} />
      <DialogFooter className="max-md:grid max-md:grid-cols-2">
        <Button icon={ChevronLeft} disabled={index === 0} onClick={() => setIndex(index - 1)}>
          {t('components.filePreviewDialog.previous')}
        </Button>
        <Button icon={ChevronRight} disabled={index === attachments.length - 1} onClick={() => setIndex(index + 1)}>
          {t('components.filePreviewDialog.next')}
        </Button>
        <Button variant="primary" icon={Download} className="max-md:col-span-2" onClick={download}>
          {t('components.filePreviewDialog.download')}
        </Button>
      </DialogFooter>
    </>
  )
}
