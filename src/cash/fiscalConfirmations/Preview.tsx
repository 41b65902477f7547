/*
 * Shows a report's figures, who confirmed it and when, and its photos, without changing anything
 * itself. Report lays out the facts and loads the photos, then hands them to Photos, which draws
 * thumbnails and opens a second dialog for a large view. Editing and deleting are passed back
 * through onEdit and onRemove, and the parent swaps this dialog for another. Downloads start from
 * a thumbnail or from the large view and share one function.
 */
import { Camera, Download, Image, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { formatMoment, shortDay, writeWeekday } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  AlertTitle,
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Facts,
  formatMoney,
  IconButton,
  notify,
  useLast,
} from '@/core/ui'
import type { FiscalConfirmationRow } from './confirmations'
import { Difference } from './Difference'
import { downloadPhoto, type ShownPhoto, useShownPhotos } from './photos'

interface PreviewProps {
  open: boolean
  report: FiscalConfirmationRow
  /**
   * Covers the photos too: a cashier gets true for an own report, though the amount stays closed
   * to them.
   */
  canEdit: boolean
  onEdit: () => void
  /** for whoever may delete it */
  onRemove: (() => void) | undefined
  onClose: () => void
}

/** One confirmed report with its photos. */
export const Preview = (props: PreviewProps) => (
  <Dialog open={props.open} onOpenChange={props.onClose}>
    <DialogContent>
      <Report {...props} />
    </DialogContent>
  </Dialog>
)

/**
 * The reason is shown only while the report still has a discrepancy, because a corrected report
 * may agree with the till and yet keep its stored reason. The footer is left out when the reader
 * may neither edit nor delete.
 */
function Report({ open, report, canEdit, onEdit, onRemove }: PreviewProps) {
  const { t, currentLanguage } = useLanguage()
  const weekday = writeWeekday(report.report_date, currentLanguage)
  // Its data is undefined until loaded. Until then, as with no photos at all, the edit button
  // shows the camera and offers to add photos; with at least one photo it turns to the pencil.
  const photos = useShownPhotos(report.photo_urls, open)
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('fiscalConfirmations.title', { register: report.register_name })}</DialogTitle>
      </DialogHeader>
      <div className="grid gap-5">
        <Facts
          facts={[
            [t('fiscalConfirmations.day'), `${shortDay(report.report_date)} (${weekday})`],
            [`${t('fiscalConfirmations.posAmount')}:`, formatMoney(report.pos_calculated_amount)],
            [`${t('fiscalConfirmations.fiscalAmount')}:`, formatMoney(report.fiscal_amount)],
            [
              `${t('fiscalConfirmations.difference')}:`,
              <Difference key="difference" report={report} agrees={t('fiscalConfirmations.agrees')} />,
            ],
            [t('fiscalConfirmations.confirmedBy'), report.confirmer_name],
            [t('fiscalConfirmations.confirmedAt'), formatMoment(report.confirmed_at)],
          ]}
        />
        {report.has_discrepancy && report.discrepancy_reason && (
          <Alert variant="destructive" role="note">
            <AlertTitle>{t('fiscalConfirmations.reason')}</AlertTitle>
            {report.discrepancy_reason}
          </Alert>
        )}
        {photos.isLoading && <output className="k-soft">{t('fiscalConfirmations.loadingPhotos')}</output>}
        {photos.data && photos.data.length > 0 && <Photos report={report} photos={photos.data} />}
      </div>
      {(canEdit || onRemove) && (
        <DialogFooter>
          {onRemove && (
            <Button icon={Trash2} variant="plain" className="text-red" onClick={onRemove}>
              {t('fiscalConfirmations.removeReport')}
            </Button>
          )}
          {canEdit && (
            <Button icon={photos.data?.length ? Pencil : Camera} onClick={onEdit}>
              {t(photos.data?.length ? 'fiscalConfirmations.editPhotos' : 'fiscalConfirmations.addPhotos')}
            </Button>
          )}
        </DialogFooter>
      )}
    </>
  )
}

/**
 * Mounted only with at least one photo, so it has no empty state of its own.
 */
function Photos({ report, photos }: { report: FiscalConfirmationRow; photos: readonly ShownPhoto[] }) {
  const { t } = useLanguage()
  // The photo in the large view; null means that view is closed.
  const [large, setLarge] = useState<ShownPhoto | null>(null)
  // Open follows large while the picture follows shown, so the image need not disappear before the
  // dialog has closed.
  const shown = useLast(large)
  const download = async (photo: ShownPhoto) => {
    try {
      // The number in the name is the photo's place counted from 1, the same as in its alt text:
      // the second photo of 2026-12-17 becomes raport_fiskalny_2026-12-17_2.
      await downloadPhoto(photo, `raport_fiskalny_${report.report_date}_${photos.indexOf(photo) + 1}`)
    } catch (error) {
      // The click handlers do not wait for the download, so a failure not caught here would end as
      // an unhandled rejection and the user would see nothing.
      notify.error(`${t('errors.downloadFailed')}: ${failureText(error)}`)
    }
  }
  // Thumbnails are cropped to 4:3 by object-cover, so the edges of a long receipt may be cut off.
  // The large view uses object-contain, which shows the whole picture, and also closes on a click
  // outside it.
  return (
    <section>
      <h3 className="flex items-center gap-2 pb-2 font-semibold">
        <Image aria-hidden className="size-5" /> {t('fiscalConfirmations.photos', { count: photos.length })}
      </h3>
      <ul className="grid grid-cols-2 gap-3">
        {photos.map((photo, index) => (
          <li key={photo.reference} className="relative">
            <button type="button" className="block w-full cursor-zoom-in" onClick={() => setLarge(photo)}>
              <img
                src={photo.url}
                alt={t('fiscalConfirmations.photo', { number: index + 1 })}
                className="aspect-[4/3] w-full rounded-md bg-well object-cover"
              />
            </button>
            <IconButton
              icon={Download}
              label={t('fiscalConfirmations.download')}
              variant="quiet"
              className="absolute right-1 bottom-1"
              onClick={() => download(photo)}
            />
          </li>
        ))}
      </ul>
      <Dialog open={large !== null} onOpenChange={() => setLarge(null)}>
        <DialogContent size="full" closeOnOutsideClick>
          <DialogTitle className="sr-only">{t('fiscalConfirmations.largeTitle')}</DialogTitle>
          {shown && (
            <>
              <img
                src={shown.url}
                alt={t('fiscalConfirmations.largePhoto')}
                className="mx-auto max-h-[75dvh] max-w-full object-contain"
              />
              <DialogFooter>
                <Button icon={Download} onClick={() => download(shown)}>
                  {t('fiscalConfirmations.download')}
                </Button>
              </DialogFooter>
            </>
          )}
        </DialogContent>
      </Dialog>
    </section>
  )
}
