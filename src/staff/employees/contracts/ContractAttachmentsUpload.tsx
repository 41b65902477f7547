/*
 * Lets the user choose up to ten files in a dialog and stores them one by one as attachments of a
 * contract. The chosen files live in this component's state, and each leaves it once stored. The
 * dialog therefore closes empty after success and stays open with the rest after a failure.
 */
import { useQueryClient } from '@tanstack/react-query'
import { Upload } from 'lucide-react'
import { useState } from 'react'
import { FileUploadDropzone } from '@/core/files'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
  notify,
} from '@/core/ui'
import { storeContractAttachment, type ContractHere } from './storeContractAttachment'

/** Adds the signed contract and whatever belongs to it. */
export function ContractAttachmentsUpload(contract: ContractHere) {
  const { t } = useLanguage()
  const client = useQueryClient()
  const [isOpen, setOpen] = useState(false)
  const [files, setFiles] = useState<File[]>([])

  const add = async () => {
    try {
      // Goes through the list as it was at the click, one file at a time. If the second of three
      // fails, the first is stored and gone from the dialog, while the second and third wait for
      // another try.
      for (const file of files) {
        await storeContractAttachment(contract, file)
        // what is stored is not sent again when a later file fails
        setFiles((left) => left.filter((one) => one !== file))
      }
      notify.success(t('contractAttachmentsUpload.success'))
      setOpen(false)
    } catch (error) {
      notify.error(`${t('contractAttachmentsUpload.errorPrefix')} ${failureText(error)}`)
    }
    // Runs after a failure too, because some files may have been stored before it and the list of
    // attachments must show them.
    void client.invalidateQueries({ queryKey: ['contract-attachments', contract.contractId] })
  }
  return (
    <Dialog open={isOpen} onOpenChange={setOpen}>
      <DialogTrigger>
        <Button variant="plain" icon={Upload}>
          {t('contractAttachmentsUpload.addButton')}
        </Button>
      </DialogTrigger>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('contractAttachmentsUpload.title')}</DialogTitle>
        </DialogHeader>
        <FileUploadDropzone files={files} onFilesChange={setFiles} maxFiles={10} />
        <DialogFooter>
          <DialogClose>
            <Button>{t('contractAttachmentsUpload.cancel')}</Button>
          </DialogClose>
          <Button variant="primary" disabled={files.length === 0} onClick={add}>
            {t('contractAttachmentsUpload.add')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
