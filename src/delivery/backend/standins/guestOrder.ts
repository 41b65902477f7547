export interface GuestDish {
  /** the dish as the restaurant's till names it to the platform */
  ref: string
  name: string
  /** in grosze, without what is chosen with it */
  price: number
  quantity?: number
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
  /** by the platform's courier, unless it says otherwise */
  comes?: 'with own courier' | 'to the guest who fetches it'
  /** for later */
  wantedAt?: Date
  isPaidInCash?: boolean
  /** of a company that wants an invoice; only Wolt asks for it */
  nip?: string
}
