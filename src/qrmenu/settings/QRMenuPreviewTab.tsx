/*
 * Frames the branch's public menu at the size of a phone and links to the same page in a new tab.
 * It shows what is saved, not what is being typed in another part. While the menu is off, a notice
 * stands above the frame, which loads all the same.
 */
import { ExternalLink } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Alert, RecordHead } from '@/core/ui'

/** The menu itself, as a guest's phone shows it. */
export function QRMenuPreviewTab({ branchId, isActive }: { branchId: string; isActive: boolean }) {
  const { t } = useLanguage()
  // Built from the origin of this page, so the preview stays on the host where the settings are
  // open.
  const address = `${window.location.origin}/menu/${branchId}`
  return (
    <>
      <RecordHead title={t('qrMenu.preview.title')}>{t('qrMenu.preview.note')}</RecordHead>
      {!isActive && <Alert>{t('qrMenu.preview.off')}</Alert>}
      <div className="grid justify-items-start gap-3 py-4">
        <iframe
          title="QR Menu Preview"
          src={address}
          width={375}
          height={667}
          className="box-content max-w-full rounded-[2rem] border-8 border-ink bg-sheet"
        />
        <a className="k-link inline-flex items-center gap-2" href={address} target="_blank" rel="noopener noreferrer">
          <ExternalLink aria-hidden /> {t('qrMenu.preview.open')}
        </a>
      </div>
    </>
  )
}
