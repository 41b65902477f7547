import { useState } from 'react'
import { Dialog, DialogContent } from '@/core/ui'
import { wholePhone } from '../wholePhone'
import { DocumentScan } from './DocumentScan'

export type DocumentScannerDialogProps = {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** A picture. */
  file: File | null
  onScanComplete: (scan: File) => void
  onSkip: () => void
}

/** Makes an upright, readable JPEG of a photographed document: first its corners, then its light. */
export function DocumentScannerDialog({ open, onOpenChange, file, ...rest }: DocumentScannerDialogProps) {
  // a dialog that fades away still shows its picture; another picture starts at the beginning
  const [shown, setShown] = useState({ file, round: 0 })
  if (file && file !== shown.file) setShown({ file, round: shown.round + 1 })
  const isOpen = open && file !== null
  return (
    <Dialog open={isOpen} onOpenChange={onOpenChange}>
      <DialogContent size="large" className={wholePhone}>
        {shown.file && (
          <DocumentScan
            key={shown.round}
            {...rest}
            file={shown.file}
            isOpen={isOpen}
            onClose={() => onOpenChange(false)}
          />
        )}
      </DialogContent>
    </Dialog>
  )
}
