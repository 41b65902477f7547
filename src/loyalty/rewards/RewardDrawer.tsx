/*
 * Shows the drawer in which a reward is added, edited or deleted. `edited` picks the form: 'new'
 * mounts an empty one, a reward mounts one filled with its values. Both draw the same fields and
 * pass their work to `useSaving` along with a message and `onClose`, while deleting takes its own
 * path through a confirmation.
 */
import { useState } from 'react'
import { newestRow } from '@/core/queries/fetch'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, confirm, Drawer, DrawerContent, Form, SubmitButton, useForm, useLast } from '@/core/ui'
import { useLoyaltyChange } from '../shared/useLoyaltyChange'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import { useSaving } from '../shared/useSaving'
import { type RewardForm, rewardSchemas } from './reward'
import { RewardFields } from './RewardFields'
import { addReward, changeReward, deleteReward } from './saveReward'
import type { Reward } from './useLoyaltyRewards'

interface Props {
  program: LoyaltyProgram
  edited: Reward | 'new' | null
  onClose: () => void
}

export function RewardDrawer({ program, edited, onClose }: Props) {
  const { t } = useLanguage()
  // `open` follows `edited`, but the content follows what `useLast` returns for it, so the two
  // need not change at the same moment.
  const shown = useLast(edited)
  return (
    <Drawer open={edited !== null} onOpenChange={onClose}>
      {shown && (
        <DrawerContent title={t(shown === 'new' ? 'loyalty.rewards.new' : 'loyalty.rewards.edit')}>
          {shown === 'new' ? (
            <NewReward program={program} onClose={onClose} />
          ) : (
            <KnownReward program={program} reward={shown} onClose={onClose} />
          )}
        </DrawerContent>
      )}
    </Drawer>
  )
}

function NewReward({ program, onClose }: Omit<Props, 'edited'>) {
  const { t } = useLanguage()
  // The initialiser runs once per mount, so submitting again after a failure sends the same id
  // instead of naming a second reward. Opening a fresh form draws a new one.
  const [id] = useState(() => crypto.randomUUID())
  const save = useSaving('loyalty-rewards')
  // The rules depend on the programme's type, since a reward costs either points or full cards.
  const form: RewardForm = useForm(rewardSchemas[program.type])
  return (
    <Form
      form={form}
      onSubmit={(entries) => save(addReward(program.id, id, entries), t('loyalty.rewards.added'), onClose)}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t('loyalty.rewards.add')}</SubmitButton>
        </ActionBar>
      }
    >
      <RewardFields form={form} program={program} />
    </Form>
  )
}

function KnownReward({ program, reward, onClose }: Omit<Props, 'edited'> & { reward: Reward }) {
  const { t } = useLanguage()
  const save = useSaving('loyalty-rewards')
  const remove = useLoyaltyChange(deleteReward, 'loyalty-rewards', t('loyalty.rewards.deleted'))
  // Starts from the row the list already had; `newest` gives the form a way to read that reward
  // again by its id.
  const form: RewardForm = useForm(rewardSchemas[program.type], {
    values: reward,
    newest: () => newestRow('loyalty_rewards', reward.id),
  })
  // Nothing is deleted unless the question is confirmed, and the drawer closes on success, so a
  // failed deletion leaves it open.
  const ask = async () => {
    const isSure = await confirm({ title: t('loyalty.rewards.askDelete'), action: t('loyalty.rewards.delete') })
    if (isSure) remove.mutate(reward.id, { onSuccess: onClose })
  }
  // The full entries are ignored on submit: just the changes go to `changeReward`, so fields
  // nobody touched are not written back.
  return (
    <Form
      form={form}
      onSubmit={(_, changes) => save(changeReward(reward.id, changes), t('loyalty.rewards.changed'), onClose)}
      foot={
        <ActionBar
          apart={
            <Button variant="plain" busy={remove.isPending} onClick={ask}>
              {t('common.delete')}
            </Button>
          }
        >
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t('common.save')}</SubmitButton>
        </ActionBar>
      }
    >
      <RewardFields form={form} program={program} />
    </Form>
  )
}
