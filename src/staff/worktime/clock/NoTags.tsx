import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Banner, ButtonLink } from '@/core/ui'

/** Whoever may add the branch's tags is led there; the others are told whom to ask. */
export function NoTags({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { hasModulePermission } = usePermissions()
  if (!hasModulePermission('branches', 'edit')) return <Banner tone="wait">{t('nfcClock.noTags')}</Banner>
  return (
    <Banner
      tone="wait"
      action={<ButtonLink to={`/dashboard/branches/${branchId}?tab=nfc`}>{t('nfcClock.addTags')}</ButtonLink>}
    >
      {t('nfcClock.noTagsYet')}
    </Banner>
  )
}
