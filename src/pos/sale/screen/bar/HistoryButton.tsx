import { History } from 'lucide-react'
import { IconButton } from '@/core/ui'
import { screen } from '../state'

/** On a phone the menu opens the history. */
export const HistoryButton = () => (
  <IconButton
    icon={History}
    label="Historia zamówień"
    variant="quiet"
    className="max-md:hidden"
    onClick={() => screen.set({ orderHistoryOpen: true })}
  />
)
