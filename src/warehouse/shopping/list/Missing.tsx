/*
 * Sums up the sections in a banner: plain progress, or a warning with the number of amounts still
 * missing for people who can fill them in.
 */
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { Banner, Button } from '@/core/ui'
import { type ListSection, missingIn } from './sections'

/**
 * Finds its target by the attributes that the amount field sets in its row, so the two must change
 * together. An amount that failed to save is marked the same way and may be the one focused.
 */
const showFirst = () => document.querySelector<HTMLElement>('[data-amount][aria-invalid="true"]')?.focus()

/** How far the list is. It keeps its place whether something is missing or not: below it, people are typing. */
export function Missing({ sections, canFill }: { sections: ListSection[]; canFill: boolean }) {
  const { t } = useLanguage()
  const email = useSignedIn().user?.email
  // With 3 of 5 filled in one category and 0 of 4 in another, this is 2, not 6.
  const missing = sections.reduce((sum, section) => sum + missingIn(section).length, 0)
  const all = sections.reduce((sum, { items }) => sum + items.length, 0)
  const filled = sections.reduce((sum, section) => sum + section.filled, 0)
  if (missing === 0 || !canFill)
    return (
      <Banner className="shopping-missing">
        {t('shoppingLists.filledIn')}: {filled}/{all}
      </Banner>
    )
  return (
    <Banner
      tone="wrong"
      className="shopping-missing"
      action={
        <Button className="max-lg:hidden" onClick={showFirst}>
          {t('shoppingLists.showFirst')}
        </Button>
      }
    >
      <span className="break-all">{email}</span> - <b>{t('shoppingLists.fillAllProducts')}</b> (
      {t('shoppingLists.incompleteCount', { count: missing })})
    </Banner>
  )
}
