/*
 * Offers the separate till window with a link to its instructions, but only where needsTillWindow
 * says that this device has a use for it.
 */
import { useLanguage } from '@/core/texts'
import { needsTillWindow, TillWindowButton } from '@/core/tillWindow/TillWindowButton'
import { Rule, Rules, Section } from '@/core/ui'

/** Whoever sells on a computer gets the window that reaches its printer here. */
export function TillWindowSection() {
  const { t } = useLanguage()
  // Returning null leaves out the whole section, heading included, so AppsTab needs no condition
  // of its own.
  if (!needsTillWindow()) return null
  return (
    <Section title={t('tillWindow.title')}>
      <Rules>
        <Rule
          title={t('tillWindow.text')}
          note={
            <a href="/dokumentacja/kasy-okno" target="_blank" rel="noopener noreferrer">
              {t('tillWindow.how')}
            </a>
          }
        >
          <TillWindowButton />
        </Rule>
      </Rules>
    </Section>
  )
}
