/*
 * Shows a program's deals as a table, where a row leads to its form and can be switched on or off
 * or deleted in place. LoyaltyPage supplies the program, useLoyaltyDeals the rows with their
 * counts, and useColumns turns each row into cells. The label of the discount and the state come
 * from the shared functions in deal, so the table itself decides neither.
 */
import { Plus, Tag, Trash2 } from 'lucide-react'
import { shortDay, toPolishDay } from '@/core/dates'
import { type TextKey, useLanguage } from '@/core/texts'
import {
  ButtonLink,
  type Column,
  confirm,
  EmptyState,
  formatMoney,
  formatWhole,
  IconButton,
  RecordHead,
  Switch,
  Table,
} from '@/core/ui'
import { LoyaltyPage } from '../../shared/LoyaltyPage'
import { DEALS } from '../../shared/paths'
import { discountOf, stateOf } from '../deal'
import { type CountedDeal, useDeleteDeal, useLoyaltyDeals, useToggleDeal } from '../useLoyaltyDeals'

export default function LoyaltyDeals() {
  return <LoyaltyPage part="deals">{({ id }) => <Deals programId={id} />}</LoyaltyPage>
}

function Deals({ programId }: { programId: string }) {
  const { t } = useLanguage()
  const found = useLoyaltyDeals(programId)
  const columns = useColumns()
  const add = (text: TextKey) => (
    <ButtonLink variant="primary" icon={Plus} to={`${DEALS}/new`}>
      {t(text)}
    </ButtonLink>
  )
  // The button for a new deal stays in the head while the list loads, as the length is then
  // undefined. Once the list proves empty the head drops it, because the empty state has a button
  // of its own.
  return (
    <>
      <RecordHead title={t('loyalty.parts.deals')} tools={found.data?.length !== 0 && add('loyalty.deals.new')}>
        {t('loyalty.deals.note')}
      </RecordHead>
      <Table
        aria-label={t('loyalty.parts.deals')}
        rows={found.data}
        from={found}
        columns={columns}
        to={({ id }) => `${DEALS}/${id}`}
        empty={
          <EmptyState icon={Tag} title={t('loyalty.deals.none')} action={add('loyalty.deals.create')}>
            {t('loyalty.deals.addFirst')}
          </EmptyState>
        }
      />
    </>
  )
}

/**
 * Takes the calendar day in Poland, not that of the browser: in summer, 22:30 UTC already falls on
 * the next day there.
 */
const day = (instant: string) => shortDay(toPolishDay(instant))

function useColumns(): Column<CountedDeal>[] {
  const { t } = useLanguage()
  // One mutation serves the whole table, so while a switch is being saved, the switches of all
  // rows are disabled.
  const toggle = useToggleDeal()
  const remove = useDeleteDeal()
  const ask = async ({ id, title }: CountedDeal) => {
    const isSure = await confirm({
      title: t('loyalty.deals.askDelete'),
      text: t('loyalty.deals.deleteForGood', { title }),
      action: t('loyalty.deals.delete'),
    })
    // The deal is deleted only after a yes; a dismissed question leaves it untouched.
    if (isSure) remove.mutate(id)
  }
  return [
    {
      key: 'title',
      head: t('loyalty.deals.title'),
      phone: 'title',
      className: 'k-grows',
      cell: ({ title }) => <b>{title}</b>,
      // The state comes first, in amber once the deal is over. Flags that are false and an empty
      // description are filtered out before the dots are added, so no separator is left without a
      // text.
      second: (deal) => (
        <>
          <b className={stateOf(deal) === 'over' ? 'text-amber' : undefined}>
            {t(`loyalty.deals.states.${stateOf(deal)}`)}
          </b>
          {[
            t(`loyalty.deals.audiences.${deal.target}`),
            deal.is_rotation_pool && t('loyalty.parts.rotation'),
            deal.is_app_exclusive && t('loyalty.deals.appOnly'),
            deal.description,
          ]
            .filter(Boolean)
            .map((note) => ` · ${note}`)}
        </>
      ),
    },
    {
      key: 'discount',
      head: t('loyalty.coupons.discount'),
      phone: 'sum',
      cell: (deal) => discountOf(deal, t),
    },
    {
      key: 'uses',
      head: t('loyalty.deals.uses'),
      cell: ({ redemptions_count }) => t('loyalty.deals.used', { count: formatWhole(redemptions_count) }),
      // The sum is stored in grosze, so 2550 is shown as 25.50 zł. At 0 the second line is left
      // out.
      second: ({ total_discount_amount }) =>
        total_discount_amount > 0 && t('loyalty.deals.discounts', { sum: formatMoney(total_discount_amount / 100) }),
    },
    {
      key: 'valid',
      head: t('loyalty.deals.valid'),
      phone: 'meta',
      cell: ({ valid_from }) => t('loyalty.deals.from', { day: day(valid_from) }),
      // A deal without an end shows only its first day.
      second: ({ valid_until }) => valid_until && t('loyalty.deals.until', { day: day(valid_until) }),
    },
    {
      key: 'tools',
      head: t('loyalty.deals.onOff'),
      tools: true,
      phone: 'tools',
      // The labels include the deal's title, as the switch and the bin would otherwise sound the
      // same in each row to a screen reader.
      cell: (deal) => (
        <span className="flex items-center gap-1">
          <Switch
            aria-label={`${t('loyalty.on')}: ${deal.title}`}
            value={deal.is_active}
            disabled={toggle.isPending}
            onValueChange={(is_active) => toggle.mutate({ id: deal.id, is_active })}
          />
          <IconButton
            variant="plain"
            icon={Trash2}
            label={`${t('loyalty.deals.delete')}: ${deal.title}`}
            onClick={() => ask(deal)}
          />
        </span>
      ),
    },
  ]
}
