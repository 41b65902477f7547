import { translate as t } from '@/core/texts'
import { confirm } from '@/core/ui'

/** Asks before a month of a branch is emptied. */
export const confirmClearing = (month: string, branch: string): Promise<boolean> =>
  confirm({
    title: t('schedules.clear.title'),
    text: (
      <>
        {t('schedules.clear.removes')} <b>{month}</b> {t('schedules.clear.ofBranch')} <b>{branch}</b>.
        <br />
        <br />
        {t('schedules.clear.forGood')}
      </>
    ),
    action: t('schedules.clear.action'),
    keep: t('addScheduleDialog.cancel'),
  })
