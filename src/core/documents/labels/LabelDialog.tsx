/*
 * Shows the code of a label's address, lets the user copy that address, and on request saves the
 * label as a picture. The caller opens the dialog by passing a label and closes it by passing
 * null; `onClose` only asks for that. The code on the screen is drawn here from the address, while
 * the file comes from the label's own `draw`, so the two are made separately.
 */
import { Download } from 'lucide-react'
import type { ReactNode } from 'react'
import { CopyButton, saveFile } from '@/core/files'
import { isThisMachine } from '@/core/network'
import { failureOf } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  notify,
  useLast,
} from '@/core/ui'
import { drawCode } from '../codeDrawing'
import { CodePicture } from '../CodePicture'

export interface Label {
  /** Where the code leads. */
  address: string
  /** Whose label it is. */
  name: ReactNode
  fileName: string
  /**
   * Called anew on each press of the download button; a rejection ends up as a notice.
   */
  draw: () => Promise<Blob>
}

/** The code to stick on a thing, before it is downloaded as a picture. */
export function LabelDialog({
  label,
  title,
  note,
  onClose,
}: {
  label: Label | null
  title: string
  /** What a phone does that scans the code. */
  note: string
  onClose: () => void
}) {
  const { t } = useLanguage()
  // `open` follows `label` but the content follows `shown`, so the content need not vanish the
  // moment `label` turns null.
  const shown = useLast(label)
  if (!shown) return null
  const download = async () => {
    try {
      saveFile(await shown.draw(), shown.fileName)
    } catch (error) {
      notify.error(failureOf(error))
    }
  }
  return (
    <Dialog open={label !== null} onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
          <DialogDescription>{shown.name}</DialogDescription>
        </DialogHeader>
        <div className="grid justify-items-center gap-3 text-center">
          <CodePicture drawing={drawCode(shown.address)} size={200} label={title} />
          <p className="k-help">{note}</p>
          {isThisMachine() && <Alert variant="wait">{t('labels.onlyHere')}</Alert>}
        </div>
        <DialogFooter>
          <CopyButton text={shown.address} label={t('labels.copyLink')} copied={t('labels.linkCopied')} />
          <Button variant="primary" icon={Download} onClick={download}>
            {t('labels.download')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
