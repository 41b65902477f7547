/*
 * Shows one switch for each work time rule. The rules in force come from useWorkTimeRules, the
 * wording from the table of text keys, and a flipped switch goes back through set, which saves it
 * and has the list fetched again.
 */
import { type TextKey, useLanguage } from '@/core/texts'
import { Loaded, RecordHead, Rule, Rules } from '@/core/ui'
import { useWorkTimeRules, WORK_TIME_RULES, type WorkTimeRule } from './useWorkTimeRules'

/**
 * Typed as a Record over WorkTimeRule, so a rule added to WORK_TIME_RULES does not compile until
 * it has its three texts here.
 */
const words: Record<WorkTimeRule, { title: TextKey; on: TextKey; off: TextKey }> = {
  allow_timesheet_without_schedule: {
    title: 'settings.allowTimesheetWithoutSchedule',
    on: 'settings.timesheetWithoutScheduleEnabled',
    off: 'settings.timesheetWithoutScheduleDisabled',
  },
  block_past_schedule_changes: {
    title: 'settings.workTime.pastSchedule.title',
    on: 'settings.workTime.pastSchedule.on',
    off: 'settings.workTime.pastSchedule.off',
  },
  block_past_timesheet_24h: {
    title: 'settings.workTime.pastTimesheet.title',
    on: 'settings.workTime.pastTimesheet.on',
    off: 'settings.workTime.pastTimesheet.off',
  },
}

export function WorkTimeTab() {
  const { t } = useLanguage()
  const { rules, set } = useWorkTimeRules()
  return (
    <>
      <RecordHead title={t('settings.salarySettings')}>{t('settings.salarySettingsDesc')}</RecordHead>
      <Loaded from={rules}>
        {(inForce) => (
          <Rules>
            {WORK_TIME_RULES.map((rule) => {
              // The list holds only rules that are on: with just block_past_schedule_changes in
              // it, that switch is on and the other two are off.
              const isOn = inForce.includes(rule)
              return (
                <Rule
                  key={rule}
                  title={t(words[rule].title)}
                  note={t(words[rule][isOn ? 'on' : 'off'])}
                  value={isOn}
                  onValueChange={(next) => set(rule, next)}
                />
              )
            })}
          </Rules>
        )}
      </Loaded>
    </>
  )
}
