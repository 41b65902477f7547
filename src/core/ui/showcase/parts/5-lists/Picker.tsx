import { useState } from 'react'
import { Field, formatAmount, MoneyInput, NumberInput, Picker } from '../../..'

export const about = 'Rows to tick, each with its second line; `fields` opens short fields below a ticked one.'

const dishes = [
  { value: 'diavola', label: 'Diavola', note: 'Pizza, VAT 8%', side: formatAmount(58) },
  { value: 'burrata', label: 'Burrata', note: 'Przystawki, VAT 8%', side: formatAmount(42) },
]

export function WithFields() {
  const [picked, setPicked] = useState(['diavola'])
  const [amount, setAmount] = useState<number | null>(6)
  const [price, setPrice] = useState<number | null>(53.7)
  return (
    <div className="max-w-108">
      <Picker
        aria-label="Dania"
        options={dishes}
        value={picked}
        onValueChange={setPicked}
        fields={() => (
          <>
            <Field label="Ilość">
              <NumberInput value={amount} onValueChange={setAmount} />
            </Field>
            <Field label="Cena netto">
              <MoneyInput value={price} onValueChange={setPrice} />
            </Field>
          </>
        )}
      />
    </div>
  )
}
