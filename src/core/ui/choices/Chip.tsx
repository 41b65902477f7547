/*
 * Draws a chosen thing as a single button, so a press anywhere on it, not only on the cross, calls
 * `onRemove`. Its spoken label is the remove text filled with `name`.
 */
import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { useKitTexts } from '../texts/KitTexts'

/** Something chosen from a longer list; a press takes it away. */
export function Chip({ name, icon, onRemove }: { name: string; icon?: ReactNode; onRemove: () => void }) {
  const texts = useKitTexts()
  return (
    <button
      type="button"
      className="flex min-h-control items-center gap-1.5 rounded-md bg-well px-3 text-left text-sm hover:bg-well-deep [&>svg]:size-4 [&>svg]:flex-none"
      aria-label={texts.fill(texts.remove, { name })}
      onClick={onRemove}
    >
      {icon}
      {name}
      <X aria-hidden />
    </button>
  )
}
