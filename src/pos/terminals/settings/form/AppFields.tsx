/*
 * Sets the brand and environment of the payment app in the terminal form, either from an app that
 * AppSearch offers or by hand in two selects. Both ways write the same form fields, and useWatch
 * passes their values back to AppSearch, so what it gets as chosen also follows a change made by
 * hand.
 */
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { FormField, More, Select } from '@/core/ui'
import { APP_BRANDS, APP_ENVIRONMENTS } from '../../plugins/paymentApp'
import type { InstalledPaymentApp } from '../../plugins/gptomApp2App'
import { AppSearch } from '../tools/AppSearch'
import type { TerminalFormState } from './terminalForm'

/** Which payment app on this device takes the money. */
export function AppFields({ form }: { form: TerminalFormState }) {
  const { t } = useLanguage()
  const [brand, environment] = useWatch({ control: form.control, name: ['app2app_brand', 'app2app_env'] })

  const take = (app: InstalledPaymentApp) => {
    // setValue does not mark a field as changed by itself; without shouldDirty the form could
    // still count as untouched.
    form.setValue('app2app_brand', app.brand, { shouldDirty: true })
    form.setValue('app2app_env', app.environment, { shouldDirty: true })
  }
  const takeOnlyOne = (app: InstalledPaymentApp) => {
    take(app)
    // Fills in the name only when it is blank: "  " becomes the app's label, "Bar" stays. An app
    // picked through take alone leaves the name as it is.
    if (!form.getValues('name').trim()) form.setValue('name', app.label, { shouldDirty: true })
  }
  return (
    <>
      <AppSearch chosen={{ brand, environment }} onChoose={take} onOnlyOne={takeOnlyOne} />
      <More title={t('terminalSettings.byHand')}>
        <div className="grid gap-4 pb-2">
          <FormField form={form} name="app2app_brand" label={t('terminalSettings.appBrand')}>
            {(field) => (
              <Select
                {...field}
                options={APP_BRANDS.map((value) => ({ value, label: t(`cardTerminal.brand.${value}`) }))}
              />
            )}
          </FormField>
          <FormField form={form} name="app2app_env" label={t('terminalSettings.appEnvironment')}>
            {(field) => (
              <Select
                {...field}
                options={APP_ENVIRONMENTS.map((value) => ({
                  value,
                  label: t(`terminalSettings.environments.${value}`),
                }))}
              />
            )}
          </FormField>
        </div>
      </More>
      <p className="text-sm text-soft">{t('terminalSettings.appNote')}</p>
    </>
  )
}
