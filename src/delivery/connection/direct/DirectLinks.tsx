/*
 * Lists the platforms the server can reach directly, one row each, with the restaurant linked
 * there and the buttons this user may press. The list and the mutations come from a single
 * useLinks call and are passed to the rows, so a change made in one row is followed by a fresh
 * reading for all. Most of the logic is about who may do what: Glovo is linked by typing a shop's
 * id, the others by a sign-in window.
 */
import { type FormEvent, useState } from 'react'
import { useOrganization, usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Row, Rows, Section, TextInput } from '@/core/ui'
import { deliveryPlatformLabel } from '../../orders/platforms'
import type { PlatformLink } from '../../serverFunctions'
import { useLinks } from './useLinks'

type Links = ReturnType<typeof useLinks>

/** Glovo's shops are entered by the operator's staff: its one key opens them all. */
function GlovoShop({ enter }: Pick<Links, 'enter'>) {
  const { t } = useLanguage()
  const [shop, setShop] = useState('')
  // Without preventDefault the browser would submit the form itself and reload the page. The check
  // repeats the one on the button, so blanks are not sent, and spaces around a pasted id are cut
  // off.
  const save = (event: FormEvent) => {
    event.preventDefault()
    if (shop.trim()) enter.mutate(shop.trim())
  }
  return (
    <form className="flex gap-2" onSubmit={save}>
      <TextInput
        className="w-40"
        aria-label={t('directLinks.shopId')}
        placeholder={t('directLinks.shopIdShort')}
        value={shop}
        onValueChange={setShop}
      />
      <Button type="submit" busy={enter.isPending} disabled={!shop.trim()}>
        {t('directLinks.link')}
      </Button>
    </form>
  )
}

/**
 * A row has three states: no restaurant, a restaurant, or a restaurant whose key is refused. A
 * refused one keeps its name in a warning, and a sign-in platform then offers to link again.
 */
function Platform({ link: { platform, restaurant, is_refused }, links }: { link: PlatformLink; links: Links }) {
  const { t } = useLanguage()
  const { isAdministrator, isSuperAdmin } = useOrganization()
  const name = deliveryPlatformLabel(platform)
  const { signIn, enter, end } = links
  // Entering a Glovo shop takes a super administrator, signing in elsewhere an administrator of
  // the company. Unlinking is judged separately below: an administrator may end a Glovo link too.
  const mayLink = platform === 'glovo' ? isSuperAdmin : isAdministrator
  const unlink = async () => {
    const isSure = await confirm({
      title: t('directLinks.sureToEnd', { platform: name }),
      text: t('directLinks.ordersWillStop', { platform: name }),
      action: t('directLinks.end'),
    })
    if (isSure) end.mutate(platform)
  }
  // Shown to those who may not link, so that an empty row tells them whom to ask.
  const whoLinks = t(platform === 'glovo' ? 'directLinks.byOperator' : 'directLinks.byAdministrator')
  // The rows share their mutations, so being pending is not enough to mark a button busy: the
  // platform in the mutation's variables tells which row was pressed. Without that check,
  // unlinking one platform would set the spinner going in every linked row.
  return (
    <Row
      title={name}
      note={
        restaurant
          ? is_refused
            ? t('directLinks.refused', { restaurant })
            : restaurant
          : mayLink
            ? t('directLinks.unlinked')
            : whoLinks
      }
      tone={is_refused ? 'wrong' : undefined}
    >
      {mayLink && platform !== 'glovo' && (!restaurant || is_refused) && (
        <Button busy={signIn.isPending && signIn.variables === platform} onClick={() => signIn.mutate(platform)}>
          {t(restaurant ? 'directLinks.linkAgain' : 'directLinks.link')}
        </Button>
      )}
      {mayLink && platform === 'glovo' && !restaurant && <GlovoShop enter={enter} />}
      {restaurant && isAdministrator && (
        <Button variant="plain" busy={end.isPending && end.variables === platform} onClick={unlink}>
          {t('directLinks.end')}
        </Button>
      )}
    </Row>
  )
}

/** The platforms that this server reaches without the aggregator; nothing where it reaches none. */
export function DirectLinks() {
  const { t } = useLanguage()
  const { selectedBranch } = usePosContext()
  // Called once for the section; a call in each row would give each its own mutations and its own
  // listener for the sign-in window.
  const links = useLinks(selectedBranch)
  // While the list is loading or could not be read it counts as empty, and the section is not
  // drawn.
  const known = links.links.data ?? []
  return known.length > 0 ? (
    <Section title={t('directLinks.title')} note={t('directLinks.note')}>
      <Rows aria-label={t('directLinks.title')}>
        {known.map((link) => (
          <Platform key={link.platform} link={link} links={links} />
        ))}
      </Rows>
    </Section>
  ) : null
}
