import { useLanguage } from '@/core/texts'
import { Select } from '@/core/ui'
import { formatVatRateLabel, INVOICE_VAT_RATES, OSS_VAT_RATES } from '../../shared/codes'

interface Props {
  value: string
  onValueChange: (code: string) => void
}

const usual: readonly string[] = INVOICE_VAT_RATES

/** The rate of a line. One from elsewhere stays until another is chosen. */
export function RateChoice({ value, onValueChange }: Props) {
  const { t } = useLanguage()
  const codes = usual.includes(value) ? usual : [...usual, value]
  return (
    <Select
      aria-label="VAT"
      options={codes.map((code) => ({
        value: code,
        label: t('invoiceForm.rates', code, formatVatRateLabel(code)),
        chosenLabel: formatVatRateLabel(code),
      }))}
      value={value}
      onValueChange={onValueChange}
    />
  )
}

/** In the one-stop shop, the buyer's country and one of its rates. */
export function OssRateChoice({
  value,
  onValueChange,
  country,
  onCountryChange,
}: Props & { country: string | null; onCountryChange: (country: string) => void }) {
  const { t } = useLanguage()
  const rates = country ? OSS_VAT_RATES[country]!.rates.map(String) : []
  // that of another line's country, or of a stored line
  const own = rates.includes(value) || !/^\d/.test(value) ? [] : [value]
  return (
    <span className="flex">
      <Select
        aria-label={t('invoiceForm.ossCountry')}
        placeholder={t('invoiceForm.ossCountry')}
        options={Object.entries(OSS_VAT_RATES).map(([key, { name }]) => ({ value: key, label: name }))}
        // the form's country says nothing of a line whose rate is not its own
        value={rates.includes(value) ? country : null}
        onValueChange={(chosen) => {
          onCountryChange(chosen)
          onValueChange(String(OSS_VAT_RATES[chosen]!.rates[0]))
        }}
      />
      <Select
        aria-label="VAT"
        placeholder="%"
        options={
          country
            ? [...rates, ...own].map((rate) => ({ value: rate, label: formatVatRateLabel(rate) }))
            : [
                ...own.map((rate) => ({ value: rate, label: formatVatRateLabel(rate) })),
                { value: '', label: t('invoiceForm.ossChooseCountry'), disabled: true },
              ]
        }
        value={rates.includes(value) || own.length > 0 ? value : null}
        onValueChange={onValueChange}
      />
    </span>
  )
}
