/*
 * Previews files picked but not yet uploaded and lets the user drop single ones. The caller owns
 * the list; removal goes by position and hands back a new array, so dropping the second of [a, b,
 * a] gives [a, a].
 */
import { FileImage } from '@/core/files'
import { useLanguage } from '@/core/texts'
import { Photo, Photos } from '@/core/ui'

/** Photos that wait to be sent. */
export function ChosenPhotos({
  photos,
  onChange,
}: {
  photos: readonly File[]
  onChange: (photos: readonly File[]) => void
}) {
  const { t, count } = useLanguage()
  if (photos.length === 0) return null
  return (
    <div className="grid gap-1">
      <small className="k-soft">{count(photos.length, 'tasks.photosCount')}</small>
      <Photos>
        {photos.map((photo, place) => (
          <Photo
            // the same file may be chosen twice
            key={place}
            label={t('tasks.chosenPhoto', { number: place + 1 })}
            onRemove={() => onChange(photos.filter((_, other) => other !== place))}
          >
            <FileImage file={photo} alt="" />
          </Photo>
        ))}
      </Photos>
    </div>
  )
}
