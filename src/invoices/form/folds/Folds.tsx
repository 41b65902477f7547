import { type ReactNode } from 'react'
import { type FieldPath, useWatch } from 'react-hook-form'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Checkbox, DateInput, FormField, More, NumberInput, Select, Textarea, TextInput } from '@/core/ui'
import { writeExchangeRate } from '../../shared/amounts'
import { INVOICE_CURRENCIES, isCorrection } from '../../shared/codes'
import { useContractor } from '../head/useContractor'
import type { InvoiceForm, InvoiceFormValues } from '../invoice'
import { Annotations } from './Annotations'
import { BankAccounts, DepositItemsEditor } from './lists'
import { useExchangeRate } from './useExchangeRate'

type Name = FieldPath<InvoiceFormValues>

/** What most invoices leave as it is. Each line says what is in it, and opens by itself when something in it is wrong. */
export function Folds({
  form,
  gross,
  onCurrency,
}: {
  form: InvoiceForm
  gross: number
  /** Hears of another currency. */
  onCurrency: (code: string) => void
}) {
  const { t } = useLanguage()
  return (
    <section aria-label={t('invoiceForm.more')}>
      <CurrencyFold form={form} onCurrency={onCurrency} />
      <Annotations form={form} />
      <DepositItemsEditor form={form} gross={gross} />
      <OrderFold form={form} />
      <DeliveryFold form={form} />
      <SellerFold form={form} />
      <NotesFold form={form} />
    </section>
  )
}

export function Fold({
  form,
  names,
  title,
  note,
  children,
}: {
  form: InvoiceForm
  names: Name[]
  title: string
  /** What is in it; without anything "brak". */
  note: ReactNode
  children: ReactNode
}) {
  const { t } = useLanguage()
  const { errors } = form.formState
  const isWrong = names.some((name) => errors[name as keyof typeof errors])
  return (
    <More
      title={title}
      note={isWrong ? t('invoiceForm.toCorrect') : note || t('invoiceForm.none')}
      tone={isWrong ? 'wrong' : undefined}
      open={isWrong || undefined}
    >
      <div className="k-invoice__fold">{children}</div>
    </More>
  )
}

const joined = (...parts: (string | null | undefined | false)[]) => parts.filter(Boolean).join(', ')

function CurrencyFold({ form, onCurrency }: { form: InvoiceForm; onCurrency: (code: string) => void }) {
  const { t } = useLanguage()
  const [currency, accounts, type] = useWatch({
    control: form.control,
    name: ['currency_code', 'bank_accounts', 'invoice_type'],
  })
  const { isForeign, found, rate, isAsking, isSilent } = useExchangeRate(form)
  // a correction keeps the rate of its invoice
  const isOther = found && rate !== null && found.rate !== rate && !isCorrection(type)
  return (
    <Fold
      form={form}
      names={['exchange_rate']}
      title={t('invoiceForm.currencyAndAccount')}
      note={joined(
        currency,
        isForeign && rate !== null && t('invoiceForm.rateIs', { rate: formatRate(rate) }),
        accounts[0]?.account_number,
      )}
    >
      <FormField form={form} name="currency_code" label={t('invoiceForm.currency')}>
        {({ onValueChange, ...field }) => (
          <Select
            {...field}
            options={INVOICE_CURRENCIES.map((value) => ({ value, label: value }))}
            onValueChange={(code) => {
              onValueChange(code)
              // the rate of another currency is no rate of this one
              form.setValue('exchange_rate', null, { shouldDirty: true })
              onCurrency(code)
            }}
          />
        )}
      </FormField>
      {isForeign && (
        <FormField
          form={form}
          name="exchange_rate"
          label={t('invoiceForm.exchangeRate', { currency })}
          required
          help={
            isAsking ? (
              t('invoiceForm.askingBank')
            ) : isSilent ? (
              t('invoiceForm.bankSilent')
            ) : isOther ? (
              <button
                type="button"
                className="underline"
                onClick={() => form.setValue('exchange_rate', found.rate, { shouldDirty: true })}
              >
                {t('invoiceForm.takeRate', { rate: formatRate(found.rate), day: shortDay(found.day) })}
              </button>
            ) : (
              found && found.rate === rate && t('invoiceForm.rateOf', { day: shortDay(found.day) })
            )
          }
        >
          {(field) => <NumberInput {...field} decimals={6} unit="zł" />}
        </FormField>
      )}
      <BankAccounts form={form} />
    </Fold>
  )
}

const formatRate = (rate: number) => writeExchangeRate(rate).replace('.', ',')

