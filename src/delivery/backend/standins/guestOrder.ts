export interface GuestDish {
  /** the dish as the restaurant's till names it to the platform */
  ref: string
  name: string
  /** in grosze, without what is chosen with it */
  price: number
  quantity?: number
  /** for its bottle or can, in grosze; only Wolt names it */
  deposit?: number
  /** extras, sizes and the parts of a combo, each for one dish */
  options?: { group: string; ref: string; name: string; price?: number; quantity?: number }[]
  /** ingredients that the guest leaves out, such as "Ogórek" */
  without?: string[]
}

/** What somebody orders, before a platform puts it into its own form. */
export interface GuestOrder {
  /** the restaurant as the platform knows it */
  shop: string
  dishes: GuestDish[]
  allergy?: string
  wish?: string
  guest?: string
  address?: string
  /** who brings it; the platform's courier, unless it says otherwise */
  comes?: 'by own courier' | 'by the guest'
  /** for later */
  wantedAt?: Date
  isPaidInCash?: boolean
  /** what the guest pays for the delivery, in grosze */
  fee?: number
  /** of a company that wants an invoice; only Wolt asks for it */
  nip?: string
  /** Wolt takes some orders in the restaurant's name */
  isTakenByPlatform?: boolean
}

/** What one of the dish costs with all that was chosen. */
export const priceWithOptions = ({ price, options = [] }: GuestDish) =>
  options.reduce((sum, option) => sum + (option.price ?? 0) * (option.quantity ?? 1), price)

export const totalOf = ({ dishes }: GuestOrder) =>
  dishes.reduce((sum, dish) => sum + priceWithOptions(dish) * (dish.quantity ?? 1), 0)
