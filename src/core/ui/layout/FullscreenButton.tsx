/*
 * Draws an icon button whose icon, label and press follow the fullscreen state that useFullscreen
 * reports. The caller's props are spread first, so these three hold even if an untyped caller
 * passes its own.
 */
import { Maximize, Minimize } from 'lucide-react'
import type { ComponentProps } from 'react'
import { IconButton } from '../buttons/Button'
import { useKitTexts } from '../texts/KitTexts'
import { useFullscreen } from './useFullscreen'

/** For screens that stand alone on a wall or a counter. */
export function FullscreenButton(props: Omit<ComponentProps<typeof IconButton>, 'icon' | 'label' | 'onClick'>) {
  const texts = useKitTexts()
  const { isFull, toggle } = useFullscreen()
  return (
    <IconButton
      {...props}
      icon={isFull ? Minimize : Maximize}
      label={isFull ? texts.leaveFullscreen : texts.fullscreen}
      onClick={toggle}
    />
  )
}
