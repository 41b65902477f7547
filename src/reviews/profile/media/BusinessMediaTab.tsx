/*
 * Shows the photos and videos of a listing as a gallery and lets somebody add to it or delete from
 * it. New pictures come in two ways: image files, from the chooser or the camera, go to the shared
 * upload queue with the chosen category, while something already online goes through the dialog,
 * which picks its own category. The gallery is drawn from the query alone; uploads and deletions
 * do not touch it here but rely on the hooks to have it read again.
 */
import { Camera, ImageIcon, ImagePlus, Plus, Trash2, Video } from 'lucide-react'
import { useRef, useState } from 'react'
import { isNativeShell, pickPhoto } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { Badge, Button, confirm, EmptyState, FileInput, IconButton, Section, Select } from '@/core/ui'
import { FromGoogle } from '../FromGoogle'
import type { MediaItem } from '../listing'
import { AddMediaDialog } from './AddMediaDialog'
import { MEDIA_CATEGORIES } from './categories'
import { useBusinessMedia, useDeleteMedia, useUploadPhotos } from './useMedia'

/** Photos and videos of the listing. */
export function BusinessMediaTab({ credentialsId }: { credentialsId: string }) {
  const { t, count } = useLanguage()
  const found = useBusinessMedia(credentialsId)
  const remove = useDeleteMedia(credentialsId)
  const { progress, upload } = useUploadPhotos(credentialsId)
  // Goes with the files that are uploaded next; it does not filter the gallery below.
  const [category, setCategory] = useState('ADDITIONAL')
  const [isAdding, setAdding] = useState(false)
  const chooser = useRef<HTMLInputElement>(null)
  const camera = useRef<HTMLInputElement>(null)
  // Progress is null only while no upload runs. Both file buttons are disabled until then, because
  // a second run would write its progress over that of the first.
  const isBusy = progress !== null

  // Outside the native shell this only clicks the hidden input with capture, whose onFiles starts
  // the upload later. Inside it, pickPhoto hands the picture over directly, and without a picture
  // nothing is sent.
  const take = async () => {
    if (!isNativeShell()) return camera.current?.click()
    try {
      const photo = await pickPhoto()
      if (photo) await upload([photo], category)
    } catch (error) {
      console.error('[BusinessMediaTab] camera picker error:', error)
    }
  }
  // Waits for the answer in the confirm dialog, so the delete request goes out only after a yes.
  const ask = async (item: MediaItem) => {
    const question = {
      title: t('googleProfile.photos.deleteQuestion'),
      text: t('googleProfile.photos.deleteText'),
      action: t('common.delete'),
      keep: t('common.cancel'),
    }
    if (await confirm(question)) remove.mutate(item)
  }
  return (
    <Section
      title={t('googleProfile.photos.title')}
      note={found.data && count(found.data.length, 'googleProfile.photos.items')}
      tools={
        <Button variant="plain" icon={Plus} onClick={() => setAdding(true)}>
          {t('googleProfile.photos.add')}
        </Button>
      }
    >
      <div className="flex flex-wrap items-center gap-2 pb-5">
        <Select
          className="w-56"
          aria-label={t('googleProfile.photos.category')}
          options={MEDIA_CATEGORIES.map((value) => ({ value, label: t('googleProfile.photos.categories', value) }))}
          value={category}
          onValueChange={setCategory}
        />
        <Button icon={ImagePlus} disabled={isBusy} onClick={() => chooser.current?.click()}>
          {t('googleProfile.photos.choose')}
        </Button>
        <Button icon={Camera} disabled={isBusy} onClick={take}>
          {t('googleProfile.photos.camera')}
        </Button>
        <output className="k-soft">{progress}</output>
        <FileInput
          ref={chooser}
          hidden
          multiple
          accept="image/jpeg,image/png,image/webp"
          onFiles={(files) => upload(files, category)}
        />
        <FileInput
          ref={camera}
          hidden
          accept="image/*"
          capture="environment"
          onFiles={(files) => upload(files, category)}
        />
      </div>
      <FromGoogle from={found}>
        {(items) =>
          items.length === 0 ? (
            <EmptyState title={t('googleProfile.photos.none')}>{t('googleProfile.photos.noneHint')}</EmptyState>
          ) : (
            <ul className="k-gallery">
              {items.map((item) => (
                <Tile key={item.name} item={item} onDelete={() => void ask(item)} />
              ))}
            </ul>
          )
        }
      </FromGoogle>
      {isAdding && <AddMediaDialog credentialsId={credentialsId} onClose={() => setAdding(false)} />}
    </Section>
  )
}

function Tile({ item, onDelete }: { item: MediaItem; onDelete: () => void }) {
  const { t } = useLanguage()
  // A missing locationAssociation falls back to an empty object, without which reading category
  // from undefined would throw. Category and kind then stay undefined and the tile simply has no
  // caption.
  const { googleUrl, mediaFormat, description = '', locationAssociation: { category } = {} } = item
  // Seen only when the item has no googleUrl to draw a picture from.
  const Icon = mediaFormat === 'VIDEO' ? Video : ImageIcon
  const kind = category && t('googleProfile.photos.categories', category)
  return (
    <li>
      <div>
        {googleUrl ? (
          <a href={googleUrl} target="_blank" rel="noreferrer" aria-label={kind}>
            <img src={googleUrl} alt={description} loading="lazy" />
          </a>
        ) : (
          <Icon aria-hidden />
        )}
      </div>
      <p>
        <span>
          {kind} {mediaFormat === 'VIDEO' && <Badge>VIDEO</Badge>}
        </span>
        <IconButton icon={Trash2} label={t('googleProfile.photos.deleteQuestion')} onClick={onDelete} />
      </p>
    </li>
  )
}
