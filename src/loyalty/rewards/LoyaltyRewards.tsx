/*
 * Lists a programme's rewards in a table and opens a drawer to add or edit one. The `edited` state
 * ties the two together: the add button and a click on a row set it, and closing the drawer resets
 * it to null. The programme's type decides how a cost is worded.
 */
import { Gift, Plus } from 'lucide-react'
import { useState } from 'react'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, type Column, EmptyState, formatWhole, RecordHead, Table } from '@/core/ui'
import { LoyaltyPage } from '../shared/LoyaltyPage'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import { worthOf } from './reward'
import { type Reward, useLoyaltyRewards } from './useLoyaltyRewards'

/**
 * The drawer's code sits behind a dynamic import, and the second function tells from the props
 * when it is needed, here once something is edited.
 */
const RewardDrawer = afterPage(
  async () => (await import('./RewardDrawer')).RewardDrawer,
  ({ edited }) => edited !== null,
)

export default function LoyaltyRewards() {
  return <LoyaltyPage part="rewards">{(program) => <Rewards program={program} />}</LoyaltyPage>
}

function Rewards({ program }: { program: LoyaltyProgram }) {
  const { t, count } = useLanguage()
  const found = useLoyaltyRewards(program.id)
  // Null means closed, 'new' an empty form, and a reward the form for that row.
  const [edited, edit] = useState<Reward | 'new' | null>(null)
  const columns: Column<Reward>[] = [
    {
      key: 'name',
      head: t('loyalty.rewards.name'),
      phone: 'title',
      cell: ({ name }) => <b>{name}</b>,
      second: ({ description }) => description,
    },
    {
      key: 'type',
      head: t('loyalty.rewards.type'),
      phone: 'meta',
      className: 'lg:whitespace-normal',
      // `worthOf` may give null; filtering it out leaves the bare type label without a dangling
      // dash.
      cell: (reward) =>
        [t(`loyalty.rewards.short.${reward.reward_type}`), worthOf(reward)].filter((part) => part !== null).join(' — '),
    },
    {
      key: 'cost',
      head: t('loyalty.rewards.cost'),
      phone: 'sum',
      // A points programme reads a missing cost as 0; otherwise the cost is a number of full
      // cards.
      cell: ({ points_cost, stamps_cost }) =>
        program.type === 'points'
          ? `${formatWhole(points_cost ?? 0)} ${t('loyalty.rewards.points')}`
          : count(stamps_cost, 'loyalty.rewards.fullCards'),
    },
    {
      key: 'active',
      head: t('loyalty.rewards.state'),
      phone: 'state',
      cell: ({ is_active }) => <span className="k-soft">{t(is_active ? 'loyalty.on' : 'loyalty.off')}</span>,
    },
  ]
  const add = (
    <Button variant="primary" icon={Plus} onClick={() => edit('new')}>
      {t('loyalty.rewards.add')}
    </Button>
  )
  // True after an empty list has loaded, not while loading, when `data` is undefined. The add
  // button then moves from the head into the empty state, so it is not shown twice.
  const isFirst = found.data?.length === 0
  return (
    <>
      <RecordHead title={t('loyalty.parts.rewards')} tools={!isFirst && add} />
      <Table
        aria-label={t('loyalty.parts.rewards')}
        rows={found.data}
        from={found}
        columns={columns}
        onOpen={edit}
        empty={
          <EmptyState icon={Gift} title={t('loyalty.rewards.none')} action={add}>
            {t('loyalty.rewards.addFirst')}
          </EmptyState>
        }
      />
      <RewardDrawer program={program} edited={edited} onClose={() => edit(null)} />
    </>
  )
}
