import { Copy } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, notify } from '@/core/ui'

/** Copies a text; a page that was not served safely has no clipboard, and then there is no button. */
export function CopyButton({ text, label, copied }: { text: string; label: string; copied: string }) {
  const { t } = useLanguage()
  if (!navigator.clipboard) return null
  const copy = async () => {
    try {
      await navigator.clipboard.writeText(text)
      notify.success(copied)
    } catch {
      notify.error(t('common.notCopied'))
    }
  }
  return (
    <Button icon={Copy} onClick={copy}>
      {label}
    </Button>
  )
}
