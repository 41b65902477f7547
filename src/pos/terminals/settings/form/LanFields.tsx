/*
 * Draws the fields of a terminal that is reached by IP address and port, and joins them to the
 * network search. The address and port are watched and handed to the search as they are typed, and
 * a terminal chosen there comes back through `take`, which writes it into the same form fields.
 * Typed and found values thus go through the same checks when the form is submitted. Nothing is
 * saved here: the dialog around it owns the form and its submit.
 */
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { FormField, Select, TextInput } from '@/core/ui'
import type { FoundTerminal } from '../../plugins/gptomApp2App'
import { TerminalSearch } from '../tools/TerminalSearch'
import type { TerminalFormState } from './terminalForm'

/**
 * The same three values stand in the `terminal_model` enum of the schema and as keys under
 * `models` in the texts. A value missing from the enum would be refused on submit.
 */
const models = ['pax_a35', 'sunmi_p3', 'other'] as const

/** Where a terminal in the network is, and by what it is known. */
export function LanFields({ form }: { form: TerminalFormState }) {
  const { t } = useLanguage()
  // Watched rather than read once, so that the search gets the port as it now stands in the field
  // and knows which address is chosen.
  const [ip, port] = useWatch({ control: form.control, name: ['terminal_ip', 'terminal_port'] })

  // Copies a found terminal into the form, renaming its `ip` and `port` so that they don't hide
  // the watched values of the same names.
  const take = ({ ip: found, port: at, terminalId }: FoundTerminal) => {
    // `setValue` by itself neither marks a field as edited nor checks it. Checking is asked for
    // after a first submit, so that an error already on screen is judged anew. Before that,
    // choosing a terminal brings up no errors.
    const options = { shouldDirty: true, shouldValidate: form.formState.isSubmitted }
    form.setValue('terminal_ip', found, options)
    // The form keeps the port as text, because the schema checks its digits before `toRow` makes a
    // number of it: 3000 goes in as '3000'.
    form.setValue('terminal_port', String(at), options)
    // A found device may come without an identity. What stands in the TID field is then left alone
    // rather than emptied.
    if (terminalId) form.setValue('terminal_tid', terminalId, options)
  }
  return (
    <>
      <FormField form={form} name="terminal_model" label={t('terminalSettings.model')}>
        {(field) => (
          <Select
            {...field}
            options={models.map((value) => ({ value, label: t(`terminalSettings.models.${value}`) }))}
          />
        )}
      </FormField>
      <div className="grid grid-cols-[minmax(0,1fr)_7rem] gap-x-3">
        <FormField form={form} name="terminal_ip" label={t('terminalSettings.ip')}>
          {(field) => (
            <TextInput
              {...field}
              // a Polish keypad has a comma where the point should be
              onValueChange={(typed) => field.onValueChange(typed.replaceAll(',', '.'))}
              inputMode="decimal"
              placeholder="192.168.1.50"
            />
          )}
        </FormField>
        <FormField form={form} name="terminal_port" label={t('terminalSettings.port')}>
          {(field) => <TextInput {...field} inputMode="numeric" placeholder="3000" />}
        </FormField>
      </div>
      <TerminalSearch port={port} chosenIp={ip} onChoose={take} />
      <p className="text-sm text-soft">{t('terminalSettings.networkNote')}</p>
      <FormField form={form} name="cash_register_id" label={t('terminalSettings.register')}>
        {(field) => <TextInput {...field} placeholder="1" />}
      </FormField>
      <FormField
        form={form}
        name="terminal_tid"
        label={t('terminalSettings.identity')}
        help={t('terminalSettings.identityNote')}
      >
        {(field) => <TextInput {...field} placeholder={t('terminalSettings.identityLater')} />}
      </FormField>
    </>
  )
}
