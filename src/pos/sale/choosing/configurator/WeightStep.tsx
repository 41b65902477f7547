/*
 * Takes a weight as text and, once it is above 0, shows what it comes to: 39.90 × 0.125 kg is
 * 4.9875, shown as 4.99.
 */
import { round2 } from '@/core/money'
import { translate } from '@/core/texts'
import { Field, formatMoney } from '@/core/ui'
import { DecimalInput } from '../../controls/DecimalInput'

/** Kilograms, as the scales show them. */
export const WeightStep = ({
  pricePerKg,
  text,
  weight,
  onChange,
}: {
  pricePerKg: number
  /**
   * Kept apart from the number, so that the field shows what was typed and not a formatted weight.
   */
  text: string
  weight: number
  onChange: (text: string) => void
}) => (
  <>
    <Field label={translate('till.pricePerKg', { price: formatMoney(pricePerKg) })}>
      <DecimalInput placeholder={translate('till.weightSuch')} unit="kg" value={text} onValueChange={onChange} />
    </Field>
    {weight > 0 && (
      <p className="k-extra mt-3">
        <span>
          {formatMoney(pricePerKg)} × {weight.toFixed(3)} kg
        </span>
        <b>{formatMoney(round2(pricePerKg * weight))}</b>
      </p>
    )}
  </>
)
