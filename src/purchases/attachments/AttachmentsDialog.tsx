import { type ReactElement, type ReactNode, useState } from 'react'
import { type AttachmentRecord, FilePreviewDialog } from '@/core/files'
import { Dialog, DialogContent, DialogHeader, DialogTitle, DialogTrigger, Loaded, type QueryLike } from '@/core/ui'

/** The files of one record, behind the button that opens them. */
export function AttachmentsDialog<Attachment extends AttachmentRecord & { id: string }>({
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
  none: string
  from: QueryLike<Attachment[]>
  bucketName: string
  open: boolean
  onOpenChange: (open: boolean) => void
  /** One file; it can be looked at. */
  children: (attachment: Attachment, onPreview: () => void) => ReactNode
}) {
  const [preview, setPreview] = useState({ open: false, index: 0 })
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
              <>
                <ul className="divide-y divide-line">
                  {files.map((attachment, index) => (
                    <li key={attachment.id}>{children(attachment, () => setPreview({ open: true, index }))}</li>
                  ))}
                </ul>
                <FilePreviewDialog
                  attachments={files}
                  initialIndex={preview.index}
                  open={preview.open}
                  onOpenChange={(isOpen) => setPreview({ open: isOpen, index: isOpen ? preview.index : 0 })}
                  bucketName={bucketName}
                />
              </>
            )
          }
        </Loaded>
      </DialogContent>
    </Dialog>
  )
}
