/*
 * Edits the last part of the form's address, opens or closes the form, and offers the address for
 * copying or visiting. The slug and the switch are saved through separate changes with messages of
 * their own. Typing alters only the field: the copy button and the link use the address from the
 * parent, not the text being typed.
 */
import { Check, Copy, ExternalLink } from 'lucide-react'
import { type FormEvent, useState } from 'react'
import { copyText } from '@/core/copyText'
import { toSlug } from '@/core/slug'
import { useLanguage } from '@/core/texts'
import { Button, IconButton, IconLink, notify, Switch, TextInput } from '@/core/ui'
import { type CollectionForm, useFormChange } from './useCollectionForm'

/** Where guests find the form, and whether it is open. */
export function FormLink({ form, address }: { form: CollectionForm; address: string }) {
  const { t } = useLanguage()
  // Null means untouched, and the field then shows the saved slug. An empty string means the user
  // has cleared the field, so it stays empty instead of falling back.
  const [typed, setTyped] = useState<string | null>(null)
  const activity = useFormChange(form.id, { done: () => {} })
  const slug = useFormChange(form.id, {
    done: t('googleReviews.forms.slugSaved'),
    // 23505 is PostgreSQL's code for a broken unique constraint, here a slug that is already in
    // use.
    failed: ({ code }) => t(code === '23505' ? 'googleReviews.forms.slugTaken' : 'googleReviews.forms.slugNotSaved'),
  })
  const saveFormSlug = (event: FormEvent) => {
    event.preventDefault()
    const wanted = toSlug(typed ?? form.slug ?? '')
    // Nothing is sent if no slug remains of the text, or while an earlier save is running. Only
    // success resets the field to the saved slug; after a failure the typed text stays for another
    // try.
    if (wanted && !slug.isPending) slug.mutate({ slug: wanted }, { onSuccess: () => setTyped(null) })
  }
  return (
    <form className="k-field k-collect__link" onSubmit={saveFormSlug}>
      <span className="k-spread">
        <label className="k-label" htmlFor="form-slug">
          {t('googleReviews.forms.link')}
        </label>
        <Switch
          label={t(form.is_active ? 'googleReviews.forms.active' : 'googleReviews.forms.inactive')}
          value={form.is_active}
          onValueChange={(is_active) => activity.mutate({ is_active })}
        />
      </span>
      <div className="k-link">
        <span>{window.location.host}/f/</span>
        <TextInput
          id="form-slug"
          autoCapitalize="none"
          autoComplete="off"
          placeholder="moja-restauracja"
          value={typed ?? form.slug ?? ''}
          onValueChange={setTyped}
        />
        <Button type="submit" disabled={!typed?.trim()} busy={slug.isPending}>
          {t('googleReviews.forms.save')}
        </Button>
        <CopyLink address={address} />
        <IconLink
          icon={ExternalLink}
          label={t('googleReviews.forms.open')}
          href={address}
          target="_blank"
          rel="noopener"
        />
      </div>
    </form>
  )
}

const SEEN_MS = 2000

function CopyLink({ address }: { address: string }) {
  const { t } = useLanguage()
  const [isCopied, setCopied] = useState(false)
  const copy = async () => {
    if (!(await copyText(address))) return notify.error(t('common.notCopied'))
    notify.success(t('googleReviews.forms.copied'))
    setCopied(true)
    // The third argument is handed to the callback, so this calls setCopied(false) after two
    // seconds and the tick turns back into the copy icon.
    setTimeout(setCopied, SEEN_MS, false)
  }
  return <IconButton icon={isCopied ? Check : Copy} label={t('googleReviews.forms.copy')} onClick={copy} />
}
