/*
 * Lets the user choose a supplier among the accepted partners, narrowed by a search on the name.
 * Loaded hands over the partners once they are there, and the chosen partner goes to onChoose as a
 * whole, not just its id. Internal suppliers get their own icon and note, while the others show
 * since when they have been partners.
 */
import { useState } from 'react'
import { toPolishDay, shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, Loaded, matches, Row, Rows, SearchInput } from '@/core/ui'
import { Building2, Handshake, House } from 'lucide-react'
import { TRADE } from '../../shared/pages'
import { type Partner, usePartners } from '../../shared/usePartners'

export function SupplierStep({ chosen, onChoose }: { chosen: string | null; onChoose: (supplier: Partner) => void }) {
  const { t, count } = useLanguage()
  const [search, setSearch] = useState('')
  return (
    <Loaded from={usePartners()}>
      {(partners) => {
        // Partners that are not accepted are dropped before anything else, so they appear neither
        // in the search nor in the count at the bottom.
        const suppliers = partners.filter(({ isAccepted }) => isAccepted)
        const found = suppliers.filter(({ name }) => matches(name, search))
        // This tests the suppliers and not the found ones. A search without a match must keep its
        // input on the page, or the user could not correct it; the way to new partners is offered
        // only when there is nobody to search.
        if (suppliers.length === 0)
          return (
            <EmptyState
              icon={Handshake}
              title={t('b2b.noAcceptedPartners')}
              action={<ButtonLink to={`${TRADE}?view=purchases&partners=open`}>{t('b2b.findNewPartner')}</ButtonLink>}
            >
              {t('b2b.noAcceptedPartnersDesc')}
            </EmptyState>
          )
        return (
          <div className="k-form">
            <SearchInput placeholder={t('b2b.searchPartners')} value={search} onValueChange={setSearch} />
            {found.length === 0 && <p className="k-soft">{t('b2b.noPartnersFound')}</p>}
            <Rows large aria-label={t('b2b.selectSupplier')}>
              {found.map((supplier) => (
                <Row
                  key={supplier.organizationId}
                  title={
                    <span className="inline-flex items-center gap-2">
                      {supplier.isInternal ? <House size={18} aria-hidden /> : <Building2 size={18} aria-hidden />}
                      {supplier.name}
                      {supplier.isInternal && ` (${t('b2b.internalSupplier')})`}
                    </span>
                  }
                  note={
                    supplier.isInternal
                      ? t('b2b.betweenBranches')
                      : t('b2b.partnerSince', { date: shortDay(toPolishDay(supplier.since)) })
                  }
                  selected={supplier.organizationId === chosen}
                  onOpen={() => onChoose(supplier)}
                />
              ))}
            </Rows>
            <p className="k-help">{count(suppliers.length, 'b2b.partnersAvailable')}</p>
          </div>
        )
      }}
    </Loaded>
  )
}
