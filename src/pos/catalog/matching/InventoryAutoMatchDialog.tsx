/*
 * Frames the matching of a branch's menu to its stock and decides what stands inside the frame.
 * The inner component loads the proposed rows together with the stock and hands both to the table,
 * or shows a short text when the branch has no stock products to choose from.
 */
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Loaded,
} from '@/core/ui'
import type { TabDialogProps } from '../products/dialogs'
import { MatchTable } from './MatchTable'
import { useMatching } from './useMatching'

/** What each sale takes off the stock, for the whole menu in one table. */
export default function InventoryAutoMatchDialog({ open, onOpenChange, branchId }: TabDialogProps) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size="full">
        <DialogHeader>
          <DialogTitle>{t('pos.autoMatchTitle')}</DialogTitle>
          <DialogDescription>{t('pos.autoMatchDesc')}</DialogDescription>
        </DialogHeader>
        <Matching branchId={branchId} />
        <DialogFooter>
          <DialogClose>
            <Button>{t('common.close')}</Button>
          </DialogClose>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}

/**
 * The data is asked for here and not in the dialog above, so loading begins when this part of the
 * content is mounted, not whenever the dialog component is drawn.
 */
function Matching({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  return (
    <Loaded from={useMatching(branchId)}>
      {({ rows, stock }) =>
        stock.length > 0 ? (
          <MatchTable branchId={branchId} proposed={rows} stock={stock} />
        ) : (
          <p className="k-empty text-soft">{t('pos.noWarehouseProducts')}</p>
        )
      }
    </Loaded>
  )
}
