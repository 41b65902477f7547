/*
 * Shows the company list beside the company whose id is in the route. That id drives everything:
 * it marks the open entry, feeds `useCompany` and decides whether there is a title, and closing
 * navigates to the address without it.
 */
import { useNavigate, useParams } from 'react-router'
import { useLanguage } from '@/core/texts'
import { EmptyState, Loaded, Skeleton, Split } from '@/core/ui'
import { CompanyList } from './CompanyList'
import { CompanyTools } from './CompanyTools'
import { CompanyView } from './CompanyView'
import { useCompany } from './useCompany'

/** Who joined and who is about to vanish, and beside it the company that the address names. */
export function CompaniesTab() {
  const { t } = useLanguage()
  const { id } = useParams()
  const navigate = useNavigate()
  const found = useCompany(id)
  // Null means that no such company was found, while undefined means there is no answer yet; the
  // title tells them apart with `=== null`, so the two must not be merged.
  const company = found.data
  return (
    <Split
      list={<CompanyList openId={id} />}
      title={
        id &&
        (company ? (
          company.company_name || company.name
        ) : company === null ? (
          t('operator.company.notFound')
        ) : (
          <Skeleton width="60%" />
        ))
      }
      tools={company && <CompanyTools key={company.id} company={company} />}
      onClose={() => void navigate('/dashboard/admin')}
      empty={<EmptyState title={t('operator.company.chooseOne')} />}
    >
      <Loaded from={found}>{(shown) => shown && <CompanyView key={shown.id} company={shown} />}</Loaded>
    </Split>
  )
}
