/*
 * Chooses between the overview of price lists and one opened list by reading the query string.
 * `list` names the opened one and `partner` filters the overview, so a reload or a shared address
 * leads to the same view. Without partners neither is drawn, only a hint that leads to finding
 * one.
 */
import { Handshake } from 'lucide-react'
import type { ReactNode } from 'react'
import { useSearchParams } from 'react-router'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState } from '@/core/ui'
import { TRADE } from '../shared/pages'
import type { Partner } from '../shared/usePartners'
import { PriceLists } from './lists/PriceLists'
import { usePriceLists } from './lists/usePriceLists'
import { OpenPriceList } from './OpenPriceList'

/** All price lists, or the one that the address names. */
export function B2BPriceListManager({ header, partners }: { header: ReactNode; partners: Partner[] }) {
  const { t } = useLanguage()
  const [address, setAddress] = useSearchParams()
  const lists = usePriceLists()
  if (partners.length === 0)
    return (
      <>
        {header}
        <EmptyState
          icon={Handshake}
          title={t('b2b.noAcceptedPartners')}
          action={<ButtonLink to={`${TRADE}?partners=open`}>{t('b2b.findCustomer')}</ButtonLink>}
        >
          {t('b2b.noBuyersDesc')}
        </EmptyState>
      </>
    )
  const list = lists.data?.find(({ id }) => id === address.get('list'))
  // A list opens only when its partner is among those passed in; an unknown id, or lists still
  // loading, fall through to the overview. The key on list.id remounts the view, so no local state
  // passes from one list to another.
  const partner = partners.find(({ organizationId }) => organizationId === list?.partner_org_id)
  if (list && partner)
    return <OpenPriceList key={list.id} list={list} lists={lists.data ?? []} partner={partner} partners={partners} />
  return (
    <>
      {header}
      <PriceLists
        partners={partners}
        partnerId={address.get('partner')}
        lists={lists}
        onPartner={(id) => setAddress(id ? { partner: id } : {}, { replace: true })}
        onOpen={(id) => setAddress({ list: id })}
      />
    </>
  )
}
