import { Camera } from 'lucide-react'
import { isNativeShell, pickPhoto } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { FileDrop, notify, type RefusedFile } from '@/core/ui'
import { ChosenPhotos } from '../records/photos/ChosenPhotos'
import { type ListedPhoto, TaskPhotos } from '../records/photos/TaskPhotos'

const MOST_PHOTOS = 10
const MOST_MB = 10

const refusals = { 'too-large': 'photoTooLarge', 'wrong-type': 'photoWrongType', 'too-many': 'tooManyPhotos' } as const

/** A task's photos: those that are stored, and new ones, which the form stores when it is saved. */
export function TaskPhotoUpload({
  saved,
  onRemoveSaved,
  photos,
  onChange,
}: {
  saved: readonly ListedPhoto[]
  onRemoveSaved: (photo: ListedPhoto) => void
  photos: readonly File[]
  onChange: (photos: readonly File[]) => void
}) {
  const { t } = useLanguage()
  const room = MOST_PHOTOS - saved.length - photos.length
  const refuse = (refused: RefusedFile[]) => {
    for (const { file, reasons } of refused)
      notify.error(t(`tasks.${refusals[reasons[0]!.kind]}`, { name: file.name, most: MOST_PHOTOS, size: MOST_MB }))
  }
  return (
    <div className="grid gap-3">
      <TaskPhotos photos={saved} onRemove={onRemoveSaved} />
      <ChosenPhotos photos={photos} onChange={onChange} />
      {room > 0 && (
        <FileDrop
          icon={Camera}
          accept={{ 'image/*': ['.png', '.jpg', '.jpeg', '.gif', '.webp'] }}
          maxSize={MOST_MB * 1024 * 1024}
          maxFiles={room}
          pick={isNativeShell() ? pickPhoto : undefined}
          onFiles={(files) => onChange([...photos, ...files])}
          onRefused={refuse}
        >
          <b>{t('tasks.dropPhotos')}</b>
          <span>{t('tasks.photoLimits', { most: MOST_PHOTOS, size: MOST_MB })}</span>
        </FileDrop>
      )}
    </div>
  )
}
