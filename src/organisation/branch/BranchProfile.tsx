/*
 * Decides by the id in the address whether a new branch is entered or a stored one is shown. For a
 * stored one, `Profile` checks access, hands the answer to `useBranch` and draws the tabs around
 * an empty page until there is data for `SavedBranch`.
 */
import { useParams } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { useOrganizationAccessCheck } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { RecordPage } from '@/core/ui'
import { NewBranch } from './NewBranch'
import { SavedBranch } from './SavedBranch'
import { tabs } from './tabs'
import { useBranch } from './useBranch'

export default function BranchProfile() {
  const { id = 'new' } = useParams()
  const organizationId = useOrganization().currentOrganization?.id
  if (!organizationId) return null
  if (id === 'new') return <NewBranch organizationId={organizationId} />
  // The key mounts the page anew for another id, so entries and opened tabs of one branch never
  // show up in the next.
  return <Profile key={id} id={id} organizationId={organizationId} />
}

function Profile({ id, organizationId }: { id: string; organizationId: string }) {
  const { t } = useLanguage()
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'branches',
    redirectPath: '/dashboard/branches',
  })
  const branch = useBranch(id, organizationId, hasAccess)
  if (branch.data) return <SavedBranch branch={branch.data} />
  return (
    <RecordPage
      title={t('branch.title')}
      back={{ to: '/dashboard/branches', label: t('branch.back') }}
      parts={tabs.map(({ value, last }) => ({ value, last, label: t(`branch.tabs.${value}`) }))}
      value={null}
      onValueChange={() => {}}
      from={branch}
    >
      {() => null}
    </RecordPage>
  )
}
