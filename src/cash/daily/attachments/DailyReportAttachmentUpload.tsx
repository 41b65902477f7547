import { useState } from 'react'
import { FilePreviewDialog } from '@/core/files'
import { isNativeShell, pickPhoto } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { AddPhoto, Photos } from '@/core/ui'
import { DailyReportAttachmentThumbnail, WaitingThumbnail } from './DailyReportAttachmentThumbnail'
import { type Attachments, type AttachmentType, PHOTO_KEY } from './useAttachments'

/** The scans of one printout beside its amount. */
export function DailyReportAttachmentUpload({
  type,
  label,
  attachments,
  canChange,
}: {
  type: AttachmentType
  label: string
  attachments: Attachments
  canChange: boolean
}) {
  const { t } = useLanguage()
  const stored = attachments.stored.filter(({ attachment_type }) => attachment_type === type)
  const pending = attachments.pending.filter((attachment) => attachment.type === type)
  const [shown, setShown] = useState<number | null>(null)
  const take = async () => {
    const photo = await pickPhoto(PHOTO_KEY + type)
    if (photo) await attachments.add(type, photo)
  }
  return (
    <Photos small>
      {canChange && (
        <AddPhoto
          label={t('dailyReports.scan')}
          title={label}
          accept="image/*,application/pdf"
          onPress={isNativeShell() ? take : undefined}
          onFiles={([file]) => file && void attachments.add(type, file)}
        />
      )}
      {stored.map((attachment, place) => (
        <DailyReportAttachmentThumbnail
          key={attachment.id}
          attachment={attachment}
          label={label}
          onOpen={() => setShown(place)}
          onRemove={canChange ? () => void attachments.remove(attachment) : undefined}
        />
      ))}
      {pending.map((attachment, place) => (
        <WaitingThumbnail
          // phones call every photo the same
          key={place}
          attachment={attachment}
          label={`${label}. ${t(attachments.failed.includes(attachment) ? 'dailyReports.scanFailed' : 'dailyReports.scanWaits')}`}
          state={attachments.failed.includes(attachment) ? 'failed' : attachments.isStored ? 'storing' : 'waiting'}
          onRetry={() => void attachments.retry(attachment)}
          onRemove={() => attachments.forget(attachment)}
        />
      ))}
      <FilePreviewDialog
        attachments={stored.map((attachment) => ({ ...attachment, display_name: null }))}
        initialIndex={shown ?? 0}
        open={shown !== null}
        onOpenChange={() => setShown(null)}
        bucketName="daily-reports"
      />
    </Photos>
  )
}
