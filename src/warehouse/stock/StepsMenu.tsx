import type { LucideIcon } from 'lucide-react'
import { ActionMenu, Button, ButtonLink, DropdownMenuItem, DropdownMenuLink, useIsWide } from '@/core/ui'

export type Step = {
  icon: LucideIcon
  label: string
  /** Narrow screens have it in sight. */
  isWide?: true
} & ({ onOpen: () => void } | { to: string; /** in a tab of its own */ apart?: boolean })

/** What is done with the stock now and then: behind "…", on narrow screens as buttons of the drawer that holds the filters. */
export function StepsMenu({ steps }: { steps: Step[] }) {
  const isWide = useIsWide('64rem')
  const apart = { target: '_blank', rel: 'noopener noreferrer' }
  if (!isWide)
    return steps
      .filter((step) => !step.isWide)
      .map(({ icon, label, ...leads }) =>
        'to' in leads ? (
          <ButtonLink key={label} icon={icon} to={leads.to} {...(leads.apart && apart)}>
            {label}
          </ButtonLink>
        ) : (
          <Button key={label} icon={icon} onClick={leads.onOpen}>
            {label}
          </Button>
        ),
      )
  return (
    <ActionMenu>
      {steps.map(({ icon, label, ...leads }) =>
        'to' in leads ? (
          <DropdownMenuLink key={label} icon={icon} to={leads.to} {...(leads.apart && apart)}>
            {label}
          </DropdownMenuLink>
        ) : (
          <DropdownMenuItem key={label} icon={icon} onClick={leads.onOpen}>
            {label}
          </DropdownMenuItem>
        ),
      )}
    </ActionMenu>
  )
}
