/*
 * Offers three ways to end a count: finish, apply and cancel. Once confirmed, each hands its
 * backend call to the shared run, which shows the outcome and renews the counts whether the call
 * succeeded or not. The figures only shape the questions; the calls carry nothing but the id of
 * the count.
 */
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import { COUNTS } from '../../stock/paths'
import type { Figures } from '../countItem'
import { useRenewCounts } from '../useDeleteCount'

/** What ends a count. Each step asks first, says what it did, and gives whether it was done. */
export function useCountSteps(countId: string, figures: Figures) {
  const { t, count } = useLanguage()
  const renew = useRenewCounts()
  const navigate = useNavigate()
  const { total, counted, differing, surpluses, shortages } = figures
  // False when nothing differs, so that finish can filter it out and apply can put another text in
  // its place.
  const differences =
    differing > 0 &&
    t('stocktaking.willCorrect', {
      products: count(differing, 'stocktaking.productsDiffer'),
      surpluses: count(surpluses, 'stocktaking.surplusesCounted'),
      shortages: count(shortages, 'stocktaking.shortagesCounted'),
    })

  const run = async (step: () => Promise<string>): Promise<boolean> => {
    try {
      // The step gives the text to show, so success is announced only after the backend call has
      // come through.
      notify.success(await step(), { duration: 4000 })
      return true
    } catch (error) {
      notify.error(failureText(error))
      return false
    } finally {
      // also after a lost answer: it may have happened
      await renew()
    }
  }

  const corrected = (corrections: number) =>
    corrections > 0
      ? t('stocktaking.finished', { corrections: count(corrections, 'stocktaking.corrections') })
      : t('stocktaking.countCompleted')

  return {
    finish: async (): Promise<boolean> => {
      // With 40 products, 37 counted and 2 differing, the text names the 3 skipped ones and then
      // the 2 corrections. With all counted and none differing, both parts are false and the text
      // is empty.
      const skipped = total - counted
      const isSure = await confirm({
        title: t('stocktaking.finishConfirm'),
        text: [skipped > 0 && count(skipped, 'stocktaking.skipped'), differences].filter(Boolean).join(' '),
        action: t('stocktaking.finish'),
        keep: t('common.cancel'),
        danger: false,
      })
      // A declined question gives false without calling run, so the caller gets the same answer as
      // after a failure.
      return (
        isSure &&
        run(async () => {
          const done = await fetchData(backendClient.call('finish_inventory_count', { p_count_id: countId }))
          return corrected(done.movements_created)
        })
      )
    },
    apply: async (): Promise<boolean> => {
      const isSure = await confirm({
        title: t('stocktaking.applyConfirm'),
        text: differences || t('stocktaking.noChanges'),
        action: t('stocktaking.applyCount'),
        keep: t('common.cancel'),
        danger: false,
      })
      return (
        isSure &&
        run(async () => {
          const done = await fetchData(backendClient.call('apply_inventory_count', { p_count_id: countId }))
          return corrected(done.movements_created)
        })
      )
    },
    cancel: async (): Promise<void> => {
      const isSure = await confirm({
        title: t('stocktaking.cancelCountConfirm'),
        text: t('stocktaking.cancelCountText'),
        action: t('stocktaking.cancelCount'),
      })
      // The page is left only after a successful cancel, and by then run has waited for the
      // renewal.
      const isDone =
        isSure &&
        (await run(async () => {
          await fetchData(backendClient.call('cancel_inventory_count', { p_count_id: countId }))
          return t('stocktaking.countCancelled')
        }))
      if (isDone) await navigate(COUNTS)
    },
  }
}
