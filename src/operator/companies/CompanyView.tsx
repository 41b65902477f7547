/*
 * Shows one company's details, a banner when it is locked or in the trash, and its members below.
 * The company comes in as a prop and is only read here; changes go through the edit drawer, whose
 * open state is the one thing held in this component.
 */
import { useState } from 'react'
import { shortDay, toPolishDay, writeMoment } from '@/core/dates'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Banner, Button, Facts, Section } from '@/core/ui'
import { CompanyMembers } from './members/CompanyMembers'
import type { Company } from './useCompany'

const EditCompany = afterPage(
  async () => (await import('./EditCompany')).EditCompany,
  ({ open }) => open,
)

/** What is known of a company, and who works there. */
export function CompanyView({ company }: { company: Company }) {
  const { t, locale } = useLanguage()
  const [isEditing, setEditing] = useState(false)
  const { address, postal_code, city } = company
  // Missing parts leave no stray spaces or commas: 00-001 and Warszawa give "00-001 Warszawa", a
  // city alone gives "Warszawa", and neither gives an empty string, which the address fact filters
  // out in turn.
  const town = [postal_code, city].filter(Boolean).join(' ')
  // A company in the trash shows the day of its erasure and not the locked banner, whatever its
  // status. This counts on deletion_scheduled_at being set whenever deleted_at is. The country is
  // listed only when it is not PL.
  return (
    <>
      {company.deleted_at ? (
        <Banner tone="wrong">
          {t('operator.trash.until', { day: shortDay(toPolishDay(company.deletion_scheduled_at!)) })}
        </Banner>
      ) : (
        company.status !== 'active' && <Banner tone="wait">{t('operator.company.locked')}</Banner>
      )}
      <Section
        title={t('operator.company.data')}
        tools={
          <Button variant="plain" onClick={() => setEditing(true)}>
            {t('common.edit')}
          </Button>
        }
      >
        <Facts
          facts={[
            ['NIP', company.nip],
            ['REGON', company.regon],
            [t('common.address'), [address, town].filter(Boolean).join(', ')],
            company.country !== 'PL' && [t('common.country'), company.country],
            [t('operator.company.phone'), company.phone],
            [t('operator.company.token'), <code key="token">{company.token}</code>],
            [t('operator.company.paidUntil'), company.paid_until ? shortDay(company.paid_until) : '—'],
            [t('operator.company.created'), writeMoment(company.created_at, locale, { brief: true })],
            [t('operator.company.changed'), writeMoment(company.updated_at, locale, { brief: true })],
          ]}
        />
      </Section>
      <CompanyMembers company={company} />
      <EditCompany companyId={company.id} open={isEditing} onOpenChange={setEditing} />
    </>
  )
}
