/*
 * Shows the first eight people in one table and the others in a second behind a fold, each grouped
 * by branch. Nothing here sorts, so the order is the one the data comes in. The last 7 days decide
 * a person's colour and icon, while the 30 days are only shown beside them.
 */
import { groupBy } from '@/core/groupBy'
import { useLanguage } from '@/core/texts'
import { cx, More } from '@/core/ui'
import { formatPercent } from '../../../shared/percent'
import { upsellLevel, upsellPercent } from '../../../shared/upselling'
import { LEVELS } from './levels'
import type { TeamMember } from './upselling'

/** So many people can be taken in at a glance. */
const AT_ONCE = 8

/** Everybody's last 7 and 30 days, by the branch in which he sells the most, the best first. */
export function UpsellTeamTable({
  team,
  threshold,
  isCounted,
}: {
  team: readonly TeamMember[]
  /**
   * In percent, on the same scale as the result of upsellPercent.
   */
  threshold: number
  isCounted: boolean
}) {
  const { t } = useLanguage()
  // Checked before the length, so that a team which is not counted is not reported as one without
  // data.
  if (!isCounted) return <p className="k-soft text-sm">{t('dashboard.upsell.notCounted')}</p>
  if (team.length === 0) return <p className="k-soft text-sm">{t('dashboard.upsell.noTeamData')}</p>
  // The cut comes before the grouping, so a branch can appear in both tables: ten people of one
  // branch give its heading over eight rows, and again over two behind the fold.
  const rest = team.slice(AT_ONCE)
  return (
    <>
      <People people={team.slice(0, AT_ONCE)} threshold={threshold} />
      {rest.length > 0 && (
        <More title={t('dashboard.andMore', { count: rest.length })} late>
          <People people={rest} threshold={threshold} />
        </More>
      )}
    </>
  )
}

/**
 * The fixed layout takes column widths from the header and not from the content, which keeps the
 * columns of both tables in line.
 */
function People({ people, threshold }: { people: readonly TeamMember[]; threshold: number }) {
  const { t } = useLanguage()
  return (
    <table className="w-full table-fixed text-sm leading-5">
      <thead className="text-left text-xs text-soft">
        <tr className="[&>th]:py-1 [&>th]:font-medium">
          <th>{t('dashboard.upsell.person')}</th>
          <th className="w-25 text-right sm:w-30">{t('dashboard.upsell.days', { count: 7 })}</th>
          <th className="w-28 text-right sm:w-30">{t('dashboard.upsell.days', { count: 30 })}</th>
          <th className="w-7">
            <span className="sr-only">{t('dashboard.upsell.status')}</span>
          </th>
        </tr>
      </thead>
      {[...groupBy(people, ({ branch_name }) => branch_name)].map(([branch, own]) => (
        <tbody key={branch}>
          <tr>
            <th colSpan={4} scope="rowgroup" className="pt-2 pb-1 text-left text-xs font-semibold text-soft">
              {branch}
            </th>
          </tr>
          {own.map((person) => (
            <Person key={person.employee_id} person={person} threshold={threshold} />
          ))}
        </tbody>
      ))}
    </table>
  )
}

function Person({ person, threshold }: { person: TeamMember; threshold: number }) {
  const { t } = useLanguage()
  const { employee_name, main_7d, upsell_7d, main_30d, upsell_30d } = person
  // Without sales in the 7 days there is no level, which is not the same as the lowest one: the
  // row then has a dash in place of the icon. With 6 of 20 the share is 30, and that is held
  // against the threshold.
  const level = main_7d > 0 ? upsellLevel(upsellPercent(upsell_7d, main_7d), threshold) : null
  // A null level passes through, so the share below gets no colour. The icon is hidden from screen
  // readers, which is why the level is also written out next to it.
  const look = level && LEVELS[level]
  return (
    <tr className="border-t border-line [&>td]:py-1.5">
      <td className="font-semibold wrap-break-word">{employee_name}</td>
      <Share upsell={upsell_7d} main={main_7d} className={look?.colour} />
      <Share upsell={upsell_30d} main={main_30d} />
      <td className="text-right">
        {look ? (
          <>
            <look.Icon aria-hidden className={cx('ml-auto size-4', look.colour)} />
            <span className="sr-only">{t(`dashboard.upsell.levels.${level}`)}</span>
          </>
        ) : (
          '—'
        )}
      </td>
    </tr>
  )
}

/**
 * The dash keeps having no sales apart from a share of zero: 0 of 12 is still written as a
 * percentage with 0/12 beside it.
 */
const Share = ({ upsell, main, className }: { upsell: number; main: number; className?: string }) => (
  <td className="text-right whitespace-nowrap">
    {main > 0 ? (
      <>
        <b className={className}>{formatPercent(upsellPercent(upsell, main))}</b>{' '}
        <span className="text-xs text-soft">
          {upsell}/{main}
        </span>
      </>
    ) : (
      '—'
    )}
  </td>
)
