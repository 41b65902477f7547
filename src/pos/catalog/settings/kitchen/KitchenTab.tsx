/*
 * Puts the kitchen settings of the selected branch on one tab. `BranchSettingsSection` hands the
 * branch's settings to the function inside it, and `kitchen_stations_enabled` decides how much of
 * the tab is shown.
 */
import { usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { BranchSettingsSection, SettingSwitch } from '../branch/BranchSettingsSection'
import { DialogSetting } from '../DialogSetting'
import { HelpBox } from '../HelpBox'
import { KitchenStationsDialog } from './KitchenStationsDialog'

export default function KitchenTab() {
  const { t } = useLanguage()
  // The dialog gets this branch, so its stations belong to the branch chosen in the till's
  // context.
  const { selectedBranch } = usePosContext()
  // The switch stays visible in both states, or the mode could not be turned on again. The station
  // list and the instructions appear only while it is on.
  return (
    <BranchSettingsSection title={t('posConfig.kitchen.title')} description={t('posConfig.kitchen.about')}>
      {({ kitchen_stations_enabled }) => (
        <>
          <SettingSwitch
            column="kitchen_stations_enabled"
            label={t('posConfig.kitchen.mode')}
            help={t('posConfig.kitchen.modeNote')}
          />
          {kitchen_stations_enabled && (
            <>
              <DialogSetting label={t('posConfig.kitchen.list')} help={t('posConfig.kitchen.note')}>
                {(dialog) => <KitchenStationsDialog {...dialog} branchId={selectedBranch} />}
              </DialogSetting>
              <HelpBox title={t('posConfig.kitchen.how')}>
                <ol>
                  <li>{t('posConfig.kitchen.how1')}</li>
                  <li>{t('posConfig.kitchen.how2')}</li>
                  <li>{t('posConfig.kitchen.how3')}</li>
                </ol>
                <p className="mt-2">{t('posConfig.kitchen.howNote')}</p>
              </HelpBox>
            </>
          )}
        </>
      )}
    </BranchSettingsSection>
  )
}
