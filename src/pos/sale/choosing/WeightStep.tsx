/*
 * Lets a weight be typed or picked from a button, and shows what it costs. The parent holds the
 * weight: both ways report through onChange, and the field, the pressed button and the sum follow
 * the value that comes back. Null or zero hides the sum.
 */
import type { Ref } from 'react'
import { round2 } from '@/core/money'
import { Button, Field, formatMoney, formatNumber, NumberInput } from '@/core/ui'

/**
 * Each number is also the React key of its button, so none may repeat; a button is pressed only at
 * exactly its weight.
 */
const usual = [0.1, 0.25, 0.5, 1, 1.5, 2]

/** Kilograms, typed from the scales or one of the usual ones. */
export function WeightStep({
  pricePerKg,
  weight,
  onChange,
  field,
}: {
  pricePerKg: number
  weight: number | null
  onChange: (weight: number | null) => void
  field?: Ref<HTMLInputElement>
}) {
  return (
    <>
      <Field label={`Cena ${formatMoney(pricePerKg)}/kg, podaj wagę:`}>
        <NumberInput ref={field} placeholder="np. 0,500" unit="kg" value={weight} onValueChange={onChange} />
      </Field>
      <div className="k-strip mt-3 flex-wrap">
        {usual.map((kilograms) => (
          <Button
            key={kilograms}
            data-pressed={weight === kilograms ? '' : undefined}
            onClick={() => onChange(kilograms)}
          >
            {formatNumber(kilograms)} kg
          </Button>
        ))}
      </div>
      {weight ? (
        <p className="k-extra mt-3">
          <span>
            {formatMoney(pricePerKg)} × {weight.toFixed(3)} kg
          </span>
          <b>{formatMoney(round2(pricePerKg * weight))}</b>
        </p>
      ) : null}
    </>
  )
}
