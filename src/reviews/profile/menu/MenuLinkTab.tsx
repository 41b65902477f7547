/*
 * Edits the menu link kept with a connection. What is typed lies over the stored link until it is
 * saved: the form checks it on submit, sends it through useSaveMenuUrl, and drops the typed text
 * only on success, so a failed save leaves it in the field.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Field, Section, TextInput } from '@/core/ui'
import { useGoogleReviewsCredentials } from '../../connection/useGoogleReviewsCredentials'
import { isWebAddress } from '../webAddress'
import { OutsideLink } from '../OutsideLink'
import { useSaveMenuUrl } from './useSaveMenuUrl'

export function MenuLinkTab({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  const { data: connections = [] } = useGoogleReviewsCredentials()
  const stored = connections.find(({ id }) => id === credentialsId)?.menu_url ?? ''
  const save = useSaveMenuUrl(credentialsId)
  // Null means untouched and lets the stored link show. An empty string is an edit of its own, the
  // one that takes the link away.
  const [typed, setTyped] = useState<string | null>(null)
  const link = typed ?? stored
  const isChanged = link.trim() !== stored
  const [isRefused, setRefused] = useState(false)
  return (
    <Section className="k-listing" title={t('googleProfile.menu.linkTitle')} note={t('googleProfile.menu.linkNote')}>
      <form
        className="k-form"
        noValidate
        data-unsaved={isChanged ? '' : undefined}
        onSubmit={(event) => {
          event.preventDefault()
          // An empty field passes, as that is how a link is removed. The form has noValidate, so
          // this check decides instead of the browser's.
          const isSound = !link.trim() || isWebAddress(link)
          setRefused(!isSound)
          if (isSound) save.mutate(link.trim(), { onSuccess: () => setTyped(null) })
        }}
      >
        <Field label={t('googleProfile.menu.link')} error={isRefused && t('googleProfile.notAnAddress')}>
          <TextInput type="url" placeholder="https://restauracja.pl/menu" value={link} onValueChange={setTyped} />
        </Field>
        {stored && (
          <p>
            <OutsideLink to={stored}>{t('googleProfile.menu.openLink')}</OutsideLink>
          </p>
        )}
        <Button variant="primary" type="submit" disabled={!isChanged} busy={save.isPending}>
          {t('googleProfile.menu.saveLink')}
        </Button>
      </form>
    </Section>
  )
}
