/*
 * Offers the menus that a branch can begin with and the call that prepares it for selling. The
 * choice is kept here and read by prepare, so the caller passes just the branch.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { usePosPermissions } from '@/core/permissions'

const NO_MENU = ''

/** A branch's first till and the menu that it begins with, for whoever may set up the POS. */
export function useSellingSetup(branchId?: string) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const { canAccessConfig } = usePosPermissions()
  const { accessibleBranches } = useUserBranches({ moduleName: 'pos' })
  const organizationId = useOrganization().currentOrganization?.id
  const { data: withMenu } = useQuery({
    queryKey: ['branches-with-menu', organizationId],
    // The assertion holds because enabled keeps the query from running without an organization.
    queryFn: () => fetchData(backendClient.call('get_branches_with_menu', { p_organization_id: organizationId! })),
    enabled: Boolean(organizationId) && canAccessConfig,
  })
  // Until withMenu has loaded, no branch passes this filter and the new menu is the only option.
  const others = accessibleBranches.filter(({ id }) => id !== branchId && withMenu?.includes(id))
  const [chosen, choose] = useState<string | null>(null)
  // The first other branch is preselected. An explicit pick of NO_MENU stays, since ?? gives way
  // only to null or undefined.
  const menuFrom = chosen ?? others[0]?.id ?? NO_MENU
  return {
    maySetUp: canAccessConfig,
    menuFrom,
    choose,
    menus: [
      ...others.map(({ id, name }) => ({ value: id, label: name })),
      { value: NO_MENU, label: t('branchSelling.newMenu') },
    ],
    // Takes the branch as an argument, because the hook can be used without a branchId.
    prepare: async (branch: string) => {
      await fetchData(
        backendClient.call('prepare_branch_for_sale', { p_branch_id: branch, p_menu_from: menuFrom || null }),
      )
      // the till and its drawer stand in many lists
      await queryClient.invalidateQueries()
    },
  }
}
