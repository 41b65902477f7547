/*
 * Shows the deals drawn for today as numbered links to their pages.
 */
import { useLanguage } from '@/core/texts'
import { Row, Rows, Section, SkeletonLines } from '@/core/ui'
import { DEALS } from '../shared/paths'
import { useDealRotationPreview } from './useRotation'

export function Today({ programId }: { programId: string }) {
  const { t } = useLanguage()
  // Until an answer is there the list is empty, so isLoading is asked first; otherwise the text
  // for an empty day would flash up.
  const { data: drawn = [], isLoading } = useDealRotationPreview(programId)
  // Places count from 0, so the first deal reads #1. A deal without a title shows its id.
  return (
    <Section title={t('loyalty.rotation.today')}>
      {isLoading ? (
        <SkeletonLines />
      ) : drawn.length ? (
        <Rows>
          {drawn.map(({ deal_id, deal_title }, place) => (
            <Row key={deal_id} title={`#${place + 1} ${deal_title || deal_id}`} to={`${DEALS}/${deal_id}`} />
          ))}
        </Rows>
      ) : (
        <p className="k-soft">{t('loyalty.rotation.nothingToday')}</p>
      )}
    </Section>
  )
}
