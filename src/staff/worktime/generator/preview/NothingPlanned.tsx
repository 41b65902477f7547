/*
 * Turns an empty result into a list of reasons, with links to the pages where they can be mended.
 * The outcome is either a word, which gives one fixed reason, or a whole preview, whose counts and
 * gaps are searched for several reasons at once. Both ways end in the same list, which shows a
 * reason to everybody but its links only to those who may view the module they lead to.
 */
import { Link } from 'react-router'
import { useActionPermissions } from '@/core/permissions'
import { type TextKey, type Translate, useLanguage } from '@/core/texts'
import type { Outcome, Preview } from '../buildGeneratorPreview'

interface Reason {
  /**
   * Also the key of its list item, so a text may stand only once in a list.
   */
  text: TextKey
  /** What has to be opened to mend it. */
  module?: 'branches' | 'employees'
  /**
   * Drawn only together with a module, since the right to view is asked for that module.
   */
  ways?: { to: string; label: string }[]
}

const toEmployees = (t: Translate) => ({
  module: 'employees' as const,
  ways: [{ to: '/dashboard/employees', label: t('autoGenerator.openEmployees') }],
})

function useReasonsOf({ branchId, stats, gaps, silent }: Preview): Reason[] {
  const { t } = useLanguage()
  const branch = (tab: string, label: TextKey) => [
    { to: `/dashboard/branches/${branchId}?tab=${tab}`, label: t(label) },
  ]
  // Several of these can hold at once, and they are shown in this order. A check that does not
  // hold leaves false, which is filtered out below. Where nobody has preferences, each silent
  // employee gets a link to his own page.
  const reasons: (Reason | false)[] = [
    !stats.requirements && {
      text: 'autoGenerator.noStaffingRequirements',
      module: 'branches',
      ways: branch('staffing', 'autoGenerator.enterNeed'),
    },
    !stats.isOpen && {
      text: 'autoGenerator.branchClosedAllDays',
      module: 'branches',
      ways: branch('hours', 'autoGenerator.enterHours'),
    },
    !stats.withPrefs && {
      text: 'autoGenerator.noEmployeePreferences',
      module: 'employees',
      ways: silent.map(({ user_id, full_name }) => ({
        to: `/dashboard/employees/${user_id}?tab=work-hours`,
        label: full_name || '?',
      })),
    },
    stats.lacksPositions && { text: 'autoGenerator.checkPositions', ...toEmployees(t) },
  ]
  const found = reasons.filter((reason) => reason !== false)
  // The gaps decide only when no other cause was found: with gaps left nobody was free, without
  // them there was nothing more to cover.
  return found.length ? found : [{ text: gaps.length ? 'autoGenerator.nobodyFree' : 'autoGenerator.allCovered' }]
}

/** Why no shift could be planned, each reason with the way to where it is mended. */
export function NothingPlanned({ outcome }: { outcome: Outcome }) {
  const { t } = useLanguage()
  if (outcome === 'past') return <Reasons reasons={[{ text: 'autoGenerator.monthIsOver' }]} />
  // Once both words are ruled out, the outcome can only be a preview.
  if (outcome !== 'nobody') return <ReasonsOf preview={outcome} />
  return <Reasons reasons={[{ text: 'autoGenerator.noActiveEmployees', ...toEmployees(t) }]} />
}

/**
 * A component of its own because its reasons come from a hook, which must not be called behind the
 * early returns above.
 */
const ReasonsOf = ({ preview }: { preview: Preview }) => <Reasons reasons={useReasonsOf(preview)} />

function Reasons({ reasons }: { reasons: readonly Reason[] }) {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  return (
    <section className="k-draft__how">
      <h3>{t('autoGenerator.noEntriesWarning')}</h3>
      <ul>
        {reasons.map(({ text, module, ways = [] }) => (
          <li key={text}>
            {t(text)}
            {module && canPerformAction(module, 'view') && (
              <span>
                {ways.map(({ to, label }) => (
                  <Link key={to} to={to}>
                    {label}
                  </Link>
                ))}
              </span>
            )}
          </li>
        ))}
      </ul>
    </section>
  )
}
