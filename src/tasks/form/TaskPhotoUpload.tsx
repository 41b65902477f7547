/*
 * Shows a task's stored and chosen photos, with a drop area while there is room for more. The
 * chosen files belong to the caller and change only through onChange. New files are handed up at
 * once, then each is swapped or dropped when smallEnough answers.
 */
import { Camera } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { smallEnough } from '@/core/files'
import { isNativeShell, pickPhoto } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { FileDrop, notify, type RefusedFile } from '@/core/ui'
import { ChosenPhotos } from '../records/photos/ChosenPhotos'
import { type ListedPhoto, TaskPhotos } from '../records/photos/TaskPhotos'

const MOST_PHOTOS = 10
const MOST_MB = 10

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
  // Stored and chosen photos share the limit: 6 stored and 3 chosen leave room for 1, and at 0 the
  // drop area goes away.
  const room = MOST_PHOTOS - saved.length - photos.length
  // smallEnough answers later, when the photos and onChange of the render that started it may be
  // outdated; the ref leads to the current ones.
  const latest = useRef({ photos, onChange })
  // Runs after every render, having no dependency list. The void keeps the assigned object from
  // being returned, which React would take for a cleanup.
  useEffect(() => void (latest.current = { photos, onChange }))

  const refuse = (refused: RefusedFile[]) => {
    for (const { file, reasons } of refused)
      notify.error(
        t(reasons[0]!.kind === 'too-many' ? 'tasks.tooManyPhotos' : 'tasks.photoWrongType', {
          name: file.name,
          most: MOST_PHOTOS,
        }),
      )
  }
  const add = (files: File[]) => {
    // there at once: whoever saves the task while a large one is still made smaller keeps it
    onChange([...photos, ...files])
    for (const file of files)
      void smallEnough(file, MOST_MB, () => t('tasks.photoTooLarge', { name: file.name, size: MOST_MB })).then(
        (fitting) => {
          if (fitting === file) return
          // Photos are matched by the file object, not by name, so one that the user removed
          // meanwhile is not put back. When there is no fitting version, the empty array drops the
          // photo.
          const now = latest.current
          // two may be done before the form is drawn again
          now.photos = now.photos.flatMap((photo) => (photo === file ? (fitting ?? []) : photo))
          now.onChange(now.photos)
        },
      )
  }
  return (
    <div className="grid gap-3">
      <TaskPhotos photos={saved} onRemove={onRemoveSaved} />
      <ChosenPhotos photos={photos} onChange={onChange} />
      {room > 0 && (
        <FileDrop
          icon={Camera}
          accept={{ 'image/*': ['.png', '.jpg', '.jpeg', '.gif', '.webp'] }}
          maxFiles={room}
          pick={isNativeShell() ? pickPhoto : undefined}
          onFiles={add}
          onRefused={refuse}
        >
          <b>{t('tasks.dropPhotos')}</b>
          <span>{t('tasks.photoLimits', { most: MOST_PHOTOS, size: MOST_MB })}</span>
        </FileDrop>
      )}
    </div>
  )
}
