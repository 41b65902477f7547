/*
 * Decides what a visitor to the partner area sees and draws the dashboard. `Guarded` goes through
 * login, loading, missing account and code entry in that order, and reaches the dashboard when
 * none applies. There the referral link comes from the partner record, while `Earned` loads the
 * lists and hands them to the tabs in `Parts`. The administration is built in `Guarded` and passed
 * down as a node, as access is known there.
 */
import { Copy, LogOut } from 'lucide-react'
import { Suspense, useState } from 'react'
import { Navigate, useNavigate } from 'react-router'
import { CodeStep, Door, type Partner, PartnerAuthProvider, usePartnerAuth } from '@/auth'
import { copyText } from '@/core/copyText'
import { lazyWithReload } from '@/core/routes'
import { inBold, useLanguage } from '@/core/texts'
import {
  Banner,
  Button,
  ButtonLink,
  Figures,
  formatAmount,
  formatNumber,
  Loaded,
  notify,
  PageHeader,
  Section,
  SkeletonLines,
  Stat,
  TabPanel,
  Tabs,
} from '@/core/ui'
import { Commissions, Customers, Payouts } from './Lists'
import { type PartnerLists, usePartnerAdminAccess, usePartnerLists } from './usePartnerLists'

/**
 * Rendered only for an admin who owes no code, inside the `Suspense` that covers its loading.
 */
const PartnersAdminTab = lazyWithReload(() => import('../admin/PartnersAdminTab'))

/** What somebody who recommends Kelmora has brought and earned. */
export default function PartnerDashboard() {
  return (
    <PartnerAuthProvider>
      <Guarded />
    </PartnerAuthProvider>
  )
}

/**
 * Sits below the provider because `usePartnerAuth` needs it. The order of the early returns
 * matters, as later ones rely on what earlier ones have ruled out.
 */
function Guarded() {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { user, partner, loading, partnerRead, logout } = usePartnerAuth()
  const admin = usePartnerAdminAccess(user?.id)
  const [isProving, setProving] = useState(false)
  // Waits for the logout before navigating, so that the login page is not opened while the logout
  // is still under way.
  const leave = async () => {
    await logout()
    void navigate('/partner/login')
  }
  // `replace` keeps the dashboard out of the history; otherwise going back would lead here and
  // redirect again.
  if (!loading && !user) return <Navigate to="/partner/login" replace />
  // Undefined data means the account has not been read, be it still loading or failed; a read that
  // found none goes on to the next branch. Treating them alike would tell a partner without
  // network that he has no account. The nested `Loaded` shows the partner read first, then the
  // access read.
  if (loading || partnerRead.data === undefined || admin.isPending)
    return (
      <main className="mx-auto max-w-5xl p-6">
        {loading ? (
          <SkeletonLines />
        ) : (
          <Loaded from={partnerRead}>{() => <Loaded from={admin}>{() => null}</Loaded>}</Loaded>
        )}
      </main>
    )
  if (!partner)
    return (
      <Door title={t('partnerProgram.dashboard.none')}>
        <p>{t('partnerProgram.dashboard.noneText')}</p>
        <p className="text-soft">{t('partnerProgram.dashboard.noneHint')}</p>
        <ButtonLink variant="primary" to="/partner/register">
          {t('partnerProgram.dashboard.register')}
        </ButtonLink>
        <Button onClick={leave}>{t('partnerProgram.dashboard.signOut')}</Button>
      </Door>
    )
  // The button sets `isProving`, and `owes_code` ends the step: once the refetch brings it as
  // false, this branch no longer matches, though `isProving` stays true. `user!` holds because the
  // first two returns cover a missing user.
  if (isProving && admin.data?.owes_code)
    return (
      <CodeStep
        userId={user!.id}
        userEmail={user!.email}
        onVerificationSuccess={() => void admin.refetch()}
        onVerificationFailed={() => void leave()}
      />
    )
  // An admin who owes a code gets the request for it in place of the partner table. Without admin
  // rights `administration` is falsy, and `Parts` leaves it out.
  return (
    <div className="min-h-dvh bg-sheet">
      <main className="mx-auto max-w-6xl px-8 pb-12 max-md:px-4">
        <PageHeader title={t('partnerProgram.dashboard.title')} note={partner.contact_name}>
          <Button variant="plain" icon={LogOut} onClick={leave}>
            {t('partnerProgram.dashboard.signOut')}
          </Button>
        </PageHeader>
        {partner.status === 'pending' && (
          <Banner tone="wait" className="mb-6">
            {t('partnerProgram.dashboard.waits')}
          </Banner>
        )}
        <ReferralLink partner={partner} />
        <Earned
          partner={partner}
          administration={
            admin.data?.is_admin &&
            (admin.data.owes_code ? (
              <div className="grid max-w-prose justify-items-start gap-4">
                <p>{t('partnerProgram.dashboard.code', { email: user!.email })}</p>
                <Button variant="primary" onClick={() => setProving(true)}>
                  {t('partnerProgram.dashboard.sendCode')}
                </Button>
              </div>
            ) : (
              <Section title={t('partnerProgram.admin.title')} note={t('partnerProgram.admin.note')}>
                <Suspense fallback={<SkeletonLines />}>
                  <PartnersAdminTab />
                </Suspense>
              </Section>
            ))
          }
        />
      </main>
    </div>
  )
}

