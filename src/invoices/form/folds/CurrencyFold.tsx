/*
 * Lets somebody choose the currency, the exchange rate and the bank accounts of an invoice. The
 * rate field appears only for a currency other than PLN, and useExchangeRate asks for the bank's
 * rate and fills it in. The help under the field tells how that request stands, or offers the
 * bank's rate when the field holds a different one.
 */
import { useWatch } from 'react-hook-form'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { FormField, formatRate, NumberInput, Select } from '@/core/ui'
import { INVOICE_CURRENCIES, isCorrection } from '../../shared/codes'
import type { InvoiceForm } from '../invoice'
import { Fold, joined } from './Fold'
import { BankAccounts } from './lists'
import { useExchangeRate } from './useExchangeRate'

export function CurrencyFold({ form, onCurrency }: { form: InvoiceForm; onCurrency: (code: string) => void }) {
  const { t } = useLanguage()
  const [currency, accounts, type] = useWatch({
    control: form.control,
    name: ['currency_code', 'bank_accounts', 'invoice_type'],
  })
  // Here found is the bank's answer and rate is what the field holds. An unpublished rate comes
  // with an empty found as well, so isSilent is true along with isUnpublished, and the help must
  // test isUnpublished first. Typing goes through take too, which keeps exchange_rate_day only
  // while the rate equals the bank's.
  const { isForeign, found, rate, take, isAsking, isSilent, isUnpublished } = useExchangeRate(form)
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
              // The form gets the new code first, then loses the old rate, and only then is the
              // parent told. The emptied field is what lets the hook fill in the next answer, even
              // where a typed rate stood.
              onValueChange(code)
              // the rate of another currency is no rate of this one
              take(null)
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
            ) : isUnpublished ? (
              t('invoiceForm.rateUnpublished')
            ) : isSilent ? (
              t('invoiceForm.bankSilent')
            ) : isOther ? (
              <button type="button" className="underline" onClick={() => take(found.rate)}>
                {t('invoiceForm.takeRate', { rate: formatRate(found.rate), day: shortDay(found.day) })}
              </button>
            ) : (
              found && found.rate === rate && t('invoiceForm.rateOf', { day: shortDay(found.day) })
            )
          }
        >
          {(field) => <NumberInput {...field} onValueChange={take} decimals={6} unit="zł" />}
        </FormField>
      )}
      <BankAccounts form={form} />
    </Fold>
  )
}
