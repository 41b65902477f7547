/*
 * Shows the operator's page as a row of tabs, with the open tab kept in the address so that it
 * survives a reload. The header link depends on isSuperAdmin here, while the tabs stand inside
 * OperatorOnly, which does its own check before it renders them.
 */
import { Trash2 } from 'lucide-react'
import { Suspense } from 'react'
import { useNavigate, useParams, useSearchParams } from 'react-router'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { ButtonLink, PageHeader, SkeletonLines, TabPanel, Tabs } from '@/core/ui'
import { OperatorOnly } from './OperatorOnly'
import { tabs } from './tabs'

/** Where whoever runs Kelmora looks after the companies that use it. */
export default function SaasAdmin() {
  const { t } = useLanguage()
  const { isSuperAdmin } = useOrganization()
  return (
    <>
      <PageHeader title={t('operator.title')}>
        {isSuperAdmin && (
          <ButtonLink variant="plain" icon={Trash2} title={t('operator.trash.title')} to="/dashboard/admin/trash">
            <span className="max-md:sr-only">{t('operator.trash.title')}</span>
          </ButtonLink>
        )}
      </PageHeader>
      <OperatorOnly refusal={t('operator.noAccessToAdmin')}>
        <Parts />
      </OperatorOnly>
    </>
  )
}

function Parts() {
  const { t } = useLanguage()
  const { id } = useParams()
  const navigate = useNavigate()
  const [address] = useSearchParams()
  // An id in the path, a missing tab or an unknown one all lead to the first tab, so tabs must not
  // be empty. Choosing the first tab drops the query, and replace keeps tab changes out of the
  // browser's history.
  const open = tabs.find(({ value }) => !id && value === address.get('tab')) ?? tabs[0]!
  return (
    <Tabs
      aria-label={t('operator.title')}
      value={open.value}
      onValueChange={(tab) =>
        void navigate(`/dashboard/admin${tab === tabs[0]!.value ? '' : `?tab=${tab}`}`, { replace: true })
      }
      tabs={tabs.map(({ value, label }) => ({ value, label: t(label) }))}
    >
      {tabs.map(({ value, Content }) => (
        <TabPanel key={value} value={value} className="pt-5">
          <Suspense fallback={<SkeletonLines />}>
            <Content />
          </Suspense>
        </TabPanel>
      ))}
    </Tabs>
  )
}
