import { Link } from 'react-router'
import { useActionPermissions } from '@/core/permissions'
import { type TextIn, useLanguage } from '@/core/texts'
import type { Preview } from '../buildGeneratorPreview'

interface Reason {
  text: TextIn<'autoGenerator'>
  to?: string
  link?: TextIn<'autoGenerator'>
}

/** Why no shift could be planned, each reason with the way to where it is mended. */
export function NothingPlanned({ preview: { branchId, stats, gaps, silent } }: { preview: Preview }) {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  const branch = `/dashboard/branches/${branchId}`
  const canOpenBranch = canPerformAction('branches', 'view')
  const canOpenPeople = canPerformAction('employees', 'view')
  const isSilent = stats.withPrefs === 0
  const possible: (Reason | false)[] = [
    !stats.requirements && { text: 'noStaffingRequirements', to: `${branch}?tab=staffing`, link: 'enterNeed' },
    !stats.isOpen && { text: 'branchClosedAllDays', to: `${branch}?tab=hours`, link: 'enterHours' },
    isSilent && { text: 'noEmployeePreferences' },
    stats.lacksPositions && { text: 'checkPositions' },
  ]
  const reasons = possible.filter((reason) => reason !== false)
  if (!reasons.length) reasons.push({ text: gaps.length ? 'nobodyFree' : 'allCovered' })
  return (
    <section className="k-draft__how">
      <h3>{t('autoGenerator.noEntriesWarning')}</h3>
      <ul>
        {reasons.map(({ text, to, link }) => (
          <li key={text}>
            {t(`autoGenerator.${text}`)}{' '}
            {to && link && canOpenBranch && <Link to={to}>{t(`autoGenerator.${link}`)}</Link>}
            {text === 'noEmployeePreferences' && canOpenPeople && (
              <ul>
                {silent.map(({ user_id, full_name }) => (
                  <li key={user_id}>
                    <Link to={`/dashboard/employees/${user_id}?tab=work-hours`}>{full_name || '?'}</Link>
                  </li>
                ))}
              </ul>
            )}
          </li>
        ))}
      </ul>
    </section>
  )
}
