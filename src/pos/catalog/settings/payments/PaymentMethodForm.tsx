/*
 * Shows the form that adds or edits one payment method of a branch and saves it. Typed values pass
 * through PAYMENT_METHOD_SCHEMA and then paymentMethodRecord, which settles the code and the flags
 * that depend on it. Whether method is null decides the starting values, whether the code can be
 * typed, and whether an insert or an update is sent. After a successful save the form closes
 * itself through onClose; after a failed one it stays open.
 */
import { useWatch } from 'react-hook-form'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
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

/**
 * Starting values for a new method. The icon is the same one that paymentMethodIcon falls back to.
 */
const unset = {
  code: '',
  name: '',
  icon: 'banknote',
  is_delivery_platform: false,
  delivery_platform_required: false,
  opens_cash_drawer: false,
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
  /**
   * Called by the cancel button as well as after a successful save, so it must not assume that
   * anything was stored.
   */
  onClose: () => void
}) {
  const { t } = useLanguage()
  // An existing method fills the form with its stored row and also gives it a way to read the
  // newest version of that row by id. A new method has no row to read again, so it gets only the
  // defaults.
  const form = useForm(
    PAYMENT_METHOD_SCHEMA,
    method ? { values: method, newest: () => newestRow('pos_payment_methods', method.id) } : { defaultValues: unset },
  )
  // Watching these two fields redraws the form as they change: the code decides between the note
  // for a system method and the delivery switches, and the delivery switch decides whether the
  // platform choice below it appears.
  const [code, isDeliveryPlatform] = useWatch({ control: form.control, name: ['code', 'is_delivery_platform'] })
  // The list key must remain the beginning of the key used in usePaymentMethods, or the saved
  // method and the cached list lose their connection.
  const save = useSaveEntry(
    { table: 'pos_payment_methods', list: ['pos-payment-methods', branchId] },
    {
      // Only the update below sends an id along, so its presence tells a change from an addition.
      done: ({ id }) => (id ? t('posConfig.payments.updated') : t('posConfig.payments.added')),
      refused: { '23505': t('posConfig.payments.exists') },
    },
  )
  /** What a usual code says about the method. */
  const guess = (typed: string) => {
    // Compares the whole word without regard to case or outer spaces, so “ Cash ” matches but
    // “cash desk” does not. A match only turns a switch on; the user can still turn it off before
    // saving.
    const word = typed.trim().toLowerCase()
    // Covers the Polish word with and without its accent. This presets the drawer and nothing
    // more: paymentMethodRecord counts a new method as cash-based for the code “cash” alone.
    if (['cash', 'gotowka', 'gotówka'].includes(word)) form.setValue('opens_cash_drawer', true)
    if (['przelew', 'transfer'].includes(word)) form.setValue('is_delivery_platform', true)
  }

  return (
    <Form
      form={form}
      onSubmit={(entries, _, before) => {
        // Built from the typed entries together with the stored method, because flags that the
        // form doesn't show are carried over from there.
        const record = paymentMethodRecord(entries, method)
        // For an update, the earlier entries go through paymentMethodRecord as well, so that both
        // sides are compared in their stored form and a difference in spacing or case of the code
        // is no change. A new method needs its branch and its place instead, which the form
        // doesn't ask for. The two handlers given to then() are alternatives: a refused save goes
        // to told and leaves onClose uncalled.
        return save
          .mutateAsync(
            method
              ? { ...changesOf(paymentMethodRecord(before, method), record), id: method.id }
              : { ...record, branch_id: branchId, display_order: place },
          )
          .then(onClose, told)
      }}
    >
      <FormField form={form} name="code" label={t('posConfig.payments.code')} help={t('posConfig.payments.codeNote')}>
        {(field) => (
          <TextInput
            {...field}
            disabled={method !== null}
            onValueChange={(typed) => {
              // This handler replaces the one spread from field, so it must pass the text on
              // itself; without this call the form would never receive what is typed.
              field.onValueChange(typed)
              guess(typed)
            }}
            autoCapitalize="none"
            placeholder={t('posConfig.page.example', { example: 'blik' })}
          />
        )}
      </FormField>
      <FormField form={form} name="name" label={t('posConfig.payments.name')}>
        {(field) => <TextInput {...field} placeholder={t('posConfig.page.example', { example: 'BLIK' })} />}
      </FormField>
      <FormField form={form} name="icon" label={t('posConfig.payments.icon')}>
        {(field) => (
          <Strip
            {...field}
            className="grid grid-cols-2 sm:grid-cols-4"
            options={PAYMENT_METHOD_ICONS.map(({ value, icon }) => ({
              value,
              icon,
              label: t(`posConfig.payments.icons.${value}`),
            }))}
          />
        )}
      </FormField>
      {code && isSystemPaymentMethod(code) ? (
        <Alert role="note">{t(`posConfig.payments.${code}Note`)}</Alert>
      ) : (
        <>
          <FormField form={form} name="is_delivery_platform" help={t('posConfig.payments.deliveryNote')}>
            {(field) => (
              <Switch
                {...field}
                onValueChange={(on) => {
                  // The second switch disappears when this one is off, so its value is cleared
                  // too. Otherwise it would come back already on when delivery is switched on
                  // again.
                  field.onValueChange(on)
                  if (!on) form.setValue('delivery_platform_required', false)
                }}
                label={t('posConfig.payments.delivery')}
              />
            )}
          </FormField>
          {isDeliveryPlatform && platform && (
            <Alert role="note">{t('posConfig.payments.onePlatform', { name: platform.name })}</Alert>
          )}
          {isDeliveryPlatform && (
            <FormField form={form} name="delivery_platform_required" help={t('posConfig.payments.platformNote')}>
              {(field) => <Switch {...field} label={t('posConfig.payments.platform')} />}
            </FormField>
          )}
        </>
      )}
      <FormField form={form} name="opens_cash_drawer" help={t('posConfig.payments.drawerNote')}>
        {(field) => <Switch {...field} label={t('posConfig.payments.drawer')} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>{method ? t('posConfig.page.saveChanges') : t('common.add')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
