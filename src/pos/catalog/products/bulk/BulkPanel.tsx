/*
 * Shows how many products are ticked and offers to tick all or none, change prices or delete. It
 * knows only the two counts; which products are meant, and any question before deleting, is up to
 * the caller.
 */
import { useLanguage } from '@/core/texts'
import { Badge, Button } from '@/core/ui'

/** What is done to all ticked products at once. */
export const BulkPanel = ({
  ticked,
  shown,
  isDeleting,
  onTickAll,
  onTickNone,
  onChangePrices,
  onDelete,
}: {
  ticked: number
  /**
   * The number of products in the list as filtered now, which ticking all refers to.
   */
  shown: number
  /**
   * Locks just the delete button.
   */
  isDeleting: boolean
  onTickAll: () => void
  onTickNone: () => void
  onChangePrices: () => void
  onDelete: () => void
}) => {
  const { t } = useLanguage()
  return (
    <div className="mb-2 flex flex-wrap items-center gap-2">
      <Badge>
        {t('posConfig.bulk.ticked')} {ticked} / {shown}
      </Badge>
      <Button disabled={ticked === shown} onClick={onTickAll}>
        {t('posConfig.page.selectAll')}
      </Button>
      <Button disabled={ticked === 0} onClick={onTickNone}>
        {t('posConfig.page.deselect')}
      </Button>
      <Button disabled={ticked === 0} onClick={onChangePrices}>
        {t('posConfig.bulk.changePrices')}
      </Button>
      <Button variant="danger" disabled={ticked === 0 || isDeleting} busy={isDeleting} onClick={onDelete}>
        {t('common.delete')}
      </Button>
    </div>
  )
}
