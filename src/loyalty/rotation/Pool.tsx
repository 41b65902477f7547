/*
 * Lists the programme's deals with a checkbox each, which puts a deal into the daily draw or takes
 * it out. A tick is written at once, without a save button. The checkbox shows what the loaded
 * deal says and keeps no state of its own, so it changes when the cached deals do.
 */
import { useLanguage } from '@/core/texts'
import { ButtonLink, Checkbox, EmptyState, formatMoney, Loaded, Row, Rows, Section } from '@/core/ui'
import { discountOf } from '../deals/deal'
import { type CountedDeal, useLoyaltyDeals } from '../deals/useLoyaltyDeals'
import { DEALS } from '../shared/paths'
import { useToggleRotationPool } from './useRotation'

/** All deals; those that are ticked take part in the daily draw. */
export function Pool({ programId }: { programId: string }) {
  const { t } = useLanguage()
  const found = useLoyaltyDeals(programId)
  // One mutation serves the whole list, so while a tick is being written all the checkboxes are
  // locked.
  const toggle = useToggleRotationPool()
  // Counts inactive deals too, and gives 0 until the deals are loaded.
  const inPool = found.data?.filter((deal) => deal.is_rotation_pool).length ?? 0
  // The price is kept in hundredths, so 1250 is formatted as 12.5. It is left out when it is null
  // or the deal's value is not above 0; the filter then drops the empty part, so that no stray dot
  // is left.
  const noteOf = (deal: CountedDeal) =>
    [
      discountOf(deal, t),
      deal.promo_price !== null &&
        deal.value > 0 &&
        `${t('loyalty.rotation.promoPrice')}: ${formatMoney(deal.promo_price / 100)}`,
    ]
      .filter(Boolean)
      .join(' · ')
  return (
    <Section
      title={t('loyalty.rotation.pool')}
      tools={<span className="k-soft">{t('loyalty.inPool', { count: inPool })}</span>}
      note={t('loyalty.rotation.poolNote')}
    >
      <Loaded from={found}>
        {(deals) =>
          deals.length ? (
            <Rows>
              {deals.map((deal) => (
                <Row
                  key={deal.id}
                  title={deal.title}
                  note={noteOf(deal)}
                  value={<span className="k-soft">{t(deal.is_active ? 'loyalty.on' : 'loyalty.off')}</span>}
                >
                  <Checkbox
                    aria-label={`${t('loyalty.rotation.takesPart')}: ${deal.title}`}
                    value={deal.is_rotation_pool}
                    disabled={toggle.isPending}
                    onValueChange={(is_rotation_pool) => toggle.mutate({ id: deal.id, is_rotation_pool })}
                  />
                </Row>
              ))}
            </Rows>
          ) : (
            <EmptyState
              title={t('loyalty.deals.none')}
              action={<ButtonLink to={`${DEALS}/new`}>{t('loyalty.deals.create')}</ButtonLink>}
            />
          )
        }
      </Loaded>
    </Section>
  )
}
