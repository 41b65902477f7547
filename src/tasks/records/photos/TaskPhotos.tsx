/*
 * Shows stored photos as thumbnails and opens them in a preview dialog. Signed addresses are
 * looked up by file_path, while the dialog gets the photos themselves and the bucket name.
 */
import { Image } from 'lucide-react'
import { useState } from 'react'
import { FilePreviewDialog } from '@/core/files'
import { useLanguage } from '@/core/texts'
import { Photo, Photos } from '@/core/ui'
import { TASK_PHOTOS, type StoredPhoto, useTaskPhotoUrls } from './taskPhotos'

export type ListedPhoto = StoredPhoto & { id: string }

/** Stored photos; a press shows one large, and from there the others. */
export function TaskPhotos({
  photos,
  onRemove,
}: {
  photos: readonly ListedPhoto[]
  onRemove?: (photo: ListedPhoto) => void
}) {
  const { t } = useLanguage()
  const urls = useTaskPhotoUrls(photos.map(({ file_path }) => file_path))
  // The position of the opened photo, or null while the dialog is closed. Position 0 is a valid
  // photo, so test against null and not for truthiness.
  const [open, setOpen] = useState<number | null>(null)
  if (photos.length === 0) return null
  return (
    <>
      <Photos>
        {photos.map((photo, place) => {
          // Until the address has arrived, or if there is none, an icon stands in and the photo
          // cannot be opened, though it can still be removed.
          const url = urls.get(photo.file_path)
          return (
            <Photo
              key={photo.id}
              label={photo.file_name}
              onOpen={url ? () => setOpen(place) : undefined}
              onRemove={onRemove && (() => onRemove(photo))}
            >
              {url ? <img src={url} alt="" /> : <Image aria-hidden />}
            </Photo>
          )
        })}
      </Photos>
      <FilePreviewDialog
        attachments={photos.map((photo) => ({ ...photo, display_name: t('tasks.photoPreview') }))}
        initialIndex={open ?? 0}
        open={open !== null}
        onOpenChange={() => setOpen(null)}
        bucketName={TASK_PHOTOS}
      />
    </>
  )
}
