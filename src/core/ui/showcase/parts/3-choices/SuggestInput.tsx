/*
 * A text field with suggestions from a short list of products.
 */
import { useState } from 'react'
import { Field, SuggestInput } from '../../..'

export const about = 'Any text, with what fits to it offered below; a Combobox takes only what its list has.'

/**
 * Suggestions have a `text` and no separate value: what ends up in the state is the text itself,
 * listed or not.
 */
const products = ['Mąka typ 00', 'Mozzarella', 'Pomidory pelati', 'Szynka'].map((text) => ({ text, note: 'kg' }))

export function States() {
  const [product, setProduct] = useState('')
  return (
    <Field label="Produkt">
      <SuggestInput label="Z magazynu" suggestions={products} value={product} onValueChange={setProduct} />
    </Field>
  )
}
