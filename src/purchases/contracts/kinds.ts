/**
 * Maps the stored contract and reminder kinds to their text keys, and names the paths of the
 * contract screens. The kinds also feed the form's enums and the list's type filter, so a kind
 * added here reaches them without further changes.
 */
export const contractKinds = {
  energy: 'serviceContracts.typeEnergy',
  water: 'serviceContracts.typeWater',
  gas: 'serviceContracts.typeGas',
  internet: 'serviceContracts.typeInternet',
  phone: 'serviceContracts.typePhone',
  rent: 'serviceContracts.typeRent',
  lease: 'serviceContracts.typeLease',
  insurance: 'serviceContracts.typeInsurance',
  other: 'serviceContracts.typeOther',
} as const
export type ContractKind = keyof typeof contractKinds

export const reminderKinds = {
  renewal: 'serviceContracts.reminderTypeRenewal',
  expiration: 'serviceContracts.reminderTypeExpiration',
  payment: 'serviceContracts.reminderTypePayment',
  other: 'serviceContracts.reminderTypeOther',
} as const

/**
 * These two paths are written out again in routes.ts and must agree with it.
 */
export const CONTRACTS = '/dashboard/contracts'
export const CONTRACT_FORM = '/dashboard/contracts/form'
