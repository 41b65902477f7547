/*
 * Renders the offer of a native release from what the update context holds. The dialog keeps no
 * open state of its own: it is mounted open while a release is available, and dismissing clears
 * that release, so the next render gives nothing. The download button calls the context's
 * function, which by itself leaves the offer in place.
 */
import { Download, Star } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
} from '@/core/ui'
import { useNativeUpdate } from './NativeUpdateProvider'

/** Offers a new release of the native shell. However it is closed, the same release is not offered again. */
export function NativeUpdateDialog() {
  const { t } = useLanguage()
  const { available, downloadAndInstall, dismiss } = useNativeUpdate()
  if (!available) return null
  // The dialog is open as long as it is mounted, so a change can only be a request to close. That
  // is why dismiss takes no notice of the value passed to it.
  return (
    <AlertDialog open onOpenChange={dismiss}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle className="flex items-center gap-2">
            <Star aria-hidden className="size-5 shrink-0" />
            {t('updates.native.title', { version: available.version })}
          </AlertDialogTitle>
          <AlertDialogDescription>
            {t('updates.native.current')} <code>v{available.currentVersion}</code> (build {available.currentBuild})
          </AlertDialogDescription>
        </AlertDialogHeader>
        {available.changelog && (
          <section className="max-h-60 overflow-y-auto rounded-md bg-well p-3">
            <h3 className="text-sm">{t('updates.native.changes')}</h3>
            <p className="whitespace-pre-wrap text-sm">{available.changelog}</p>
          </section>
        )}
        <p className="mt-3 text-xs text-soft">{t('updates.native.note')}</p>
        <AlertDialogFooter>
          <AlertDialogCancel>{t('updates.native.later')}</AlertDialogCancel>
          <AlertDialogAction icon={Download} onClick={downloadAndInstall}>
            {t('updates.native.download')}
          </AlertDialogAction>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
