/*
 * Opens a dialog that adds a payment terminal or edits a saved one, and writes the result for one
 * branch. The outer component turns `edited` into a terminal or null and gives it to the inner
 * form, where null means a new one. The inner form watches the chosen provider and swaps the field
 * groups to match, while a single form state holds the entries of them all. On submit the schema
 * has already turned those entries into a row. A new terminal is written whole, a saved one by its
 * changes, and the dialog closes once the save succeeds.
 */
import { useWatch } from 'react-hook-form'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Checkbox,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  PasswordInput,
  Select,
  SubmitButton,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import { type Terminal, useSaveTerminal } from '../useTerminals'
import { AppFields } from './AppFields'
import { ExtraMoneyFields } from './ExtraMoneyFields'
import { LanFields } from './LanFields'
import { EMPTY_TERMINAL_FORM, formOf, PROVIDERS, terminalSchema } from './terminalForm'

interface Props {
  branchId: string
  /**
   * The value 'new' opens an empty form, a terminal opens its own, and null closes the dialog.
   */
  edited: Terminal | 'new' | null
  /**
   * Called by the cancel button, by the dialog when it is dismissed, and after a successful save.
   * The dialog is open for as long as `edited` is not null, so the caller has to set that to null
   * here.
   */
  onClose: () => void
}

export function TerminalDialog({ branchId, edited, onClose }: Props) {
  const { t } = useLanguage()
  // Title and form are drawn from this value, while `edited` itself decides whether the dialog is
  // open.
  const last = useLast(edited)
  // From here on null stands for adding. The form below takes the terminal's id as its key, so
  // moving to another terminal mounts a fresh form instead of reusing entries typed for the one
  // before.
  const terminal = last === 'new' ? null : last
  return (
    <Dialog open={edited !== null} onOpenChange={(open) => !open && onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t(terminal ? 'terminalSettings.editTitle' : 'terminalSettings.addTitle')}</DialogTitle>
        </DialogHeader>
        <TerminalForm key={terminal?.id} branchId={branchId} terminal={terminal} onClose={onClose} />
      </DialogContent>
    </Dialog>
  )
}

/**
 * Holds the form itself, apart from the dialog, so that its state can be thrown away by a change
 * of key.
 */
function TerminalForm({ branchId, terminal, onClose }: Omit<Props, 'edited'> & { terminal: Terminal | null }) {
  const { t } = useLanguage()
  const save = useSaveTerminal(branchId)
  // Whether a key is kept is judged by the saved provider, not by the one now chosen. A terminal
  // saved as 'eservice' and switched to 'gptom' must be given a key, while one saved as 'gptom'
  // may leave the field empty. `newest` reads the row again by its id and passes it through
  // `formOf`, so that it has the same shape as `values`. A new terminal has no row to read and
  // starts from the empty form.
  const form = useForm(
    terminalSchema(terminal?.provider === 'gptom'),
    terminal
      ? { values: formOf(terminal), newest: async () => formOf(await newestRow('payment_terminals', terminal.id)) }
      : { defaultValues: EMPTY_TERMINAL_FORM },
  )
  // The provider picks the field groups below as soon as it changes, and the name keeps the submit
  // button disabled while it is blank or made of spaces.
  const [name, provider] = useWatch({ control: form.control, name: ['name', 'provider'] })
  // 'ingenico' is offered where it is already in use. A new terminal starts as 'gptom' and sees
  // the other three. A saved 'ingenico' terminal that is switched to 'gptom' still lists it,
  // because the saved provider is tested too, so the user can go back before saving.
  const offered = PROVIDERS.filter((one) => one !== 'ingenico' || 'ingenico' === provider || terminal?.provider === one)

  return (
    <Form
      form={form}
      onSubmit={(row, changes) => {
        // another kind of terminal has no use for the key that is kept
        const dropsKey = changes.provider && changes.provider !== 'gptom'
        // `toRow` leaves the key out for any provider but 'gptom', so leaving that provider would
        // not clear the kept key by itself; the null has to be added here. Example: changing
        // 'gptom' to 'eservice' sends the changed columns, `gptom_api_key: null` and the id. If
        // the provider was not touched, `changes.provider` is undefined and the key is not
        // mentioned. The id comes last, since the changes alone don't say which row they are for.
        const written = terminal ? { ...changes, ...(dropsKey && { gptom_api_key: null }), id: terminal.id } : row
        // A failed save resolves to false instead of rejecting, and `onClose` is not called, so
        // the dialog stays open with what was typed.
        return save.mutateAsync(written).then(onClose, () => false as const)
      }}
    >
      <FormField form={form} name="name" label={t('terminalSettings.name')}>
        {(field) => <TextInput {...field} placeholder={t('terminalSettings.nameExample')} />}
      </FormField>
      <FormField form={form} name="provider" label={t('terminalSettings.provider')}>
        {(field) => (
          <Select
            {...field}
            options={offered.map((value) => ({ value, label: t(`terminalSettings.providers.${value}`) }))}
          />
        )}
      </FormField>
      {provider === 'gptom' && (
        <>
          <FormField form={form} name="gptom_tid" label={t('terminalSettings.tid')}>
            {(field) => <TextInput {...field} placeholder={t('terminalSettings.tidExample')} />}
          </FormField>
          <FormField
            form={form}
            name="gptom_api_key"
            label={t('terminalSettings.apiKey')}
            help={t('terminalSettings.apiKeyNote')}
          >
            {(field) => (
              <PasswordInput
                {...field}
                autoComplete="off"
                placeholder={t(
                  terminal?.provider === 'gptom' ? 'terminalSettings.apiKeyKept' : 'terminalSettings.apiKeyFrom',
                )}
              />
            )}
          </FormField>
        </>
      )}
      {provider === 'eservice' && <LanFields form={form} />}
      {provider === 'app2app' && <AppFields form={form} />}
      {provider === 'ingenico' ? (
        <>
          <FormField form={form} name="ingenico_merchant_id" label={t('terminalSettings.merchantId')}>
            {(field) => <TextInput {...field} />}
          </FormField>
          <FormField form={form} name="ingenico_terminal_code" label={t('terminalSettings.terminalCode')}>
            {(field) => <TextInput {...field} />}
          </FormField>
        </>
      ) : (
        <ExtraMoneyFields form={form} provider={provider} />
      )}
      <FormField form={form} name="is_active">
        {(field) => <Checkbox {...field} label={t('terminalSettings.active')} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('terminalSettings.cancel')}</Button>
        <SubmitButton disabled={!name?.trim()}>
          {t(terminal ? 'terminalSettings.save' : 'terminalSettings.add')}
        </SubmitButton>
      </DialogFooter>
    </Form>
  )
}
