import { useWatch } from 'react-hook-form'
import { newestRow } from '@/core/queries'
import {
  Alert,
  Button,
  changesOf,
  DialogFooter,
  Form,
  FormField,
  Strip,
  SubmitButton,
  Switch,
  TextInput,
  useForm,
} from '@/core/ui'
import { told } from '../../records/changes'
import { useSaveEntry } from '../entries/useEntryChanges'
import { PAYMENT_METHOD_SCHEMA, paymentMethodRecord } from './paymentMethodEntries'
import { isSystemPaymentMethod, PAYMENT_METHOD_ICONS, type PaymentMethod } from './paymentMethods'

const unset = {
  code: '',
  name: '',
  icon: 'banknote',
  is_delivery_platform: false,
  delivery_platform_required: false,
  opens_cash_drawer: false,
}

const systemNotes = {
  cash: 'Gotówka — metoda systemowa. Automatycznie włączony kalkulator reszty i rozliczenie gotówki w raporcie kasjerskim.',
  card: 'Karta — metoda systemowa. Automatycznie rozliczana jako płatność terminalowa w raporcie kasjerskim.',
}

export function PaymentMethodForm({
  branchId,
  method,
  platform,
  place,
  onClose,
}: {
  branchId: string
  /** none for a new one */
  method: PaymentMethod | null
  /** the other one that stands for the delivery platforms, if any: a branch has one at most */
  platform?: PaymentMethod
  /** where a new one stands */
  place: number
  onClose: () => void
}) {
  const form = useForm(
    PAYMENT_METHOD_SCHEMA,
    method ? { values: method, newest: () => newestRow('pos_payment_methods', method.id) } : { defaultValues: unset },
  )
  const [code, isDeliveryPlatform] = useWatch({ control: form.control, name: ['code', 'is_delivery_platform'] })
  const save = useSaveEntry(
    { table: 'pos_payment_methods', list: ['pos-payment-methods', branchId] },
    {
      done: ({ id }) => (id ? 'Metoda płatności zaktualizowana' : 'Metoda płatności dodana'),
      refused: { '23505': 'Metoda płatności o tym kodzie już istnieje' },
    },
  )
  /** What a usual code says about the method. */
  const guess = (typed: string) => {
    const word = typed.trim().toLowerCase()
    if (['cash', 'gotowka', 'gotówka'].includes(word)) form.setValue('opens_cash_drawer', true)
    if (['przelew', 'transfer'].includes(word)) form.setValue('is_delivery_platform', true)
  }

  return (
    <Form
      form={form}
      onSubmit={(entries, _, before) => {
        const record = paymentMethodRecord(entries, method)
        return save
          .mutateAsync(
            method
              ? { ...changesOf(paymentMethodRecord(before, method), record), id: method.id }
              : { ...record, branch_id: branchId, display_order: place },
          )
          .then(onClose, told)
      }}
    >
      <FormField form={form} name="code" label="Kod" help="Unikalny identyfikator (małe litery)">
        {(field) => (
          <TextInput
            {...field}
            disabled={method !== null}
            onValueChange={(typed) => {
              field.onValueChange(typed)
              guess(typed)
            }}
            autoCapitalize="none"
            placeholder="np. blik"
          />
        )}
      </FormField>
      <FormField form={form} name="name" label="Nazwa wyświetlana">
        {(field) => <TextInput {...field} placeholder="np. BLIK" />}
      </FormField>
      <FormField form={form} name="icon" label="Ikona">
        {(field) => <Strip {...field} className="grid grid-cols-2 sm:grid-cols-4" options={PAYMENT_METHOD_ICONS} />}
      </FormField>
      {code && isSystemPaymentMethod(code) ? (
        <Alert role="note">{systemNotes[code]}</Alert>
      ) : (
        <>
          <FormField
            form={form}
            name="is_delivery_platform"
            help="Zaznacz dla platform typu Uber Eats, Bolt Food, Glovo. Kwoty z tej metody trafią do rozliczenia dostawców w raporcie kasjerskim"
          >
            {(field) => (
              <Switch
                {...field}
                onValueChange={(on) => {
                  field.onValueChange(on)
                  if (!on) form.setValue('delivery_platform_required', false)
                }}
                label="Platforma dostawcza"
              />
            )}
          </FormField>
          {isDeliveryPlatform && platform && (
            <Alert role="note">
              Po zapisaniu metoda „{platform.name}” przestanie być platformą dostawczą: w lokalu może nią być tylko
              jedna.
            </Alert>
          )}
          {isDeliveryPlatform && (
            <FormField
              form={form}
              name="delivery_platform_required"
              help="Kasjer musi wybrać konkretną platformę (Uber Eats, Bolt Food, itp.) przy każdym zamówieniu z tą metodą płatności"
            >
              {(field) => <Switch {...field} label="Obowiązkowy wybór platformy" />}
            </FormField>
          )}
        </>
      )}
      <FormField
        form={form}
        name="opens_cash_drawer"
        help="Po zakończeniu płatności tą metodą automatycznie otworzy się szuflada kasowa"
      >
        {(field) => <Switch {...field} label="Otwiera szufladę kasową" />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>Anuluj</Button>
        <SubmitButton>{method ? 'Zapisz zmiany' : 'Dodaj'}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
