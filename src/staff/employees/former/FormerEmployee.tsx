/*
 * Shows an administrator what is still kept of one person who has left: personal data, contracts
 * and documents. The outer component checks the role and takes the person from the address; Known
 * loads the record and spreads it over the sections. Blanking and erasing come from the same hook
 * as the record and are passed down as callbacks. Both ask first and then report how it went, but
 * blanking stays on the page while erasing leads back to the list.
 */
import { Eraser, Trash2 } from 'lucide-react'
import { useNavigate, useParams } from 'react-router'
import { getPolishToday, shortDay } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { failureOf } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, confirm, EmptyState, Facts, Loaded, More, notify, PageHeader, Section } from '@/core/ui'
import { ContractFacts } from '../contracts/ContractFacts'
import { useContracts } from '../contracts/useContracts'
import { contractTypes } from '../contracts/words'
import { DocumentFiles } from '../documents/DocumentFiles'
import { documentKinds, type DocumentTable, type EmployeeHere } from '../documents/kinds'
import { FORMER, type FormerEmployee as Former, useFormerEmployee } from './useFormer'

/** What the company still knows of somebody who has left, and the ways to let go of it. */
export default function FormerEmployee() {
  const { t } = useLanguage()
  // The ! relies on this page being mounted under a route that has an employeeId parameter.
  const userId = useParams().employeeId!
  const { currentOrganization, isAdministrator } = useOrganization()
  // Without a current organization the check fails too, so the page for missing permission shows
  // then as well. The key mounts Known anew when the address moves to another person.
  if (currentOrganization && isAdministrator)
    return <Known key={userId} userId={userId} organizationId={currentOrganization.id} />
  return (
    <>
      <PageHeader title={t('former.title')} back={{ to: '/dashboard/employees', label: t('employee.backToList') }} />
      <EmptyState title={t('common.noPermission')} />
    </>
  )
}

function Known(employee: EmployeeHere) {
  const { t } = useLanguage()
  const { found, blank, erase } = useFormerEmployee(employee)
  // The header stands outside Loaded, so the record may not be there yet; until then the title is
  // empty and the note is left out.
  const person = found.data
  const note = person?.left_on ? `${t('former.leftOn')} ${shortDay(person.left_on)}` : undefined
  // Every kind of document is shown closed: files can be opened and, with the right to their kind,
  // renamed or removed, but none can be added. Only the general kind gets a text for an empty
  // list, so somebody without files sees that text once and not once for each kind.
  return (
    <>
      <PageHeader
        title={person ? (person.full_name ?? t('employees.noName')) : ''}
        note={note}
        back={{ to: FORMER, label: t('former.back') }}
      />
      <Loaded from={found}>
        {(known) => (
          <div className="grid grid-cols-1 items-start gap-x-16 gap-y-9 lg:grid-cols-2">
            <div>
              <PersonalData person={known} onBlank={blank} />
              <Erasure person={known} onErase={erase} />
            </div>
            <div>
              <Contracts {...employee} />
              <Section title={t('former.documents')}>
                <div className="grid gap-4">
                  {(Object.keys(documentKinds) as DocumentTable[]).map((table) => (
                    <DocumentFiles
                      key={table}
                      table={table}
                      isClosed
                      {...(table === 'employee_documents' && { empty: t('employee.nothingThere') })}
                      {...employee}
                    />
                  ))}
                </div>
              </Section>
            </div>
          </div>
        )}
      </Loaded>
    </>
  )
}

function PersonalData({ person, onBlank }: { person: Former; onBlank: () => Promise<void> }) {
  const { t } = useLanguage()
  // Facts without a value are dropped, so the length also tells whether there is anything to
  // blank. If only a phone number is left, one fact and the button show; if nothing is left, a
  // sentence takes the place of both. The name is not counted among these facts.
  const known = [
    [t('employee.phone'), person.phone],
    [t('employee.birthDate'), person.birth_date && shortDay(person.birth_date)],
    [t('employee.pesel'), person.pesel],
    [t('employee.documentNumber'), person.id_number],
    [t('employee.residenceAddress'), person.address],
    [t('employee.bankAccountNumber'), person.bank_account_number],
  ].filter((fact): fact is [string, string] => Boolean(fact[1]))
  const ask = async () => {
    const question = { title: t('former.blankQuestion'), text: t('former.blankText'), action: t('former.blank') }
    // Nothing has been sent up to here, so a refused question leaves the data as they are.
    if (!(await confirm(question))) return
    try {
      await onBlank()
      notify.success(t('former.blanked'))
    } catch (error) {
      notify.error(failureOf(error))
    }
  }
  return (
    <Section title={t('former.personal')}>
      {known.length === 0 ? (
        <p className="text-soft">{t('former.nothingKept')}</p>
      ) : (
        <>
          <Facts facts={known} />
          <Button className="mt-4" icon={Eraser} onClick={ask}>
            {t('former.blank')}
          </Button>
        </>
      )}
    </Section>
  )
}

function Contracts(employee: EmployeeHere) {
  const { t } = useLanguage()
  // Only the query is taken from the hook and not its remove, so contracts can be read here but
  // not deleted.
  const { contracts } = useContracts(employee)
  return (
    <Section title={t('contracts.contracts')}>
      <Loaded from={contracts}>
        {(all) =>
          all.length === 0 ? (
            <p className="text-soft">{t('contracts.noContracts')}</p>
          ) : (
            all.map((contract) => (
              <More
                key={contract.id}
                title={t(contractTypes[contract.contract_type])}
                note={shortDay(contract.start_date)}
              >
                <ContractFacts contract={contract} />
              </More>
            ))
          )
        }
      </Loaded>
    </Section>
  )
}

function Erasure({ person, onErase }: { person: Former; onErase: () => Promise<void> }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { kept_until } = person
  // The last day still belongs to the time of keeping: with 31 December as kept_until, the button
  // first shows on 1 January. Without a date erasing is never due, and the text shows a dash for
  // the day.
  const isDue = kept_until !== null && kept_until < getPolishToday()
  const ask = async () => {
    const name = person.full_name ?? t('employees.noName')
    const question = {
      title: t('former.eraseQuestion', { name }),
      text: t('former.eraseText'),
      action: t('former.erase'),
    }
    if (!(await confirm(question))) return
    try {
      await onErase()
    } catch (error) {
      // Returning here keeps a failed erasure from being reported as done and leaves the
      // administrator on the page, where it can be tried again.
      return void notify.error(failureOf(error))
    }
    notify.success(t('former.erased'))
    void navigate(FORMER)
  }
  return (
    <Section className="mt-9" title={t('former.erase')}>
      <p className="mb-4 text-soft">
        {isDue ? t('former.eraseText') : t('former.keptUntil', { day: kept_until ? shortDay(kept_until) : '—' })}
      </p>
      {isDue && (
        <Button variant="danger" icon={Trash2} onClick={ask}>
          {t('former.erase')}
        </Button>
      )}
    </Section>
  )
}
