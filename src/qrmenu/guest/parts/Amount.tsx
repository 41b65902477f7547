import { Minus, Plus, Trash2 } from 'lucide-react'

interface AmountProps {
  /** whose amount it is, for those who hear the page */
  of: string
  quantity: number
  least?: number
  most?: number
  onChange: (quantity: number) => void
}

/** One less, how many, one more. Where none may be left, the last one has a bin. */
export function Amount({ of, quantity, least = 0, most = Infinity, onChange }: AmountProps) {
  const removes = quantity === 1 && least === 0
  return (
    <fieldset aria-label={`Ilość: ${of}`} className="g-amount">
      <button
        type="button"
        className="k-btn k-btn--icon"
        aria-label={removes ? 'Usuń' : 'Jedna mniej'}
        disabled={quantity <= least}
        onClick={() => onChange(quantity - 1)}
      >
        {removes ? <Trash2 aria-hidden /> : <Minus aria-hidden />}
      </button>
      <output>{quantity}</output>
      <button
        type="button"
        className="k-btn k-btn--icon"
        aria-label="Jedna więcej"
        disabled={quantity >= most}
        onClick={() => onChange(quantity + 1)}
      >
        <Plus aria-hidden />
      </button>
    </fieldset>
  )
}
