/*
 * Puts a question about a product into a dialog beside the bill. It has no open state of its own:
 * it is open for as long as it is rendered, and a wish to close goes to closeChoice.
 */
import type { ReactNode, RefObject } from 'react'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/core/ui'
import { closeChoice } from './choice'

/** Covers the tiles while the cashier is asked; the bill stays in sight. */
export const ChoiceDialog = ({
  title,
  about,
  size,
  closeOnEscape,
  initialFocus,
  children,
}: {
  title: ReactNode
  about?: ReactNode
  size?: 'medium' | 'large'
  /**
   * Left out, it is passed on as undefined, which leaves the decision to DialogContent.
   */
  closeOnEscape?: boolean
  initialFocus?: RefObject<HTMLElement | null>
  children: ReactNode
}) => (
  <Dialog open onOpenChange={closeChoice}>
    <DialogContent beside="bill" size={size} closeOnEscape={closeOnEscape} initialFocus={initialFocus}>
      <DialogHeader>
        <DialogTitle>{title}</DialogTitle>
        {about && <DialogDescription>{about}</DialogDescription>}
      </DialogHeader>
      {children}
    </DialogContent>
  </Dialog>
)
