/*
 * Warns about branches whose automatic receipt lacks product mappings, one notice for each row of
 * useAutoReceiptWarnings. The link to the mappings appears only for those who may view branches;
 * others still see the warning.
 */
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ButtonLink, Matter, Matters } from '@/core/ui'
import { useAutoReceiptWarnings } from './usePurchaseNotes'

const mappingsOf = (branchId: string) => `/dashboard/branches/${branchId}?tab=b2b`

export function AutoReceiptWarnings() {
  const { t } = useLanguage()
  const { hasModulePermission } = usePermissions()
  const { data: warnings = [] } = useAutoReceiptWarnings()
  // Also the case while the query loads or after it failed, as the list then defaults to empty.
  if (warnings.length === 0) return null
  return (
    <Matters aria-label={t('b2b.missingMappings')}>
      {warnings.map(({ branch_id: id, branch_name: branch, unmapped_count: number, total_count: total }) => (
        <Matter
          key={id}
          title={t('b2b.missingMappings')}
          action={
            hasModulePermission('branches', 'view') && <ButtonLink to={mappingsOf(id)}>{t('b2b.map')}</ButtonLink>
          }
        >
          {t('b2b.unmappedProducts', { branch, number, total })}
        </Matter>
      ))}
    </Matters>
  )
}