function OrderFold({ form }: { form: InvoiceForm }) {
  const { t } = useLanguage()
  const [order, day, wz, isPeriod, from, to] = useWatch({
    control: form.control,
    name: ['order_number', 'order_date', 'wz_numbers', 'use_period', 'period_from', 'period_to'],
  })
  return (
    <Fold
      form={form}
      names={['period_from', 'period_to']}
      title={t('invoiceForm.orderAndPeriod')}
      note={joined(
        order,
        day && shortDay(day),
        wz && `WZ ${wz}`,
        isPeriod && from && to && `${shortDay(from)}–${shortDay(to)}`,
      )}
    >
      <FormField form={form} name="order_number" label={t('invoiceForm.orderNumber')}>
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="order_date" label={t('invoiceForm.orderDate')}>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField
        form={form}
        name="wz_numbers"
        label={t('invoiceForm.wzNumbers')}
        help={t('invoiceForm.separateByCommas')}
        className="col-span-full"
      >
        {(field) => <TextInput {...field} autoComplete="off" />}
      </FormField>
      <FormField form={form} name="use_period" className="col-span-full">
        {(field) => <Checkbox {...field} label={t('invoiceForm.forPeriod')} />}
      </FormField>
      {isPeriod && (
        <>
          <FormField form={form} name="period_from" label={t('common.from')} required>
            {(field) => <DateInput {...field} />}
          </FormField>
          <FormField form={form} name="period_to" label={t('common.to')} required>
            {(field) => <DateInput {...field} />}
          </FormField>
        </>
      )}
    </Fold>
  )
}

/** Begins with the buyer's address for deliveries; of several, one is chosen. */
function DeliveryFold({ form }: { form: InvoiceForm }) {
  const { t } = useLanguage()
  const [isOn, first, second, country, contractorId] = useWatch({
    control: form.control,
    name: [
      'delivery_address_enabled',
      'delivery_address_l1',
      'delivery_address_l2',
      'delivery_country',
      'contractor_id',
    ],
  })
  const addresses = useContractor(contractorId).data?.delivery_addresses ?? []
  const take = (address: (typeof addresses)[number] | undefined) => {
    for (const [name, value] of [
      ['delivery_country', address?.country || 'PL'],
      ['delivery_address_l1', address?.address_l1 ?? null],
      ['delivery_address_l2', address?.address_l2 ?? null],
    ] as const)
      form.setValue(name, value, { shouldDirty: true })
  }
  const chosen = addresses.findIndex(
    ({ address_l1, address_l2 }) => (address_l1 || null) === first && (address_l2 || null) === second,
  )
  return (
    <Fold
      form={form}
      names={[]}
      title={t('invoiceForm.deliveryAddress')}
      note={isOn ? joined(first, second, country !== 'PL' && country) : t('invoiceForm.asBuyer')}
    >
      <FormField form={form} name="delivery_address_enabled" className="col-span-full">
        {({ onValueChange, ...field }) => (
          <Checkbox
            {...field}
            label={t('invoiceForm.otherAddress')}
            onValueChange={(on) => {
              onValueChange(on)
              if (on && !first && addresses.length === 1) take(addresses[0])
            }}
          />
        )}
      </FormField>
      {isOn && (
        <>
          {addresses.length > 1 && (
            <Select
              aria-label={t('invoiceForm.deliveryAddress')}
              className="col-span-full"
              options={[
                { value: -1, label: t('invoiceForm.typeAddress') },
                ...addresses.map((address, value) => ({
                  value,
                  label: joined(address.name, address.address_l1, address.address_l2),
                })),
              ]}
              value={chosen}
              onValueChange={(place) => take(addresses[place])}
            />
          )}
          <FormField form={form} name="delivery_address_l1" label={t('invoiceForm.addressLine1')}>
            {(field) => <TextInput {...field} autoComplete="off" />}
          </FormField>
          <FormField form={form} name="delivery_address_l2" label={t('invoiceForm.addressLine2')}>
            {(field) => <TextInput {...field} autoComplete="off" />}
          </FormField>
          <FormField form={form} name="delivery_country" label={t('invoiceForm.countryCode')}>
            {(field) => <TextInput {...field} autoComplete="off" maxLength={2} />}
          </FormField>
        </>
      )}
    </Fold>
  )
}

function SellerFold({ form }: { form: InvoiceForm }) {
  const { t } = useLanguage()
  const names = ['place_of_issue', 'customer_number', 'seller_email', 'seller_phone'] as const
  const [place, , email] = useWatch({ control: form.control, name: names })
  return (
    <Fold form={form} names={[]} title={t('invoiceForm.sellerOnInvoice')} note={joined(place, email)}>
      {names.map((name) => (
        <FormField key={name} form={form} name={name} label={t(`invoiceForm.${name}`)}>
          {(field) => <TextInput {...field} autoComplete="off" />}
        </FormField>
      ))}
    </Fold>
  )
}

function NotesFold({ form }: { form: InvoiceForm }) {
  const { t } = useLanguage()
  const notes = useWatch({ control: form.control, name: 'notes' })
  return (
    <Fold form={form} names={[]} title={t('invoiceForm.notes')} note={notes}>
      <FormField form={form} name="notes" className="col-span-full" help={t('invoiceForm.notesHint')}>
        {(field) => <Textarea {...field} aria-label={t('invoiceForm.notes')} />}
      </FormField>
    </Fold>
  )
}
