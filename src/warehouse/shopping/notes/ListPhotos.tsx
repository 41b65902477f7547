/*
 * Shows the photos kept with a branch's shopping list and lets people who can fill the list add
 * and remove them. Files from the picker and from the native shell take the same path: checked,
 * stored one after another, then the cached photos are fetched again. The grid and the preview are
 * drawn from the same array, so a photo's place in it is enough to open it. Each failure is
 * reported by itself and does not stop the remaining files.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { Image } from 'lucide-react'
import { useState } from 'react'
import { formatDayAndClock, formatMoment } from '@/core/dates'
import { FilePreviewDialog } from '@/core/files'
import { isNativeShell, pickPhoto } from '@/core/native'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { AddPhoto, confirm, Loaded, notify, Photo } from '@/core/ui'
import { type ListPlace, partKey } from '../list/useShoppingList'
import {
  LIST_PHOTOS,
  type ListPhoto,
  readListPhotos,
  removeListPhotos,
  SIGNED_SECONDS,
  storeListPhoto,
} from './listPhotos'

/** Everybody would see a grey square in place of a picture that this browser cannot open. */
const canBeShown = (file: File): Promise<boolean> =>
  createImageBitmap(file).then(
    (picture) => {
      // Only the question whether it opens matters here, so the decoded picture is released at
      // once instead of holding its memory.
      picture.close()
      return true
    },
    () => false,
  )

/** Photos of what is to be bought: an empty bottle, a label, the list on the fridge. */
export function ListPhotos({ canFill, ...place }: ListPlace & { canFill: boolean }) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const queryKey = partKey(place.branchId, 'photos')
  // The pictures are reached through signed addresses that expire, so they are fetched anew at
  // half their lifetime. If that were 3600 seconds, the interval would be 1,800,000 ms, or 30
  // minutes, leaving room for a late or repeated fetch.
  const found = useQuery({
    queryKey,
    queryFn: () => readListPhotos(place.branchId),
    refetchInterval: (SIGNED_SECONDS * 1000) / 2,
  })
  // The place of the photo open in the preview, with null for none. The first photo has place 0,
  // so this must be compared with null and not tested for truth.
  const [shown, show] = useState<number | null>(null)
  const [isStoring, setStoring] = useState(false)

  const uploadListPhotos = async (files: File[]) => {
    // Locks the add button and changes its label until the last file is done, so a second batch
    // cannot be started from it meanwhile.
    setStoring(true)
    let stored = 0
    for (const file of files) {
      const failure = t('shoppingLists.errorUploadingPhoto', { fileName: file.name })
      // The cheap check on the declared type comes first; only files that pass are decoded.
      // `continue` goes on with the next file, so one wrong choice does not cost the others.
      if (!file.type.startsWith('image/')) {
        notify.error(`${failure}: ${t('shoppingLists.notAPhoto')}`)
        continue
      }
      if (!(await canBeShown(file))) {
        notify.error(`${failure}: ${t('shoppingLists.unreadablePhoto')}`)
        continue
      }
      try {
        await storeListPhoto(place, file)
        // Counts only files that were stored. Of three files with one unreadable, it ends at 2:
        // one error notice and a single success notice. At 0 there is no success notice.
        stored++
      } catch (error) {
        console.error('Compression/Upload error:', error)
        notify.error(`${failure}: ${failureText(error)}`)
      }
    }
    setStoring(false)
    void cache.invalidateQueries({ queryKey })
    if (stored > 0) notify.success(t('shoppingLists.successPhotosUploaded'))
  }
  const pick = async () => {
    const photo = await pickPhoto()
    // Nothing picked means nothing to do. A picked photo goes through the same checks as files
    // from the browser.
    if (photo) await uploadListPhotos([photo])
  }
  const deleteListPhoto = async (photo: ListPhoto) => {
    const isMeant = await confirm({
      title: t('shoppingLists.deletePhotoTitle'),
      action: t('shoppingLists.deletePhoto'),
    })
    // Without a yes nothing is removed and nothing fetched.
    if (!isMeant) return
    try {
      await removeListPhotos([photo])
      notify.success(t('shoppingLists.successPhotoDeleted'))
    } catch (error) {
      notify.error(`${t('shoppingLists.errorDeletingPhoto')}: ${failureText(error)}`)
    }
    // Fetched again after a failure too, because the removal may have been done in part.
    void cache.invalidateQueries({ queryKey })
  }

  return (
    <>
      <Loaded from={found}>
        {(photos) => (
          <div className="shopping-photos">
            {photos.map((photo, place) => (
              <figure key={photo.id}>
                <Photo
                  label={`${t('shoppingLists.photo')} ${formatMoment(photo.created_at)}`}
                  onOpen={() => show(place)}
                  onRemove={canFill ? () => void deleteListPhoto(photo) : undefined}
                >
                  {photo.url ? <img src={photo.url} alt="" /> : <Image aria-hidden />}
                </Photo>
                <figcaption>{formatDayAndClock(photo.created_at)}</figcaption>
              </figure>
            ))}
            <FilePreviewDialog
              attachments={photos.map((photo) => ({ ...photo, display_name: photo.file_name }))}
              initialIndex={shown ?? 0}
              open={shown !== null}
              onOpenChange={() => show(null)}
              bucketName={LIST_PHOTOS}
            />
          </div>
        )}
      </Loaded>
      {canFill && (
        <div className="shopping-add-photo">
          <AddPhoto
            label={t(isStoring ? 'shoppingLists.storingPhotos' : 'shoppingLists.clickToSelectPhotos')}
            // named so, phones offer their gallery beside the camera
            accept="image/*,image/heic"
            multiple
            disabled={isStoring}
            onPress={isNativeShell() ? pick : undefined}
            onFiles={(files) => void uploadListPhotos(files)}
          />
        </div>
      )}
    </>
  )
}
