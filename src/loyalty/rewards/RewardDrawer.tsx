import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { newestRow } from '@/core/queries/fetch'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  confirm,
  Drawer,
  DrawerContent,
  Form,
  notify,
  SubmitButton,
  useForm,
  useLast,
} from '@/core/ui'
import { failureOf } from '@/core/queries'
import { useLoyaltyChange } from '../shared/useLoyaltyChange'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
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

function useSave(onClose: () => void) {
  const cache = useQueryClient()
  return async (work: Promise<unknown>, done: string) => {
    try {
      await work
    } catch (error) {
      return { form: failureOf(error) }
    }
    await cache.invalidateQueries({ queryKey: ['loyalty-rewards'] })
    notify.success(done)
    onClose()
  }
}

function NewReward({ program, onClose }: Omit<Props, 'edited'>) {
  const { t } = useLanguage()
  const [id] = useState(() => crypto.randomUUID())
  const save = useSave(onClose)
  const form: RewardForm = useForm(rewardSchemas[program.type])
  return (
    <Form
      form={form}
      onSubmit={(entries) => save(addReward(program.id, id, entries), t('loyalty.rewards.added'))}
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
  const save = useSave(onClose)
  const remove = useLoyaltyChange(deleteReward, 'loyalty-rewards', t('loyalty.rewards.deleted'))
  const form: RewardForm = useForm(rewardSchemas[program.type], {
    values: reward,
    newest: () => newestRow('loyalty_rewards', reward.id),
  })
  const ask = async () => {
    const isSure = await confirm({ title: t('loyalty.rewards.askDelete'), action: t('loyalty.rewards.delete') })
    if (isSure) remove.mutate(reward.id, { onSuccess: onClose })
  }
  return (
    <Form
      form={form}
      onSubmit={(_, changes) => save(changeReward(reward.id, changes), t('loyalty.rewards.changed'))}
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
