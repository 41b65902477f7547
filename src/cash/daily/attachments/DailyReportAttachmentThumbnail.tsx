import { FileText, RotateCw } from 'lucide-react'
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

/** A scan that is not stored yet; one that could not be stored is tried again by a press. */
export const WaitingThumbnail = ({
  attachment: { file },
  label,
  state,
  onRetry,
  onRemove,
}: {
  attachment: PendingAttachment
  label: string
  state: 'waiting' | 'storing' | 'failed'
  onRetry: () => void
  onRemove: () => void
}) => (
  <Photo label={label} busy={state === 'storing'} onOpen={state === 'failed' ? onRetry : undefined} onRemove={onRemove}>
    {state === 'failed' ? (
      <RotateCw aria-hidden className="size-6! text-red" />
    ) : file.type.startsWith('image/') ? (
      <FileImage file={file} alt="" />
    ) : (
      <FileText aria-hidden className="size-6!" />
    )}
  </Photo>
)
