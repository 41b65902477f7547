/*
 * Opens either the blank form or a saved contractor, depending on the id in the route, where the
 * word 'new' takes the place of an id. Nothing is drawn until the current organisation is known.
 */
import { useParams } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { useOrganizationAccessCheck } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Loaded, PageHeader } from '@/core/ui'
import { list } from './list'
import { NewContractor } from './NewContractor'
import { SavedContractor } from './SavedContractor'
import { useContractor } from './useContractor'

export default function ContractorProfile() {
  const id = useParams().id!
  const organizationId = useOrganization().currentOrganization?.id
  if (!organizationId) return null
  // The key makes React build the profile anew when the id changes, so the open tab and typed
  // entries of one contractor don't carry over to the next.
  return id === 'new' ? <NewContractor organizationId={organizationId} /> : <Profile key={id} id={id} />
}

function Profile({ id }: { id: string }) {
  const { t } = useLanguage()
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'contractors',
    moduleName: 'contractors',
    redirectPath: list,
  })
  // The access check runs first because its result goes into the query.
  const found = useContractor(id, hasAccess)
  return (
    <>
      <PageHeader
        title={<span className="max-lg:line-clamp-2">{found.data?.company_name}</span>}
        note={found.data && (found.data.nip ? `${t('contractors.nip')}: ${found.data.nip}` : t('contractors.noNip'))}
        back={{ to: list, label: t('contractors.back') }}
      />
      <Loaded from={found}>{(contractor) => <SavedContractor contractor={contractor} />}</Loaded>
    </>
  )
}
