/*
 * Lays out one contract as pairs of label and value, for reading only. Position, department and
 * additional information turn into false when empty, so Facts has to skip such entries. Which pay
 * is shown follows payment_type alone, so a salary kept in an hourly contract does not appear.
 */
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Facts, formatAmount, formatMoney } from '@/core/ui'
import { ContractAttachmentsPopover } from '@/purchases'
import type { Contract } from './useContracts'
import { paymentTypes } from './words'

/** What was agreed in one contract. */
export function ContractFacts({ contract }: { contract: Contract }) {
  const { t } = useLanguage()
  const { payment_type, salary_amount, contract_hourly_rates: rates } = contract
  // Stands alone when no amount is known: a null salary or an empty list of rates. A salary of 0
  // is not null and is still shown as an amount.
  const pay = t(paymentTypes[payment_type])
  // A contract without an end date runs for an indefinite time, and the period says so instead of
  // giving a second day.
  const end = contract.end_date ? shortDay(contract.end_date) : t('contracts.indefinite')
  return (
    <Facts
      facts={[
        [t('contracts.period'), `${shortDay(contract.start_date)} – ${end}`],
        Boolean(contract.position) && [t('contracts.position'), contract.position],
        Boolean(contract.department) && [t('contracts.department'), contract.department],
        payment_type === 'monthly'
          ? [t('contracts.salary'), salary_amount === null ? pay : `${formatMoney(salary_amount)}, ${pay}`]
          : [
              t('contracts.hourlyRates'),
              rates.length === 0
                ? pay
                : rates.map(({ id, rate_name, hourly_rate, is_active }) => (
                    <div key={id} className={is_active ? undefined : 'text-soft'}>
                      <b>{formatAmount(hourly_rate)} zł/h</b> {rate_name}
                      {!is_active && `, ${t('hourlyRates.inactive')}`}
                    </div>
                  )),
            ],
        Boolean(contract.additional_info) && [t('contracts.additionalInfo'), contract.additional_info],
        [t('contracts.attachments'), <ContractAttachmentsPopover key={contract.id} contractId={contract.id} />],
      ]}
    />
  )
}
