/*
 * Shows the present logo, or a button to add one, and uploads a chosen picture apart from the form
 * around it. A file is first checked, then stored, and only then are the columns that point to it
 * handed to the parent. The picture itself comes from the `url` prop, so a new one appears when
 * the parent passes a new address.
 */
import { ImagePlus } from 'lucide-react'
import { useRef, useState } from 'react'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, FileInput, notify } from '@/core/ui'
import { type DisplayConfig, storeDisplayFile } from '@/pos/floor'
import { logoPath, PICTURE_FILES, refuseLogo } from './mediaFiles'

/**
 * Written together, since the signed address and its expiry belong to the file at `logo_url`.
 */
type LogoColumns = Pick<DisplayConfig, 'logo_url' | 'logo_signed_url' | 'logo_signed_url_expires_at'>

/** The logo on the customer display; a new one is stored at once. */
export function LogoField({
  branchId,
  organizationId,
  url,
  onStored,
}: {
  branchId: string
  organizationId: string
  /** of the present one */
  url: string | null
  /**
   * Awaited by the upload, so the control stays busy until the columns are written too.
   */
  onStored: (columns: LogoColumns) => Promise<unknown>
}) {
  const { t } = useLanguage()
  const chooser = useRef<HTMLInputElement>(null)
  const [isBusy, setBusy] = useState(false)

  const upload = async (file: File) => {
    // Checked before the busy state is set, so a refused file leaves the control ready for
    // another.
    const refusal = refuseLogo(file)
    if (refusal) return notify.error(refusal)
    setBusy(true)
    try {
      const path = logoPath(organizationId, branchId, file)
      // A failed upload is told here and yields undefined, which skips `onStored`: the columns
      // keep what they had.
      const address = await storeDisplayFile(path, file, true).catch((error: Error) => {
        notify.error(t('posConfig.display.logoFailed', { message: failureText(error) }))
      })
      if (address)
        await onStored({
          logo_url: path,
          logo_signed_url: address.url,
          logo_signed_url_expires_at: address.expiresAt,
        }).catch(() => undefined) // has been told
    } finally {
      // Runs after a failure as well; otherwise the button would stay busy.
      setBusy(false)
    }
  }

  // The file input is hidden, so both visible buttons open it through this.
  const choose = () => chooser.current?.click()
  return (
    <div className="k-field">
      <span className="k-label">{t('posConfig.display.logo')}</span>
      {url ? (
        <div className="flex items-center gap-4">
          <img
            src={url}
            alt={t('posConfig.display.logo')}
            className="h-20 max-w-48 rounded-md bg-paper object-contain"
          />
          <Button busy={isBusy} onClick={choose}>
            {t('posConfig.display.change')}
          </Button>
        </div>
      ) : (
        <button
          type="button"
          className="k-drop w-full"
          aria-busy={isBusy || undefined}
          aria-disabled={isBusy || undefined}
          onClick={isBusy ? undefined : choose}
        >
          <ImagePlus aria-hidden />
          {t('posConfig.display.addLogo')}
        </button>
      )}
      <FileInput ref={chooser} hidden accept={PICTURE_FILES} onFiles={([file]) => upload(file!)} />
    </div>
  )
}
