/*
 * Lists an employee's contracts, splitting them by isContractCurrent into open sections and a
 * history of folded ones. Both kinds show the same facts and the same tools, which are missing for
 * a user without the right to change contracts. Links to the form carry the present search
 * parameters along, so that the form can lead back to the same view. Removal is asked about first
 * and reports its result as a notice.
 */
import { shortDay } from '@/core/dates'
import { Plus, Trash } from 'lucide-react'
import { useSearchParams } from 'react-router'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Badge, ButtonLink, confirm, DropdownMenuItem, Loaded, More, notify, Section } from '@/core/ui'
import type { EmployeeHere } from '../documents/kinds'
import { ContractFacts } from './ContractFacts'
import { useContractRight } from './useContractRight'
import { isContractCurrent, useContracts, type Contract } from './useContracts'
import { contractTypes } from './words'

/** The contracts in force, and folded below them those that have expired. */
export default function EmployeeContractsTab(employee: EmployeeHere) {
  const { t } = useLanguage()
  const [address] = useSearchParams()
  const mayChange = useContractRight(employee.userId)
  const { contracts, remove } = useContracts(employee)
  // Empty without parameters, so that links do not end in a bare question mark; with
  // tab=employment it is ?tab=employment.
  const here = address.size ? `?${address}` : ''
  const contractForm = (id: string) => `/dashboard/employees/${employee.userId}/contract/${id}/edit${here}`

  // The question names the type and the first day, which tells apart two contracts of one type.
  // Declining ends here without a call to the backend.
  const askToRemove = async (contract: Contract) => {
    const question = {
      title: t('contracts.confirmDelete'),
      text: `${t(contractTypes[contract.contract_type])}, ${shortDay(contract.start_date)}`,
      action: t('contracts.deleteContract'),
    }
    if (!(await confirm(question))) return
    try {
      await remove(contract.id)
      notify.success(t('contracts.contractDeleted'))
    } catch (error) {
      // 23503 is PostgreSQL's code for a broken foreign key: other rows still point to the
      // contract, so it cannot be deleted. The user then reads that it is in use instead of the
      // database's message.
      const isUsed = (error as { code?: string }).code === '23503'
      notify.error(`${t('contracts.errorDeletingContract')}: ${isUsed ? t('contracts.isUsed') : failureText(error)}`)
    }
  }
  // Gives false without the right to change, which React draws as nothing, so callers need no
  // check of their own.
  const toolsOf = (contract: Contract) =>
    mayChange && (
      <span className="flex">
        <ButtonLink variant="plain" to={contractForm(contract.id)}>
          {t('contracts.editContract')}
        </ButtonLink>
        <ActionMenu>
          <DropdownMenuItem icon={Trash} danger onClick={() => void askToRemove(contract)}>
            {t('contracts.deleteContract')}
          </DropdownMenuItem>
        </ActionMenu>
      </span>
    )

  return (
    <Loaded from={contracts}>
      {(all) => {
        // The same test, negated, picks these, so a contract lands in exactly one of the two
        // lists. The history prints end_date as present, so isContractCurrent must count a
        // contract without an end date as current.
        const expired = all.filter((contract) => !isContractCurrent(contract))
        // Three cases for the lower section: with no contracts at all it has the plain title and
        // says there are none; with current ones alone it is titled as history and says none has
        // expired; otherwise it lists the expired ones.
        return (
          <>
            {all.filter(isContractCurrent).map((contract) => (
              <Section
                key={contract.id}
                title={
                  <>
                    {t(contractTypes[contract.contract_type])} <Badge>{t('contracts.current')}</Badge>
                  </>
                }
                tools={toolsOf(contract)}
              >
                <ContractFacts contract={contract} />
              </Section>
            ))}
            <Section
              title={t(all.length ? 'contracts.contractHistory' : 'contracts.contracts')}
              tools={
                mayChange && (
                  <ButtonLink
                    variant="plain"
                    icon={Plus}
                    to={`/dashboard/employees/${employee.userId}/contract/new${here}`}
                  >
                    {t('contracts.addContract')}
                  </ButtonLink>
                )
              }
            >
              {expired.length === 0 && (
                <p className="text-soft">{t(all.length ? 'contracts.noExpired' : 'contracts.noContracts')}</p>
              )}
              {expired.map((contract) => (
                <More
                  key={contract.id}
                  title={t(contractTypes[contract.contract_type])}
                  note={`${shortDay(contract.start_date)} – ${shortDay(contract.end_date!)}, ${t('contracts.expired')}`}
                  late
                >
                  <ContractFacts contract={contract} />
                  {toolsOf(contract)}
                </More>
              ))}
            </Section>
          </>
        )
      }}
    </Loaded>
  )
}
