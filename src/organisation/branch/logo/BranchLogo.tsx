/*
 * Shows the invoice logo of a branch and lets the user add, change or remove it. A chosen file is
 * decoded first and then held in picture, which opens the crop dialog; the cropped result goes to
 * the upload of useBranchLogo. The dialog closes when the upload succeeds and stays open when it
 * fails, so the crop can be tried again.
 */
import { ImagePlus, Trash2 } from 'lucide-react'
import { useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, FileInput, notify, Section } from '@/core/ui'
import type { BranchRecord } from '../record'
import { CropDialog } from './CropDialog'
import { useBranchLogo } from './useBranchLogo'

export function BranchLogo({ branch }: { branch: BranchRecord }) {
  const { t } = useLanguage()
  const { preview, upload, remove } = useBranchLogo(branch)
  // The file input is hidden, and the visible button clicks it through this ref.
  const chooser = useRef<HTMLInputElement>(null)
  const [picture, setPicture] = useState<HTMLImageElement | null>(null)
  // The dialog draws from the same object URL, so it is released only when the picture is put
  // away.
  const close = () => {
    if (picture) URL.revokeObjectURL(picture.src)
    setPicture(null)
  }
  const choose = async (file: File) => {
    const image = new Image()
    image.src = URL.createObjectURL(file)
    try {
      // Decoding before the dialog opens proves that the file is a picture and makes its natural
      // size available, which the crop is computed from.
      await image.decode()
      setPicture(image)
    } catch {
      // On failure the picture never reaches the state, so close would not release this URL.
      URL.revokeObjectURL(image.src)
      notify.error(t('branchLogo.unreadable'))
    }
  }

  return (
    <Section title={t('branchLogo.title')}>
      <div className="flex flex-wrap items-center gap-3 pt-2">
        {preview && (
          <img src={preview} alt={t('branchLogo.title')} className="h-24 max-w-64 rounded-md bg-paper object-contain" />
        )}
        <Button icon={ImagePlus} busy={upload.isPending} onClick={() => chooser.current?.click()}>
          {t(branch.logo_url ? 'branchLogo.change' : 'branchLogo.add')}
        </Button>
        {branch.logo_url && (
          <Button variant="plain" icon={Trash2} busy={remove.isPending} onClick={() => remove.mutate()}>
            {t('branchLogo.remove')}
          </Button>
        )}
        <FileInput ref={chooser} hidden accept="image/png,image/jpeg,image/webp" onFiles={([file]) => choose(file!)} />
      </div>
      {picture && (
        <CropDialog
          picture={picture}
          onCropped={(logo) => upload.mutateAsync(logo).then(close, () => undefined)}
          onClose={close}
        />
      )}
    </Section>
  )
}
