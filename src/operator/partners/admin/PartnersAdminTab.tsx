/*
 * Draws the partner administration: the sum due and a few applicants on top, then a paged table,
 * and three drawers for editing, paying and viewing. Rows and applicants put a partner into one of
 * three states, and the drawer bound to that state opens; closing sets it back to null. The tab
 * writes nothing itself: the edit and pay drawers do, and `usePartnerChanges` then invalidates the
 * queries used here.
 */
import { Banknote, Eye, Pencil } from 'lucide-react'
import { useState } from 'react'
import { toPolishDay, writeDay } from '@/core/dates'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Button,
  DropdownMenuItem,
  EmptyState,
  Figures,
  formatAmount,
  formatNumber,
  Loaded,
  Matter,
  Matters,
  Pages,
  Stat,
  Table,
} from '@/core/ui'
import { type ManagedPartner, PARTNERS_PAGE_SIZE, useApplicants, usePartners, usePartnerTotals } from './usePartners'

/**
 * Tells `afterPage` from the props whether a drawer is wanted, by the same null test with which
 * the drawers set `open`.
 */
const isOpen = ({ partner }: { partner: ManagedPartner | null }) => partner !== null
/**
 * The dynamic import splits the drawer's code from the tab's own bundle. The named export is
 * picked out by hand, as the module has no default export.
 */
const EditPartner = afterPage(async () => (await import('./EditPartner')).EditPartner, isOpen)
const PayPartner = afterPage(async () => (await import('./PayPartner')).PayPartner, isOpen)
const PartnerDetails = afterPage(async () => (await import('./PartnerDetails')).PartnerDetails, isOpen)

/**
 * Both conditions must hold: an active partner with 0 due gets no pay action, nor does an inactive
 * one with 40 due. The button and the menu entry both ask here, so they cannot disagree.
 */
const isPayable = ({ status, pending_payout }: ManagedPartner) => status === 'active' && pending_payout > 0

