import { History } from 'lucide-react'
import { translate } from '@/core/texts'
import { IconButton } from '@/core/ui'
import { screen } from '../state'

/** On a narrow screen the menu opens the history. */
export const HistoryButton = () => (
  <IconButton
    icon={History}
    label={translate('till.orderHistory')}
    variant="quiet"
    className="max-lg:hidden"
    onClick={() => screen.set({ orderHistoryOpen: true })}
  />
)
