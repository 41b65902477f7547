import { SupportLink } from '@/core/routes/SupportLink'
import { useLanguage } from '@/core/texts'
import { RefusedState } from '@/core/ui'

/** Says whom to ask when nobody inside the company can help: it is blocked or deleted. */
export function ShutOut() {
  const { t } = useLanguage()
  return (
    <RefusedState title={t('organization.shutOut.title')}>
      {t('organization.shutOut.text')} <SupportLink>{t('common.contactForm')}</SupportLink>
    </RefusedState>
  )
}
