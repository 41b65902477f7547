import { Download, Star } from 'lucide-react'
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
  const { available, downloadAndInstall, dismiss } = useNativeUpdate()
  if (!available) return null
  return (
    <AlertDialog open onOpenChange={dismiss}>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle className="flex items-center gap-2">
            <Star aria-hidden className="size-5 shrink-0" />
            Dostępna nowa wersja v{available.version}
          </AlertDialogTitle>
          <AlertDialogDescription>
            Aktualna wersja na Twoim urządzeniu: <code>v{available.currentVersion}</code> (build{' '}
            {available.currentBuild})
          </AlertDialogDescription>
        </AlertDialogHeader>
        {available.changelog && (
          <section className="max-h-60 overflow-y-auto rounded-md bg-well p-3">
            <h3 className="text-sm">Co nowego:</h3>
            <p className="whitespace-pre-wrap text-sm">{available.changelog}</p>
          </section>
        )}
        <p className="mt-3 text-xs text-soft">
          Po kliknięciu „Pobierz teraz" APK otworzy się w przeglądarce. Po pobraniu otwórz plik, aby zainstalować.
        </p>
        <AlertDialogFooter>
          <AlertDialogCancel>Później</AlertDialogCancel>
          <AlertDialogAction icon={Download} onClick={downloadAndInstall}>
            Pobierz teraz
          </AlertDialogAction>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  )
}
