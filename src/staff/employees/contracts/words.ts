/** keys of texts */
export const contractTypes = {
  umowa_o_prace: 'contractForm.employmentContract',
  umowa_zlecenie: 'contractForm.mandateContract',
  umowa_o_dzielo: 'contractForm.workContract',
  inne: 'contractForm.otherContract',
} as const

/**
 * Keys of texts as well, by how a contract pays: one sum a month or a rate per hour.
 */
export const paymentTypes = {
  monthly: 'contractForm.fixedMonthly',
  hourly: 'contractForm.hourlyRate',
} as const
