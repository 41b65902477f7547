import { useLanguage } from '@/core/texts'
import { AddPhoto, Photo, Photos } from '@/core/ui'
import type { useReportPhotos } from './useReportPhotos'

/** The photo of one report; in a correction also the way to take it anew. */
export function ReportPhoto({
  photoKey,
  label,
  addLabel,
  photos,
  isEditing,
}: {
  photoKey: string
  label: string
  addLabel: string
  photos: ReturnType<typeof useReportPhotos>
  isEditing: boolean
}) {
  const { t } = useLanguage()
  const address = photos.addresses[photoKey]
  if (!address && !isEditing) return null
  return (
    <Photos>
      {address && (
        <Photo
          label={label}
          busy={photos.isBusy}
          onOpen={() => window.open(address, '_blank', 'noopener')}
          onRemove={isEditing ? () => photos.remove(photoKey) : undefined}
        >
          <img src={address} alt={label} />
        </Photo>
      )}
      {isEditing && (
        <AddPhoto
          label={address ? t('shiftReview.changePhoto') : addLabel}
          disabled={photos.isBusy}
          onFiles={([photo]) => photo && photos.add(photoKey, photo)}
        />
      )}
    </Photos>
  )
}
