/*
 * Shows a partner's contact, bank and earnings data read-only in a drawer. It runs no query of its
 * own: the figures are those of the object passed in. Statistics follow the facts, and notes get a
 * section only when there are some.
 */
import { toPolishDay, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, Facts, formatMoney, Section, useLast } from '@/core/ui'
import type { ManagedPartner } from './usePartners'

export function PartnerDetails({ partner, onClose }: { partner: ManagedPartner | null; onClose: () => void }) {
  // The locale is needed besides the texts because the registration instant is first turned into a
  // calendar day and then written for that locale.
  const { t, locale } = useLanguage()
  // `partner` decides whether the drawer is open, `shown` what it holds. The content has to read
  // from `shown`: `partner` is null once the drawer is closed, and reading its fields would throw
  // then.
  const shown = useLast(partner)
  return (
    <Drawer open={partner !== null} onOpenChange={(open) => !open && onClose()}>
      <DrawerContent title={t('partnerProgram.admin.details')}>
        {shown && (
          <>
            <Facts
              facts={[
                [t('partnerProgram.admin.name'), shown.contact_name],
                ['Email', shown.email],
                [t('partnerProgram.admin.company'), shown.company_name],
                [t('partnerProgram.admin.phone'), shown.phone],
                [t('partnerProgram.admin.referralCode'), <code key="code">{shown.referral_code}</code>],
                [t('partnerProgram.admin.registered'), writeDay(toPolishDay(shown.created_at), locale)],
                [t('partnerProgram.admin.account'), shown.bank_account],
                [t('partnerProgram.admin.bank'), shown.bank_name],
              ]}
            />
            <Section title={t('partnerProgram.admin.statistics')}>
              <Facts
                facts={[
                  [t('partnerProgram.admin.referred'), shown.referral_count],
                  [t('partnerProgram.admin.earned'), formatMoney(shown.total_earnings)],
                  [t('partnerProgram.due'), formatMoney(shown.pending_payout)],
                  [t('partnerProgram.admin.paidOut'), formatMoney(shown.total_paid_out)],
                ]}
              />
            </Section>
            {shown.notes && (
              <Section title={t('partnerProgram.admin.payoutNotes')}>
                <p className="whitespace-pre-wrap">{shown.notes}</p>
              </Section>
            )}
          </>
        )}
      </DrawerContent>
    </Drawer>
  )
}
