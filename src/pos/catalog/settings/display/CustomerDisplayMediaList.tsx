/*
 * Shows the slides of a customer display and lets the user add, remove and reorder them. Files are
 * stored and removed here, while the records behind the slides are changed through the callbacks
 * of the parent. In both directions the file comes first and the record second, so a record is
 * only added for a file that has been stored. Each step reports its own failure.
 */
import { Film, ImagePlus, Trash2 } from 'lucide-react'
import { useRef, useState } from 'react'
import { failureText } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import { Button, FileInput, IconButton, notify, OrderedRows } from '@/core/ui'
import { type DisplayMedia, type NewDisplayMedia, removeDisplayFile, storeDisplayFile } from '@/pos/floor'
import { MEDIA_FILES, mediaPath, mediaTypeOf, refuseMedia } from './mediaFiles'

const rowHeight = 72
/**
 * Places count from 0 but are shown from 1, so the slide at index 2 is called #3.
 */
const nameOf = ({ media_type }: DisplayMedia, place: number) =>
  `${media_type === 'image' ? translate('posConfig.display.picture') : translate('posConfig.display.video')} #${place + 1}`

/** The slides of a customer display in their order. */
export function CustomerDisplayMediaList({
  organizationId,
  configId,
  media,
  onAdd,
  onRemove,
  onReorder,
}: {
  organizationId: string
  configId: string
  media: readonly DisplayMedia[]
  onAdd: (items: NewDisplayMedia[]) => Promise<unknown>
  onRemove: (id: string) => Promise<unknown>
  onReorder: (ids: string[]) => void
}) {
  const { t } = useLanguage()
  // The file input is hidden; the visible button opens it through this ref.
  const chooser = useRef<HTMLInputElement>(null)
  // Doubles as the busy flag: any text means that files are being added, null that the button is
  // free.
  const [progress, setProgress] = useState<string | null>(null)

  const add = async (chosen: File[]) => {
    // A refused file gets its own message and drops out, while the others chosen with it go on.
    const files = chosen.filter((file) => {
      const refusal = refuseMedia(file)
      if (refusal) notify.error(refusal)
      return !refusal
    })
    // Gathers only the files that were really stored, so one failed upload does not hold back the
    // rest.
    const stored: NewDisplayMedia[] = []
    // Files are sent one after another, which keeps the progress true: with three accepted files
    // it runs from 1 to 3. Refused files are not counted.
    for (const [index, file] of files.entries()) {
      setProgress(t('posConfig.display.sending', { place: index + 1, all: files.length }))
      const path = mediaPath({ organizationId, configId }, file)
      try {
        const { url, expiresAt } = await storeDisplayFile(path, file)
        // The lasting path goes into `media_url`, which `remove` later needs to find the file; the
        // signed address expires and is kept apart with its end. The `!` relies on `refuseMedia`
        // having turned away files without a known media type.
        stored.push({
          media_type: mediaTypeOf(file)!,
          media_url: path,
          signed_url: url,
          signed_url_expires_at: expiresAt,
        })
      } catch (error) {
        notify.error(t('posConfig.display.fileFailed', { name: file.name, error: failureText(error) }))
      }
    }
    // All stored files are recorded in one call, and none is made if every upload failed. Both
    // outcomes are handled here, so the line below is reached either way.
    if (stored.length)
      await onAdd(stored).then(
        () => notify.success(t('posConfig.display.filesAdded', { count: stored.length })),
        (error) => notify.error(t('posConfig.display.recordFailed', { error: failureText(error) })),
      )
    // Comes after the recording, so the button stays busy until the records are written too.
    setProgress(null)
  }

  const remove = async ({ id, media_url }: DisplayMedia) => {
    try {
      await removeDisplayFile(media_url)
    } catch (error) {
      // Stopping here keeps the record, so the slide stays in the list and can be deleted again.
      return notify.error(t('posConfig.display.deleteFailed', { error: failureText(error) }))
    }
    // Success is announced only once both the file and its record are gone.
    await onRemove(id).then(
      () => notify.success(t('posConfig.display.fileDeleted')),
      () => undefined, // has been told
    )
  }

  // Moving a slide passes on the ids of the whole list in their new order, not just the one that
  // moved. Pictures are shown by their `display_url`, whereas a video gets an icon and is not
  // loaded.
  return (
    <div className="k-field">
      <span className="k-label">{t('posConfig.display.media')}</span>
      <OrderedRows
        items={media}
        rowHeight={rowHeight}
        nameOf={nameOf}
        onReorder={(moved) => onReorder(moved.map(({ id }) => id))}
      >
        {(item, place) => (
          <>
            {item.media_type === 'image' ? (
              <img src={item.display_url} alt="" className="size-14 flex-none rounded-md bg-paper object-cover" />
            ) : (
              <span className="grid size-14 flex-none place-items-center rounded-md bg-paper">
                <Film aria-hidden />
              </span>
            )}
            <span className="min-w-0 flex-1">
              <b className="block">{nameOf(item, place)}</b>
              <span className="text-sm text-soft">
                {t('posConfig.display.place')} {place + 1}
              </span>
            </span>
            <IconButton
              icon={Trash2}
              label={t('posConfig.display.deletePlace', { place: nameOf(item, place) })}
              onClick={() => remove(item)}
            />
          </>
        )}
      </OrderedRows>
      <Button
        icon={ImagePlus}
        className="mt-2 justify-self-start"
        busy={progress !== null}
        onClick={() => chooser.current?.click()}
      >
        {progress ?? t('posConfig.display.addMedia')}
      </Button>
      <p className="k-help">JPG, PNG, WEBP, MP4, WEBM</p>
      <FileInput ref={chooser} hidden multiple accept={MEDIA_FILES} onFiles={add} />
    </div>
  )
}
