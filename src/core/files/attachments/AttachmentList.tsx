/*
 * Draws each stored file through the caller's `children` function and keeps one preview dialog
 * beside the list for all of them. Calling a row's preview callback stores that row's index in
 * state, which opens the dialog at that file; closing it sets the state back to null.
 */
import { type ReactNode, useState } from 'react'
import { useLast } from '@/core/ui'
import { FilePreviewDialog } from '../preview/FilePreviewDialog'
import type { AttachmentRecord } from './record'

/** Stored files in lines. One that is looked at shows the way to the others. */
export function AttachmentList<Attachment extends AttachmentRecord>({
  files,
  bucketName,
  children,
}: {
  files: Attachment[]
  bucketName: string
  children: (attachment: Attachment, onPreview: () => void) => ReactNode
}) {
  // Null means closed. Index 0 is a valid position, so openness is tested against null and not by
  // truthiness.
  const [shown, show] = useState<number | null>(null)
  const first = useLast(shown)
  return (
    <>
      <ul className="divide-y divide-line">
        {files.map((attachment, place) => (
          <li key={attachment.id}>{children(attachment, () => show(place))}</li>
        ))}
      </ul>
      <FilePreviewDialog
        attachments={files}
        initialIndex={first ?? 0}
        open={shown !== null}
        onOpenChange={() => show(null)}
        bucketName={bucketName}
      />
    </>
  )
}
