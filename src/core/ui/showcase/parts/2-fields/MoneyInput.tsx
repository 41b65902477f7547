/*
 * Three number fields over one line of JSON, which shows that the states hold numbers, whatever
 * way they were typed.
 */
import { useState } from 'react'
import { Field, MoneyInput, NumberInput } from '../../..'

export const about =
  'MoneyInput and NumberInput hold a number or null and take a comma and a point alike. Input with type="number" hands out text instead.'

/**
 * Null is an empty field and differs from 0: `people` starts empty and prints as null, while
 * `price` prints as 1234.5, with a point. People are counted whole, hence `decimals={0}`.
 */
export function Both() {
  const [price, setPrice] = useState<number | null>(1234.5)
  const [amount, setAmount] = useState<number | null>(2.25)
  const [people, setPeople] = useState<number | null>(null)
  return (
    <>
      <div className="show__row">
        <Field label="Cena brutto">
          <MoneyInput value={price} onValueChange={setPrice} />
        </Field>
        <Field label="Ilość">
          <NumberInput value={amount} onValueChange={setAmount} unit="kg" />
        </Field>
        <Field label="Liczba osób">
          <NumberInput value={people} onValueChange={setPeople} decimals={0} />
        </Field>
      </div>
      <p className="k-soft mt-2">{JSON.stringify({ price, amount, people })}</p>
    </>
  )
}
