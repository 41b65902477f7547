/*
 * Shows one report's photo under its key and, while correcting, a button to add or replace it. The
 * address comes from the shared photos object, and a new file or a removal goes back through it.
 * In the native shell the photo comes from pickPhoto, in a browser from a file input.
 */
import { Camera } from 'lucide-react'
import { isNativeShell, pickPhoto } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { AddPhoto, Button, Photo, Photos } from '@/core/ui'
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
  // Undefined also while the addresses are still loading.
  const address = photos.addresses[photoKey]
  if (!address && !isEditing) return null
  const add = address ? t('shiftReview.changePhoto') : addLabel
  // Choosing may end without a photo, and then nothing is sent.
  const take = (photo: File | null | undefined) => void (photo && photos.add(photoKey, photo))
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
      {isEditing &&
        (isNativeShell() ? (
          <Button icon={Camera} disabled={photos.isBusy} onClick={async () => take(await pickPhoto())}>
            {add}
          </Button>
        ) : (
          <AddPhoto label={add} disabled={photos.isBusy} onFiles={([photo]) => take(photo)} />
        ))}
    </Photos>
  )
}
