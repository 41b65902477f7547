import { useQuery } from '@tanstack/react-query'
import { CodePicture } from '@/core/documents/CodePicture'
import { useLanguage } from '@/core/texts'

/** A text that a phone reads from the screen. */
export function QrCanvas({ text }: { text: string }) {
  const { t } = useLanguage()
  const { data: drawing } = useQuery({
    queryKey: ['wa-code', text],
    queryFn: async () => (await import('@/core/documents/codeDrawing')).drawCode(text, 2, 'M'),
    gcTime: 0,
    // the last code stays until the next one is drawn
    placeholderData: (before) => before,
  })
  return drawing ? <CodePicture drawing={drawing} size={280} label={t('notices.accounts.code')} /> : null
}
