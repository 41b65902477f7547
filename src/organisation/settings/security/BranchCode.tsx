/*
 * Draws the code that useBranchCode supplies and the seconds it has left, or nothing when the hook
 * has nothing to show.
 */
import { useLanguage } from '@/core/texts'
import { Progress, Section } from '@/core/ui'
import { CODE_SECONDS, useBranchCode } from './useBranchCode'

/** On a trusted device: what colleagues type on their own phones to sign in. */
export function BranchCode() {
  const { t } = useLanguage()
  const shown = useBranchCode()
  if (!shown) return null
  // A code 123456 is drawn as "123 456", and dashes hold the place while there is none. The bar is
  // full at CODE_SECONDS and changes its tone at 5 seconds or fewer.
  const { branch, code, left } = shown
  return (
    <Section title={t('settings.branchCode.title')}>
      <p className="text-soft">{t('settings.branchCode.device', { branch: branch || t('common.branch') })}</p>
      <p className="my-3 text-4xl font-bold tracking-widest tabular-nums select-all">
        {code ? `${code.slice(0, 3)} ${code.slice(3)}` : '--- ---'}
      </p>
      <Progress
        className="max-w-80"
        label={t('settings.branchCode.next')}
        text={`${left}s`}
        value={left}
        max={CODE_SECONDS}
        tone={left <= 5 ? 'wrong' : undefined}
      />
      <p className="k-help mt-3">{t('settings.branchCode.use')}</p>
    </Section>
  )
}
