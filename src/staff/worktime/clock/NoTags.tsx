import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Banner, ButtonLink } from '@/core/ui'

/** Whoever may add the branch's tags or enter hours by hand is led there; the others are told whom to ask for what. */
export function NoTags({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { hasModulePermission } = usePermissions()
  const mayAddTags = hasModulePermission('branches', 'edit')
  const action = mayAddTags ? (
    <ButtonLink to={`/dashboard/branches/${branchId}?tab=nfc`}>{t('nfcClock.addTags')}</ButtonLink>
  ) : (
    hasModulePermission('work_hours', 'create') && (
      <ButtonLink to={`/dashboard/work-hours/form?branch=${branchId}`}>{t('nfcClock.enterHours')}</ButtonLink>
    )
  )
  return (
    <Banner tone="wait" action={action || undefined}>
      {t(mayAddTags ? 'nfcClock.noTagsYet' : 'nfcClock.noTags')} {t('nfcClock.byHand')}
    </Banner>
  )
}