function ReferralLink({ partner }: { partner: Partner }) {
  const { t } = useLanguage()
  // Built on the current origin, so the link points to whichever host serves the page.
  const link = `${window.location.origin}/r/${partner.referral_code}`
  const copy = async () => {
    if (await copyText(link)) notify.success(t('partnerProgram.dashboard.copied'))
  }
  return (
    <Section title={t('partnerProgram.dashboard.link')} note={t('partnerProgram.dashboard.linkNote')}>
      <div className="flex max-w-160 gap-2">
        <code className="flex min-w-0 flex-1 items-center rounded-md bg-paper px-3 select-all">
          <span className="truncate">{link}</span>
        </code>
        <Button variant="primary" icon={Copy} onClick={copy}>
          {t('partnerProgram.dashboard.copy')}
        </Button>
      </div>
      <p className="mt-3">
        {inBold(
          t('partnerProgram.dashboard.terms', {
            percent: formatNumber(partner.commission_percent),
            count: partner.commission_months,
          }),
        )}
      </p>
    </Section>
  )
}

/**
 * Sums come from the partner record, while two of the notes are counted from the lists: of 5
 * referrals with 2 subscribed, the note says 2. That is why the figures wait for the lists too.
 */
function Earned({ partner, administration }: { partner: Partner; administration: React.ReactNode }) {
  const { t, count } = useLanguage()
  const lists = usePartnerLists(partner.id)
  return (
    <Loaded from={lists}>
      {(known) => (
        <>
          <Figures lead className="my-8">
            <Stat
              hero
              label={t('partnerProgram.due')}
              value={formatAmount(partner.pending_payout)}
              unit="zł"
              note={t('partnerProgram.dashboard.dueNote')}
            />
            <Stat
              label={t('partnerProgram.dashboard.customers')}
              value={partner.referral_count}
              note={count(
                known.referrals.filter(({ status }) => status === 'subscribed').length,
                'partnerProgram.dashboard.active',
              )}
            />
            <Stat
              label={t('partnerProgram.dashboard.earned')}
              value={formatAmount(partner.total_earnings)}
              unit="zł"
              note={t('partnerProgram.dashboard.sinceStart')}
            />
            <Stat
              label={t('partnerProgram.dashboard.paidOut')}
              value={formatAmount(partner.total_paid_out)}
              unit="zł"
              note={count(known.payouts.length, 'partnerProgram.dashboard.payouts')}
            />
          </Figures>
          <Parts lists={known} administration={administration} />
        </>
      )}
    </Loaded>
  )
}

function Parts({ lists, administration }: { lists: PartnerLists; administration: React.ReactNode }) {
  const { t } = useLanguage()
  // Order matters: the tabs follow it, and the first key is the one opened. Spreading a falsy
  // `administration` adds nothing. The keys also pick the tab labels, so renaming one means
  // renaming its text.
  const parts = {
    ...(administration && { administration }),
    customers: <Customers rows={lists.referrals} />,
    commissions: <Commissions rows={lists.commissions} />,
    history: <Payouts rows={lists.payouts} />,
  }
  // The initial value counts at mount only: admins start on `administration`, others on
  // `customers`. The `!` holds because three of the keys are there in any case.
  const [open, setOpen] = useState(Object.keys(parts)[0]!)
  return (
    <Tabs
      aria-label={t('partnerProgram.dashboard.title')}
      value={open}
      onValueChange={setOpen}
      tabs={Object.keys(parts).map((value) => ({ value, label: t('partnerProgram.dashboard', value) }))}
    >
      {Object.entries(parts).map(([value, part]) => (
        <TabPanel key={value} value={value} className="pt-5">
          {part}
        </TabPanel>
      ))}
    </Tabs>
  )
}
