/*
 * Shows a product's picture, or a field to add one, and carries each choice straight through to
 * storage. A photo comes from the native picker or from the hidden file input, and both ways end
 * in upload. Upload and remove follow the same order: first the file, then the address in the
 * product's record, then the caller, then a notice. The busy flag spans that work and disables the
 * buttons meanwhile.
 */
import { ImagePlus, Trash2, Upload } from 'lucide-react'
import { useRef, useState } from 'react'
import { fileAddress } from '@/core/client/fileAddress'
import { isNativeShell, pickPhoto } from '@/core/native'
import { failureText } from '@/core/queries'
import { FileInput, IconButton, notify } from '@/core/ui'
import { useCatalogueRefresh } from '../../records/changes'
import { fitPicture, refusePicture, removePicture, storePicture, writePictureAddress } from './productPicture'

/** A product's picture; it is stored, replaced and removed at once. */
export function POSProductImageUpload({
  productId,
  organizationId,
  currentImageUrl,
  onImageChange,
  skipProductUpdate = false,
}: {
  /**
   * Also names the folder in which the picture is stored, so it is needed even when
   * skipProductUpdate is set.
   */
  productId: string
  organizationId: string
  currentImageUrl?: string | null
  onImageChange: (url: string | null) => void
  /** for records that are no products: the caller stores the address */
  skipProductUpdate?: boolean
}) {
  const [busy, setBusy] = useState(false)
  const chooser = useRef<HTMLInputElement>(null)
  const refresh = useCatalogueRefresh()

  // With skipProductUpdate nothing is written here, and the caller learns the address from
  // onImageChange alone. The refresh is not awaited, so the notice does not wait for it.
  const keep = async (url: string | null) => {
    if (skipProductUpdate) return
    await writePictureAddress(productId, url)
    void refresh(['pos-products-config'])
  }

  const upload = async (file: File) => {
    // Judged by type alone and before busy is set; the size is looked at later, in fitPicture.
    const refusal = refusePicture(file)
    if (refusal) return notify.error(refusal)
    setBusy(true)
    try {
      const picture = await fitPicture(file)
      // The user has already read that the file is too large. The finally below still runs and
      // frees the buttons.
      if (!picture) return
      // The file goes first, so that a failed upload leaves the record with its former address.
      const url = await storePicture(organizationId, productId, picture)
      await keep(url)
      onImageChange(url)
      notify.success('Zdjęcie zaktualizowane')
    } catch (error) {
      console.error('Image upload error:', error)
      notify.error(`Błąd wysyłania: ${failureText(error)}`)
    } finally {
      setBusy(false)
    }
  }

  const remove = async () => {
    if (!currentImageUrl) return
    setBusy(true)
    try {
      // Deletes a file only when it lies in this product's own folder. For a picture shared with
      // another product the file stays, and just the address is cleared.
      await removePicture(currentImageUrl, productId)
      await keep(null)
      onImageChange(null)
      notify.success('Zdjęcie usunięte')
    } catch (error) {
      notify.error(`Błąd: ${failureText(error)}`)
    } finally {
      setBusy(false)
    }
  }

  const choose = async () => {
    // In a browser the click only opens the chooser; the file arrives later through onFiles.
    if (!isNativeShell()) return chooser.current?.click()
    try {
      const photo = await pickPhoto()
      if (photo) await upload(photo)
    } catch (error) {
      // Failures of the upload itself do not get here, as upload catches and reports them; this is
      // for the picker.
      console.error('[POSProductImageUpload] photo picker error:', error)
    }
  }

  return (
    <div className="relative">
      {currentImageUrl ? (
        <>
          <img
            src={fileAddress(currentImageUrl)}
            alt="Zdjęcie produktu"
            className="h-40 w-full rounded-md bg-paper object-cover"
          />
          <div className="absolute top-2 right-2 flex gap-2">
            <IconButton
              variant="quiet"
              icon={Upload}
              label="Zmień zdjęcie"
              disabled={busy}
              busy={busy}
              onClick={choose}
            />
            <IconButton variant="quiet" icon={Trash2} label="Usuń zdjęcie" disabled={busy} onClick={remove} />
          </div>
        </>
      ) : (
        <button
          type="button"
          className="k-drop w-full"
          aria-busy={busy || undefined}
          aria-disabled={busy || undefined}
          onClick={busy ? undefined : choose}
        >
          <ImagePlus aria-hidden />
          <span>Kliknij, aby dodać zdjęcie</span>
          <span className="text-sm text-soft">JPG, PNG, WEBP - max 5MB</span>
        </button>
      )}
      <FileInput ref={chooser} hidden accept=".jpg,.jpeg,.png,.webp" onFiles={([file]) => upload(file!)} />
    </div>
  )
}
