/*
 * Shows a stored contract to somebody who may view but not edit it. All it needs comes in with the
 * contract, save the files, which Documents gets by the contract's id with changing switched off.
 * It takes the place of the form, so a fact added to the fields has to be added here too if
 * viewers are to see it.
 */
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Alert, ButtonLink, Facts, formatMoney, Row, Rows, Section } from '@/core/ui'
import { contractKinds, CONTRACTS, reminderKinds } from '../kinds'
import { Documents } from './Documents'
import type { Contract } from './useContractRecord'

/**
 * The kinds of contract and reminder are looked up by the stored value, so each value in use needs
 * its entry in contractKinds or reminderKinds. A reminder that is switched off shows that state in
 * place of its description.
 */
export function ContractFacts({ contract }: { contract: Contract }) {
  const { t } = useLanguage()
  // No end date means an indefinite contract and is shown as such. The cost is compared with null
  // and not merely tested for truth, so a cost of 0 is still formatted as money, while null gives
  // false in place of a value.
  const { contract_reminders: reminders, monthly_cost, end_date } = contract
  return (
    <>
      <Alert className="my-4">{t('access.viewOnlyMode')}</Alert>
      <Facts
        facts={[
          [t('serviceContracts.contractor'), contract.provider],
          [t('serviceContracts.contractType'), t(contractKinds[contract.contract_type])],
          [t('serviceContracts.contractNumber'), contract.contract_number],
          [t('serviceContracts.branch'), contract.branches?.name],
          [t('serviceContracts.startDate'), shortDay(contract.start_date)],
          [t('serviceContracts.endDate'), end_date ? shortDay(end_date) : t('serviceContracts.statusIndefinite')],
          [t('serviceContracts.monthlyCost'), monthly_cost !== null && formatMoney(monthly_cost)],
          [t('serviceContracts.notes'), contract.notes],
        ]}
      />
      <Section className="mt-8" title={t('serviceContracts.attachments')}>
        <Documents contractId={contract.id} canChange={false} />
      </Section>
      <Section title={t('serviceContracts.remindersList')}>
        {reminders.length === 0 ? (
          <p className="k-soft">{t('serviceContracts.noReminders')}</p>
        ) : (
          <Rows>
            {reminders.map(({ id, reminder_date, reminder_type, description, is_active }) => (
              <Row
                key={id}
                title={t(reminderKinds[reminder_type])}
                note={is_active ? description : t('serviceContracts.reminderOff')}
                value={shortDay(reminder_date)}
              />
            ))}
          </Rows>
        )}
      </Section>
      <ButtonLink className="mt-6" to={CONTRACTS}>
        {t('common.back')}
      </ButtonLink>
    </>
  )
}
