import { useLanguage } from '@/core/texts'
import { Facts, Section } from '@/core/ui'
import type { OpenProfile } from '../tabs'

export default function PersonalTab({ employee: { profile } }: OpenProfile) {
  const { t } = useLanguage()
  return (
    <Section title={t('employee.contact')}>
      <Facts
        facts={[
          [t('common.phone'), profile.phone],
          [t('common.email'), profile.email],
        ]}
      />
    </Section>
  )
}
