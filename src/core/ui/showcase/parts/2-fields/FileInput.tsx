/*
 * Opens the system's file chooser from an ordinary button, with the real input kept hidden.
 */
import { ImagePlus } from 'lucide-react'
import { useRef } from 'react'
import { Button, FileInput, notify } from '../../..'

export const about = 'Files at the press of a button of any kind. Where there is room to drop them, take FileDrop.'

export function BehindButton() {
  // The button reaches the hidden input through this ref and clicks it; the ref is null until the
  // input is mounted.
  const chooser = useRef<HTMLInputElement>(null)
  return (
    <>
      <Button icon={ImagePlus} onClick={() => chooser.current?.click()}>
        Dodaj logo
      </Button>
      <FileInput ref={chooser} hidden accept="image/*" onFiles={([file]) => notify.success(file!.name)} />
    </>
  )
}
