import type { LucideIcon } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  type CheckNode,
  CheckTree,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  SkeletonLines,
  tick,
} from '@/core/ui'

/** What the menu gives a dialog that adds something to it. */
export interface AddingProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  branchId: string
  isImporting: boolean
  onConfirm: (ids: string[]) => void
}

interface TreeChoiceProps extends Pick<AddingProps, 'isImporting' | 'onConfirm'> {
  title: string
  description: ReactNode
  /** A field above the tree that narrows it, and whether it does so now: then all that is left stands open. */
  search?: { field: ReactNode; isOn: boolean }
  nodes: readonly CheckNode[]
  isLoading: boolean
  /** Said when there is nothing to choose. */
  none: string
  action: string
  icon?: LucideIcon
  onClose: () => void
}

/** A dialog that begins anew, and reads what it offers, each time it is opened. */
export const AddingDialog = ({
  open,
  onOpenChange,
  children,
}: Omit<AddingProps, 'branchId' | 'isImporting' | 'onConfirm'> & { children: ReactNode }) => (
  <Dialog open={open} onOpenChange={onOpenChange}>
    <DialogContent size="large">{children}</DialogContent>
  </Dialog>
)

/** What is chosen from a tree, with the button that takes it over. */
export function TreeChoice(props: TreeChoiceProps) {
  const { t } = useLanguage()
  const { title, description, search, nodes, isLoading, none, action, icon, isImporting, onConfirm, onClose } = props
  const [chosen, setChosen] = useState<ReadonlySet<string>>(new Set())
  const [opened, setOpened] = useState<ReadonlySet<string>>(new Set())
  return (
    <>
      <DialogHeader>
        <DialogTitle>{title}</DialogTitle>
        <DialogDescription>{description}</DialogDescription>
      </DialogHeader>
      {search?.field}
      <div className={search ? 'h-[50vh] overflow-auto' : 'max-h-[50vh] min-h-40 overflow-auto'}>
        {isLoading ? (
          <SkeletonLines lines={6} />
        ) : nodes.length === 0 ? (
          <p className="py-6 text-soft">{none}</p>
        ) : (
          <CheckTree
            nodes={nodes}
            chosen={chosen}
            onChosen={setChosen}
            isOpen={(id) => search?.isOn || opened.has(id)}
            onTurn={(id) => setOpened(tick(opened, [id]))}
          />
        )}
      </div>
      <DialogFooter>
        <Button disabled={isImporting} onClick={onClose}>
          {t('deliveryMenu.cancel')}
        </Button>
        <Button
          variant="primary"
          icon={icon}
          busy={isImporting}
          disabled={chosen.size === 0 || isImporting}
          onClick={() => onConfirm([...chosen])}
        >
          {action}
          {chosen.size > 0 && ` (${chosen.size})`}
        </Button>
      </DialogFooter>
    </>
  )
}
