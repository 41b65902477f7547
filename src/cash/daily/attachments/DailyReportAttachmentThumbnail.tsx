import { FileText } from 'lucide-react'
import { FileImage } from '@/core/files'
import { Photo } from '@/core/ui'
import { type Attachment, type PendingAttachment, useAttachmentAddress } from './useAttachments'

/** A stored scan; a press shows it large. */
export function DailyReportAttachmentThumbnail({
  attachment,
  label,
  onOpen,
  onRemove,
}: {
  attachment: Attachment
  label: string
  onOpen: () => void
  onRemove?: () => void
}) {
  const address = useAttachmentAddress(attachment)
  return (
    <Photo label={label} onOpen={onOpen} onRemove={onRemove}>
      {address ? <img src={address} alt="" /> : <FileText aria-hidden className="size-6!" />}
    </Photo>
  )
}

/** A scan that is not stored yet. */
export const WaitingThumbnail = ({
  attachment: { file },
  label,
  onRetry,
  onRemove,
}: {
  attachment: PendingAttachment
  label: string
  onRetry: () => void
  onRemove: () => void
}) => (
  <Photo label={label} onOpen={onRetry} onRemove={onRemove}>
    {file.type.startsWith('image/') ? <FileImage file={file} alt="" /> : <FileText aria-hidden className="size-6!" />}
  </Photo>
)
