import { History } from 'lucide-react'
import { IconButton } from '@/core/ui'
import { screen } from '../state'

/** On a narrow screen the menu opens the history. */
export const HistoryButton = () => (
  <IconButton
    icon={History}
    label="Historia zamówień"
    variant="quiet"
    className="max-lg:hidden"
    onClick={() => screen.set({ orderHistoryOpen: true })}
  />
)
