/*
 * Draws the tip and cashback part of the terminal form, and holds no state of its own. It watches
 * the two switches in the shared form, so that turning one on brings up its detail field at once:
 * who enters the tip, or the highest cashback. The provider narrows this further: 'eservice' fixes
 * the tip mode, and 'gptom' gets a note in place of the cashback fields. What is hidden or fixed
 * here is settled again in `toRow`, which decides what is written.
 */
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { FormField, MoneyInput, Select, Switch } from '@/core/ui'
import type { Terminal } from '../useTerminals'
import type { TerminalFormState } from './terminalForm'

/**
 * Each value is also the last part of a text key under `tipModes`, and must be accepted by the
 * `tip_mode` enum of the schema. A new mode therefore needs all three places.
 */
const modes = ['terminal', 'cashier'] as const

/** What a card can be charged on top of the bill: a tip, and cash for the guest. */
export function ExtraMoneyFields({ form, provider }: { form: TerminalFormState; provider: Terminal['provider'] }) {
  const { t } = useLanguage()
  // The cashback switch may still be on in the form after the provider is changed to 'gptom'. That
  // is why the limit field below tests the provider as well as this value.
  const [tips, cashback] = useWatch({ control: form.control, name: ['tips_enabled', 'cashback_enabled'] })
  // For such a terminal the select shows 'terminal' and is locked, but the form's own value is not
  // overwritten. With 'cashier' in the form, the user sees 'terminal', and `toRow` writes
  // 'terminal' too. The two places have to agree, or the screen would promise something other than
  // what is saved.
  const isLan = provider === 'eservice'
  return (
    <>
      <FormField form={form} name="tips_enabled" help={t('terminalSettings.tipsNote')}>
        {(field) => <Switch {...field} label={t('terminalSettings.tips')} />}
      </FormField>
      {tips && (
        <FormField
          form={form}
          name="tip_mode"
          label={t('terminalSettings.tipMode')}
          help={t(isLan ? 'terminalSettings.tipOnTerminal' : 'terminalSettings.tipByCashier')}
        >
          {(field) => (
            <Select
              {...field}
              value={isLan ? 'terminal' : field.value}
              disabled={isLan}
              options={modes.map((value) => ({ value, label: t(`terminalSettings.tipModes.${value}`) }))}
            />
          )}
        </FormField>
      )}
      {provider === 'gptom' ? (
        <p className="text-sm text-soft">{t('terminalSettings.cashbackNotInCloud')}</p>
      ) : (
        <FormField form={form} name="cashback_enabled" help={t('terminalSettings.cashbackNote')}>
          {(field) => <Switch {...field} label={t('terminalSettings.cashback')} />}
        </FormField>
      )}
      {provider !== 'gptom' && cashback && (
        <FormField
          form={form}
          name="cashback_max"
          label={t('terminalSettings.cashbackMax')}
          help={t('terminalSettings.cashbackMaxNote')}
        >
          {(field) => <MoneyInput {...field} />}
        </FormField>
      )}
    </>
  )
}