/** Who brings customers, on what terms, and what each is owed. */
export default function PartnersAdminTab() {
  const { t } = useLanguage()
  const [page, setPage] = useState(1)
  const partners = usePartners(page)
  const totals = usePartnerTotals()
  // Holds the row as it was at the click, not an id. A later reread of the table does not alter
  // it, so an open drawer keeps its figures; the same goes for `paid` and `shown`.
  const [edited, setEdited] = useState<ManagedPartner | null>(null)
  const [paid, setPaid] = useState<ManagedPartner | null>(null)
  const [shown, setShown] = useState<ManagedPartner | null>(null)
  return (
    <>
      <Loaded from={totals}>
        {(sums) => (
          <div className="mb-6 flex flex-wrap items-end justify-between gap-6">
            <Figures lead>
              <Stat
                hero
                label={t('partnerProgram.due')}
                value={formatAmount(sums.due)}
                unit="zł"
                note={t('partnerProgram.admin.total', sums)}
              />
            </Figures>
            <Applicants pending={sums.pending} onConsider={setEdited} />
          </div>
        )}
      </Loaded>
      <Table
        aria-label={t('partnerProgram.admin.title')}
        rows={partners.data}
        from={partners}
        onOpen={setShown}
        empty={<EmptyState title={t('partnerProgram.admin.none')}>{t('partnerProgram.admin.noneText')}</EmptyState>}
        columns={[
          {
            key: 'partner',
            head: t('partnerProgram.admin.partner'),
            cell: ({ contact_name }) => contact_name,
            // Drops missing parts before joining, so a partner without a company shows the email
            // alone and no stray dot.
            second: ({ email, company_name }) => [email, company_name].filter(Boolean).join(' · '),
            phone: 'title',
            className: 'k-grows',
          },
          {
            key: 'code',
            head: t('partnerProgram.admin.code'),
            cell: ({ referral_code }) => <code>{referral_code}</code>,
            wide: true,
          },
          {
            key: 'terms',
            head: t('partnerProgram.admin.commission'),
            cell: ({ commission_percent, commission_months }) =>
              t('partnerProgram.terms', { percent: formatNumber(commission_percent), months: commission_months }),
            phone: 'meta',
          },
          {
            key: 'referred',
            head: t('partnerProgram.admin.referred'),
            number: true,
            cell: ({ referral_count }) => referral_count,
          },
          {
            key: 'status',
            head: t('partnerProgram.admin.state'),
            cell: ({ status }) => t('partnerProgram.status', status),
            phone: 'state',
          },
          {
            key: 'due',
            head: t('partnerProgram.due'),
            money: true,
            cell: ({ pending_payout }) => pending_payout,
            phone: 'sum',
          },
          {
            key: 'actions',
            head: t('partnerProgram.admin.actions'),
            tools: true,
            phone: 'tools',
            // Pay appears twice for a payable partner: as a button, hidden below the `md`
            // breakpoint, and in the menu, where it stays at any width. Details and edit are
            // offered whatever the status.
            cell: (partner) => (
              <span className="inline-flex items-center justify-end">
                {isPayable(partner) && (
                  <Button variant="plain" className="max-md:hidden" onClick={() => setPaid(partner)}>
                    {t('partnerProgram.admin.pay')}
                  </Button>
                )}
                <ActionMenu label={`${t('partnerProgram.admin.actions')}: ${partner.contact_name}`}>
                  {isPayable(partner) && (
                    <DropdownMenuItem icon={Banknote} onClick={() => setPaid(partner)}>
                      {t('partnerProgram.admin.pay')}
                    </DropdownMenuItem>
                  )}
                  <DropdownMenuItem icon={Eye} onClick={() => setShown(partner)}>
                    {t('partnerProgram.admin.details')}
                  </DropdownMenuItem>
                  <DropdownMenuItem icon={Pencil} onClick={() => setEdited(partner)}>
                    {t('partnerProgram.admin.edit')}
                  </DropdownMenuItem>
                </ActionMenu>
              </span>
            ),
          },
        ]}
      />
      <Pages
        from={totals}
        page={page}
        pageSize={PARTNERS_PAGE_SIZE}
        total={totals.data?.partners ?? 0}
        onPageChange={setPage}
      />
      <EditPartner partner={edited} onClose={() => setEdited(null)} />
      <PayPartner partner={paid} onClose={() => setPaid(null)} />
      <PartnerDetails partner={shown} onClose={() => setShown(null)} />
    </>
  )
}

/**
 * Lists the few pending partners that `useApplicants` fetches, while `pending` comes from the
 * totals and may be larger. Considering one opens the edit drawer, where the status can be set.
 */
function Applicants({ pending, onConsider }: { pending: number; onConsider: (partner: ManagedPartner) => void }) {
  const { t, locale } = useLanguage()
  const applicants = useApplicants()
  // Covers loading, a failed first read and an empty answer alike: the block stays away.
  if (!applicants.data?.length) return null
  // Names the list for assistive technology in any case, and is visible text only when some are
  // left out: with 7 pending and 3 fetched the line shows, with 2 and 2 it does not.
  const name = t('partnerProgram.admin.pending', { pending })
  return (
    <div>
      {pending > applicants.data.length && <p className="k-soft mb-2 text-sm">{name}</p>}
      <Matters aria-label={name}>
        {applicants.data.map((partner) => (
          <Matter
            key={partner.id}
            title={t('partnerProgram.admin.wants', { name: partner.contact_name })}
            action={<Button onClick={() => onConsider(partner)}>{t('partnerProgram.admin.consider')}</Button>}
          >
            {t('partnerProgram.admin.since', {
              email: partner.email,
              day: writeDay(toPolishDay(partner.created_at), locale, { year: false }),
            })}
          </Matter>
        ))}
      </Matters>
    </div>
  )
}
