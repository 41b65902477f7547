/*
 * Gives two buttons that end in the same `onFiles` callback, one for the camera and one for the
 * gallery. In a browser each button opens its own hidden file input; in the native shell pickPhoto
 * takes over.
 */
import { Camera, Images, type LucideIcon } from 'lucide-react'
import { useRef } from 'react'
import { isNativeShell, pickPhoto } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { FileInput, IconButton } from '@/core/ui'

function Key({
  icon,
  label,
  onFiles,
  ...chooser
}: {
  icon: LucideIcon
  label: string
  onFiles: (files: File[]) => void
  capture?: 'environment'
  multiple?: boolean
}) {
  // `capture` and `multiple` reach only the file input, so the native way hands over one photo per
  // press with either button.
  const input = useRef<HTMLInputElement>(null)
  const pick = async () => {
    if (!isNativeShell()) return input.current?.click()
    const photo = await pickPhoto()
    if (photo) onFiles([photo])
  }
  return (
    <>
      <IconButton variant="quiet" icon={icon} label={label} onClick={pick} />
      <FileInput ref={input} hidden accept="image/*" {...chooser} onFiles={onFiles} />
    </>
  )
}

/** Two ways to a photo: taking one, and choosing from those that are there. */
export function PhotoKeys({ onFiles }: { onFiles: (files: File[]) => void }) {
  const { t } = useLanguage()
  return (
    <>
      <Key icon={Camera} label={t('tasks.camera')} capture="environment" onFiles={onFiles} />
      <Key icon={Images} label={t('tasks.gallery')} multiple onFiles={onFiles} />
    </>
  )
}
