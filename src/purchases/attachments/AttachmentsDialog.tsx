/*
 * Shows the attachments of a record in a dialog whose open state belongs to the caller. The query
 * goes through Loaded, and its files either reach AttachmentList or give way to the text for an
 * empty list. How a single file looks is up to the caller's children function.
 */
import type { ReactElement, ReactNode } from 'react'
import { AttachmentList, type AttachmentRecord } from '@/core/files'
import { Dialog, DialogContent, DialogHeader, DialogTitle, DialogTrigger, Loaded, type QueryLike } from '@/core/ui'

/** The files of one record, behind the button that opens them. */
export function AttachmentsDialog<Attachment extends AttachmentRecord>({
  trigger,
  title,
  none,
  from,
  bucketName,
  open,
  onOpenChange,
  children,
}: {
  trigger: ReactElement
  title: string
  /**
   * Shown once the query has given an empty list.
   */
  none: string
  from: QueryLike<Attachment[]>
  bucketName: string
  /**
   * The dialog keeps no state here: the caller has to store what onOpenChange reports and pass it
   * back.
   */
  open: boolean
  onOpenChange: (open: boolean) => void
  /** One file; it can be looked at. */
  children: (attachment: Attachment, onPreview: () => void) => ReactNode
}) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogTrigger>{trigger}</DialogTrigger>
      <DialogContent closeOnOutsideClick>
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
        </DialogHeader>
        <Loaded from={from}>
          {(files) =>
            files.length === 0 ? (
              <p className="text-soft">{none}</p>
            ) : (
              <AttachmentList files={files} bucketName={bucketName}>
                {children}
              </AttachmentList>
            )
          }
        </Loaded>
      </DialogContent>
    </Dialog>
  )
}
