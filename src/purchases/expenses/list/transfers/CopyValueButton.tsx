import { Check, Copy } from 'lucide-react'
import { useEffect, useState } from 'react'
import { copyText } from '@/core/copyText'
import { useLanguage } from '@/core/texts'
import { IconButton, notify } from '@/core/ui'

/** Copies one entry of a transfer. It says so only once the clipboard has it: else an older text would be pasted. */
export function CopyValueButton({ value, label, onCopied }: { value: string; label: string; onCopied: () => void }) {
  const { t } = useLanguage()
  const [isCopied, setCopied] = useState(false)
  useEffect(() => {
    if (!isCopied) return
    const timer = setTimeout(setCopied, 1500, false)
    return () => clearTimeout(timer)
  }, [isCopied])
  const copy = async () => {
    if (!(await copyText(value))) return notify.error(t('expenses.transfers.notCopied', { what: label }))
    onCopied()
    setCopied(true)
    notify.success(t('expenses.transfers.copied', { what: label }))
  }
  return (
    <IconButton icon={isCopied ? Check : Copy} label={t('expenses.transfers.copy', { what: label })} onClick={copy} />
  )
}
