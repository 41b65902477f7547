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
  shown: number
  isDeleting: boolean
  onTickAll: () => void
  onTickNone: () => void
  onChangePrices: () => void
  onDelete: () => void
}) => (
  <div className="mb-2 flex flex-wrap items-center gap-2">
    <Badge>
      Zaznaczono: {ticked} / {shown}
    </Badge>
    <Button disabled={ticked === shown} onClick={onTickAll}>
      Zaznacz wszystkie
    </Button>
    <Button disabled={ticked === 0} onClick={onTickNone}>
      Odznacz
    </Button>
    <Button disabled={ticked === 0} onClick={onChangePrices}>
      Zmień ceny
    </Button>
    <Button variant="danger" disabled={ticked === 0 || isDeleting} busy={isDeleting} onClick={onDelete}>
      Usuń
    </Button>
  </div>
)
