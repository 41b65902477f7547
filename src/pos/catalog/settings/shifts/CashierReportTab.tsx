/*
 * Draws three groups of branch settings, each inside a BranchSettingsSection that hands its render
 * function the branch's settings, a save function and a saving flag. The switches name only their
 * column and get no save function here, while the cash limit and the schedule choice call save
 * with the one column they change. The photo switches appear only while cashier_reports_enabled is
 * on; the other two sections do not depend on it. The schedule choice is saved as soon as it is
 * picked, whereas CashLimit keeps a draft of its own until the field is left.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Field, MoneyInput, Select } from '@/core/ui'
import { BranchSettingsSection, SettingSwitch } from '../branch/BranchSettingsSection'

export default function CashierReportTab() {
  const { t } = useLanguage()
  return (
    <>
      <BranchSettingsSection title={t('posConfig.shifts.title')} description={t('posConfig.shifts.note')}>
        {({ cashier_reports_enabled }) => (
          <>
            <SettingSwitch
              column="cashier_reports_enabled"
              label={t('posConfig.shifts.title')}
              named
              help={t('posConfig.shifts.onNote')}
            />
            {cashier_reports_enabled && (
              <>
                <h3>{t('posConfig.shifts.photos')}</h3>
                <SettingSwitch
                  column="require_terminal_photo"
                  label={t('posConfig.shifts.terminalPhoto')}
                  help={t('posConfig.shifts.terminalPhotoNote')}
                />
                <SettingSwitch
                  column="require_delivery_photo"
                  label={t('posConfig.shifts.deliveryPhoto')}
                  help={t('posConfig.shifts.deliveryPhotoNote')}
                />
                <SettingSwitch
                  column="require_fiscal_photo"
                  label={t('posConfig.shifts.fiscalPhoto')}
                  help={t('posConfig.shifts.fiscalPhotoNote')}
                />
              </>
            )}
          </>
        )}
      </BranchSettingsSection>
      <BranchSettingsSection title={t('posConfig.shifts.limit')} description={t('posConfig.shifts.limitNote')}>
        {({ max_cash_in_register }, save, saving) => (
          <CashLimit
            stored={max_cash_in_register}
            disabled={saving}
            onSave={(limit) => save({ max_cash_in_register: limit })}
          />
        )}
      </BranchSettingsSection>
      <BranchSettingsSection title={t('posConfig.shifts.schedule')} description={t('posConfig.shifts.scheduleNote')}>
        {({ schedule_shift_validation }, save, saving) => (
          <Field help={t('posConfig.shifts.scheduleHelp')}>
            <Select
              aria-label={t('posConfig.shifts.schedule')}
              options={[
                { value: 'warning', label: t('posConfig.shifts.warn') },
                { value: 'block', label: t('posConfig.shifts.block') },
                { value: 'none', label: t('posConfig.shifts.noCheck') },
              ]}
              value={schedule_shift_validation}
              onValueChange={(validation) => void save({ schedule_shift_validation: validation })}
              disabled={saving}
            />
          </Field>
        )}
      </BranchSettingsSection>
    </>
  )
}

/** Saved when one leaves the field; an empty one lifts the limit. */
function CashLimit({
  stored,
  disabled,
  onSave,
}: {
  /**
   * null means that there is no limit. It differs from 0, which is compared and saved as an amount
   * like any other.
   */
  stored: number | null
  disabled: boolean
  onSave: (limit: number | null) => unknown
}) {
  const { t } = useLanguage()
  // The draft: typing changes only this, so a half-typed amount such as 5 on the way to 500 is not
  // saved.
  const [limit, setLimit] = useState(stored)
  // The stored value that the draft was last taken from. Comparing it with the prop shows when the
  // setting itself has changed.
  const [known, setKnown] = useState(stored)
  // Runs during rendering, so React renders again at once with the new values. With 500 stored and
  // 600 typed, a save that brings back 600 sets both to 600. If stored stays at 500, the draft
  // keeps 600 and leaving the field again makes another attempt. Without the condition the state
  // would be set on each render, without end.
  if (stored !== known) {
    setKnown(stored)
    setLimit(stored)
  }
  // Enter only takes the focus away, so both ways of finishing go through onBlur and its
  // comparison with the stored value.
  return (
    <Field label={t('posConfig.shifts.most')} help={t('posConfig.shifts.mostNote')}>
      <MoneyInput
        value={limit}
        onValueChange={setLimit}
        onBlur={() => limit !== stored && onSave(limit)}
        onKeyDown={(event) => event.key === 'Enter' && event.currentTarget.blur()}
        disabled={disabled}
        placeholder={t('posConfig.shifts.noLimit')}
      />
    </Field>
  )
}
