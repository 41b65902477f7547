/*
 * Puts the consent question to the visitor and hands the answer to saveConsent. The switches edit
 * only a local draft, which starts from the choice kept on the device, or from the necessary
 * category alone if none was kept. Nothing is stored until a button passes a choice to save.
 * Refusing and accepting everything pass fixed choices and ignore the draft, which can be saved
 * only while the details are open.
 */
import { useEffect, useId, useRef, useState } from 'react'
import { PageLink } from '@/core/routes/PageLink'
import { useLanguage } from '@/core/texts'
import { Badge, Button, Switch } from '@/core/ui'
import { saveConsent } from './choice'
import { type ConsentChoice, everything, isConsentGiven, keptConsent, onlyNecessary } from './kept'

/**
 * Each name is both a key of ConsentChoice and a part of the text keys, such as
 * consent.analytics.label, so a new category needs both.
 */
const categories = ['necessary', 'functional', 'analytics', 'marketing'] as const

export default function ConsentCard({ onDone }: { onDone: () => void }) {
  const { t } = useLanguage()
  const title = useId()
  const [choice, setChoice] = useState(keptConsent)
  // Read once, at mounting. Saving makes isConsentGiven true, so a fresh read on a later render
  // could move the focus on a first visit, too.
  const [isAgain] = useState(isConsentGiven)
  const [isOpen, setIsOpen] = useState(false)
  const card = useRef<HTMLElement>(null)
  useEffect(() => {
    // who has asked for it finds it at once, also below a long form
    if (isAgain) card.current!.focus()
  }, [isAgain])
  // The measuring ids are still being fetched when saveConsent returns, so the card closes without
  // waiting for the network.
  const save = (chosen: ConsentChoice) => {
    saveConsent(chosen)
    onDone()
  }
  return (
    <aside ref={card} tabIndex={-1} className="k-ask" aria-labelledby={title}>
      <h2 id={title}>{t('consent.title')}</h2>
      <p>{t('consent.text')}</p>
      <Button variant="plain" className="-ml-4 underline" aria-expanded={isOpen} onClick={() => setIsOpen(!isOpen)}>
        {t(isOpen ? 'consent.hideDetails' : 'consent.showDetails')}
      </Button>
      {isOpen && (
        <div className="min-h-40 shrink space-y-3 overflow-y-auto">
          {categories.map((category) => (
            <div key={category}>
              <div className="flex items-center justify-between gap-3">
                <Switch
                  label={t(`consent.${category}.label`)}
                  value={choice[category]}
                  disabled={category === 'necessary'}
                  onValueChange={(allowed) => setChoice({ ...choice, [category]: allowed })}
                />
                {category === 'necessary' && <Badge>{t('consent.alwaysOn')}</Badge>}
              </div>
              <p className="text-soft">{t(`consent.${category}.text`)}</p>
            </div>
          ))}
          <p>
            {t('consent.more')}{' '}
            <PageLink to="/polityka-prywatnosci" target="_blank" inText>
              {t('consent.inPrivacyPolicy')}
            </PageLink>
            .
          </p>
        </div>
      )}
      {/* none of them green: refusing is as easy as allowing */}
      <div className="flex w-full flex-wrap gap-2 max-sm:*:grow max-sm:*:px-2">
        <Button onClick={() => save(onlyNecessary)}>{t('consent.refuse')}</Button>
        {isOpen && <Button onClick={() => save(choice)}>{t('consent.saveChosen')}</Button>}
        <Button onClick={() => save(everything)}>{t('consent.acceptAll')}</Button>
      </div>
      {/* in a tab of their own: under the card somebody may be filling in a form */}
      <p className="flex gap-4 empty:hidden">
        <PageLink to="/polityka-prywatnosci" target="_blank">
          {t('consent.privacyPolicy')}
        </PageLink>
        <PageLink to="/regulamin" target="_blank">
          {t('consent.terms')}
        </PageLink>
      </p>
    </aside>
  )
}
