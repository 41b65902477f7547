import { Trash2 } from 'lucide-react'
import type { QRMenuCartItem } from '../records'

/** A dish in the cart that can no longer be ordered, with the way out. */
export const Gone = ({ item, onRemove }: { item: QRMenuCartItem; onRemove: () => void }) => (
  <small className="g-gone">
    Niedostępne.
    <button type="button" aria-label={`Usuń z koszyka: ${item.product_name}`} onClick={onRemove}>
      <Trash2 aria-hidden /> Usuń z koszyka
    </button>
  </small>
)
