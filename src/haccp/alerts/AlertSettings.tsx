/*
 * Lists the company's reminder settings, one rule for each row, and saves each change at once, as
 * there is no common save button. The rows come from useAlertSettings, and each control writes a
 * single column of its row through updateAlertSetting. A row without a threshold offers only the
 * e-mail choice; the others add a switch and a limit. Without the right to edit, the controls are
 * shown but disabled.
 */
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Checkbox, Loaded, Rule, Rules, Section } from '@/core/ui'
import { alertTypes } from './kinds'
import { ThresholdInput } from './ThresholdInput'
import { useAlertSettings } from './useAlertSettings'

/** What the company wants to be reminded of, how long before, and what comes by e-mail as well. */
export function AlertSettings() {
  const { t } = useLanguage()
  const { canEdit } = useModulePermissions('haccp')
  const { settings, updateAlertSetting } = useAlertSettings()
  return (
    <Section title={t('haccp.alertSettings')} className="max-w-160">
      <p className="mb-3 text-soft">{t('haccp.alertSettingsDesc')}</p>
      <Loaded from={settings}>
        {(rows) => (
          <Rules>
            {rows.map(({ id, alert_type, threshold_value, threshold_unit, is_enabled, email_notification }) => {
              const title = t(alertTypes, alert_type)
              // Built before the two kinds of rule part, because both carry it. It does not depend
              // on is_enabled, so it can still be changed while the rule is switched off.
              const email = (
                <Checkbox
                  label={t('haccp.email')}
                  value={email_notification}
                  disabled={!canEdit}
                  onValueChange={(on) => void updateAlertSetting(id, 'email_notification', on)}
                />
              )
              // what is measured is always told of
              if (threshold_value === null)
                return (
                  <Rule key={id} title={title} note={t('haccp.always')}>
                    {email}
                  </Rule>
                )
              // Here the threshold is a number, and 0 is one like any other, which is why the test
              // above is for null and not for a falsy value. ThresholdInput hands over only a
              // readable limit that differs from the saved one, so merely passing through the
              // field writes nothing.
              return (
                <Rule
                  key={id}
                  title={title}
                  note={t('haccp.threshold')}
                  value={is_enabled}
                  disabled={!canEdit}
                  onValueChange={(on) => updateAlertSetting(id, 'is_enabled', on)}
                >
                  <span className="flex flex-1 items-center gap-3 md:flex-none">
                    <ThresholdInput
                      aria-label={`${title}: ${t('haccp.threshold')}`}
                      value={threshold_value}
                      unit={threshold_unit}
                      disabled={!canEdit}
                      onCommit={(limit) => void updateAlertSetting(id, 'threshold_value', limit)}
                    />
                    {email}
                  </span>
                </Rule>
              )
            })}
          </Rules>
        )}
      </Loaded>
    </Section>
  )
}
