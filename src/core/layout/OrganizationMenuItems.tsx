/*
 * The menu that lists the user's organisations, marks the current one and switches to the one
 * pressed. `MenuButton` loads it on demand and reads the default export; the props it passes in
 * tie the menu to its button and go on to `MenuAt`.
 */
import { Building2, Check } from 'lucide-react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { DropdownMenuItem, DropdownMenuLabel, DropdownMenuSeparator, MenuAt } from '@/core/ui'
import type { MenuOfButton } from './MenuButton'

export default function OrganizationMenuItems(menu: MenuOfButton) {
  const { t } = useLanguage()
  const { currentOrganization, organizations, switchOrganization } = useOrganization()
  return (
    <MenuAt {...menu} label={t('layout.switchOrganization')}>
      <DropdownMenuLabel>{t('layout.switchOrganization')}</DropdownMenuLabel>
      <DropdownMenuSeparator />
      {organizations.map(({ id, name }) => {
        // Without a current organisation no id matches, and no entry is marked.
        const isCurrent = id === currentOrganization?.id
        return (
          <DropdownMenuItem
            key={id}
            icon={Building2}
            aria-current={isCurrent || undefined}
            data-selected={isCurrent ? '' : undefined}
            onClick={() => void switchOrganization(id)}
          >
            {name}
            {isCurrent && <Check aria-hidden />}
          </DropdownMenuItem>
        )
      })}
    </MenuAt>
  )
}
