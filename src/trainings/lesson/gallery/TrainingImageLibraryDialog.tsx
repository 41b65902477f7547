/*
 * Shows a searchable gallery in which one picture is chosen, either from the list or by uploading
 * a new one. The rows come from useTrainingImages and are cut into parts, each of which fetches
 * its own addresses. An upload ends as the current choice, but the caller hears of it only when
 * the select button is pressed. Search and choice are held here and cleared on each way of
 * closing.
 */
import { useQueryClient } from '@tanstack/react-query'
import { Upload as UploadIcon } from 'lucide-react'
import { useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  EmptyState,
  FileInput,
  Loaded,
  notify,
  SearchInput,
} from '@/core/ui'
import { storagePathFromReference } from '../files/references'
import './gallery.css'
import { GalleryPart } from './GalleryPart'
import { IMAGES_KEY, type TrainingImage, useTrainingImages } from './useTrainingImages'

/** Fills whole rows of any usual width. */
const PART = 60

/**
 * 130 pictures give ceil(130 / 60) = 3 parts, of 60, 60 and 10; an empty list gives none.
 */
const inParts = (images: TrainingImage[]) =>
  Array.from({ length: Math.ceil(images.length / PART) }, (_, part) => images.slice(part * PART, (part + 1) * PART))

/** Lends the pictures of all trainings, and takes new ones. */
export function TrainingImageLibraryDialog({
  open,
  onOpenChange,
  onSelect,
  onUpload,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** told the stored path of the picture */
  onSelect: (path: string) => void
  onUpload: (file: File) => Promise<string>
}) {
  const { t, count } = useLanguage()
  const queryClient = useQueryClient()
  const chooser = useRef<HTMLInputElement>(null)
  const [search, setSearch] = useState('')
  const images = useTrainingImages(open, search)
  const [chosen, setChosen] = useState<string | null>(null)
  // Empty until the rows arrive. The footer reads the total from the first row, so it says 0 when
  // there is none.
  const shown = images.data ?? []

  // Cancelling, dismissing and selecting all end here, so the next opening starts without an old
  // choice or search.
  const close = () => {
    setChosen(null)
    setSearch('')
    onOpenChange(false)
  }
  const upload = async (file: File) => {
    // The accept attribute of the input only suggests a type, so the type is checked again before
    // anything is sent.
    if (!file.type.startsWith('image/')) return void notify.error(t('trainings.invalidImageFile'))
    try {
      const path = storagePathFromReference(await onUpload(file))
      // Without a path there is nothing to choose, so the earlier choice stays and no success is
      // announced.
      if (!path) return
      setChosen(path)
      // The words in the search field might not match the new picture's name and would then hide
      // it.
      setSearch('')
      notify.success(t('trainings.imageUploaded'))
      // The bare key is a prefix, so the lists of every search are renewed. Waiting for it keeps
      // the upload button busy until the visible list has been fetched again.
      await queryClient.invalidateQueries({ queryKey: [IMAGES_KEY] })
    } catch (error) {
      // The error stops here, so send still reaches the line that frees the button.
      console.error('Upload error:', error)
    }
  }
  const [isUploading, setUploading] = useState(false)
  const send = async ([file]: File[]) => {
    setUploading(true)
    await upload(file!)
    setUploading(false)
  }

  return (
    <Dialog open={open} onOpenChange={(next) => !next && close()}>
      <DialogContent size="large">
        <DialogHeader>
          <DialogTitle>{t('trainings.imageGallery')}</DialogTitle>
          <DialogDescription>{t('trainings.imageGalleryDesc')}</DialogDescription>
        </DialogHeader>
        <div className="k-gallery__tools">
          <SearchInput value={search} onValueChange={setSearch} placeholder={t('trainings.searchImages')} />
          <FileInput ref={chooser} hidden accept="image/*" onFiles={send} />
          <Button icon={UploadIcon} busy={isUploading} onClick={() => chooser.current?.click()}>
            {t('trainings.uploadNew')}
          </Button>
        </div>
        <Loaded from={images}>
          {() =>
            shown.length ? (
              inParts(shown).map((part, place) => (
                <GalleryPart
                  key={part[0]!.path}
                  images={part}
                  isFirst={place === 0}
                  chosen={chosen}
                  onChoose={setChosen}
                />
              ))
            ) : (
              <EmptyState title={t('trainings.noImagesFound')}>{t('trainings.uploadFirstImage')}</EmptyState>
            )
          }
        </Loaded>
        <DialogFooter>
          <span className="mr-auto self-center text-sm text-soft">
            {count(shown[0]?.total_count ?? 0, 'trainings.imagesAvailable')}
          </span>
          <Button onClick={close}>{t('trainings.cancel')}</Button>
          <Button
            variant="primary"
            disabled={chosen === null}
            onClick={() => {
              // The button is disabled while nothing is chosen, which is why chosen cannot be null
              // here.
              onSelect(chosen!)
              close()
            }}
          >
            {t('trainings.selectImage')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
