import type { CategoryEntry } from '../../records/categories'
import type { StepOffer } from '../stepForm'
import type { StepProduct } from '../useSets'

/** What the parts of a step's form get. */
export interface OfferProps {
  offer: StepOffer
  categories: readonly CategoryEntry[]
  products: readonly StepProduct[]
  onChange: (changed: Partial<StepOffer>) => void
}
