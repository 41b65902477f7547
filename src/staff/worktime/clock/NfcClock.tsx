/*
 * Puts the time clock page together. The branches a person may use for work hours determine the
 * branch, the branch determines which clock is loaded, and the loaded clock goes to Punch together
 * with the person. Choosing another branch in the list runs the same path again. Until user,
 * organisation and branches are there, a spinner stands in place of the clock.
 */
import { useState } from 'react'
import { useAuth } from '@/auth'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded, PageHeader, Select, Spinner } from '@/core/ui'
import './clock.css'
import { Punch } from './Punch'
import { useTimeClock } from './useTimeClock'

const workHours = '/dashboard/work-hours'

/** Where employees register with their phones that they come and go. */
export default function NfcClock() {
  const { t } = useLanguage()
  const { user } = useAuth()
  const { currentOrganization } = useOrganization()
  const { hasModulePermission } = usePermissions()
  const {
    accessibleBranches: branches,
    canAccessAllBranches,
    loading,
    error,
    refresh,
  } = useUserBranches({ moduleName: 'work_hours', includeInactive: false })
  const [chosen, setChosen] = useState<string | null>(null)
  // The choice is looked up in the current list, so a branch that has dropped out of it gives way
  // to the first one. With no branches the id is undefined.
  const branchId = (branches.find(({ id }) => id === chosen) ?? branches[0])?.id
  // Called even without a branch, since hooks must run in the same order on each render.
  const clock = useTimeClock(branchId)
  // Decides where the person goes next and where the back link leads: without the right to view
  // work hours, the list is not offered.
  const isListOpen = hasModulePermission('work_hours', 'view')

  const content = () => {
    if (loading || !user || !currentOrganization) return <Spinner />
    // An error matters just as long as there is no branch. If a reload fails while one is known,
    // the clock stays usable.
    if (!branchId && error)
      return (
        <EmptyState
          title={t('nfcClock.branchesFailed')}
          action={<Button onClick={() => void refresh()}>{t('nfcScanner.again')}</Button>}
        />
      )
    if (!branchId) return <EmptyState title={t(`nfcClock.${canAccessAllBranches ? 'noneAvailable' : 'noBranches'}`)} />
    // The key makes Punch start afresh when the branch changes, so nothing it holds carries over
    // to another branch. The name falls back from the full name to the email address, then to an
    // empty text.
    return (
      <Loaded from={clock}>
        {(shown) => (
          <Punch
            key={branchId}
            clock={shown}
            branchId={branchId}
            user={{ id: user.id, organizationId: currentOrganization.id, name: shown.full_name || user.email || '' }}
            next={isListOpen ? workHours : null}
          >
            <Select
              aria-label={t('nfcClock.branch')}
              placeholder={t('nfcClock.chooseBranch')}
              value={branchId}
              onValueChange={setChosen}
              options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            />
          </Punch>
        )}
      </Loaded>
    )
  }
  // The header stands outside the content, so the way back remains while loading and after an
  // error.
  return (
    <>
      <PageHeader
        title={<span className="max-md:text-xl">{t('nfcClock.title')}</span>}
        note={<span className="max-lg:hidden">{t('nfcClock.about')}</span>}
        back={{ to: isListOpen ? workHours : '/dashboard', label: t('nfcClock.back') }}
      />
      {content()}
    </>
  )
}
