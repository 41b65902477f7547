/*
 * Shows the current organisation on a button that opens the list of all of them. With a single
 * organisation the button is disabled and has no arrow; with no current one nothing is drawn.
 */
import { ChevronsUpDown } from 'lucide-react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { MenuButton } from './MenuButton'

/**
 * A constant, because `MenuButton` restarts its loading timer whenever `load` changes.
 */
const load = () => import('./OrganizationMenuItems')

/** Where the screens work at present; whoever belongs to several organisations changes it here. */
export function OrganizationSwitch() {
  const { t } = useLanguage()
  const { currentOrganization, organizations } = useOrganization()
  if (!currentOrganization) return null
  const hasChoice = organizations.length > 1
  return (
    <MenuButton load={load} className="k-place" disabled={!hasChoice} title={currentOrganization.name}>
      <span>{t('nav.organization')}</span>
      <strong>{currentOrganization.name}</strong>
      {hasChoice && <ChevronsUpDown aria-hidden />}
    </MenuButton>
  )
}
