/*
 * Lists the companies whose invitations are waiting for an answer, and draws nothing when there
 * are none or the reader may neither sell nor order. Such readers all see the invitations, but
 * only an administrator gets the buttons; the others read that an administrator has to accept.
 */
import { useLanguage } from '@/core/texts'
import { Button, Matter, Matters, useSettledPress } from '@/core/ui'
import { usePartners } from '../../shared/usePartners'
import { useTradeRights } from '../../shared/useTradeRights'
import { usePartnershipChanges } from './usePartnerships'

/** Companies that would like to trade with this one; an administrator answers them. */
export function Invitations() {
  const { t } = useLanguage()
  const { isAdministrator, canSell, canOrder } = useTradeRights()
  const { accept, end } = usePartnershipChanges()
  const waiting = usePartners().data?.filter(({ invitesUs }) => invitesUs) ?? []
  // The hook is told which invitations are shown and in what order. Its handler sits on the
  // wrapper in the capture phase, so it gets a click before the button under it does.
  const { dropMistaken } = useSettledPress(waiting.map(({ partnershipId }) => partnershipId))
  if (waiting.length === 0 || !(canSell || canOrder)) return null
  // Shared by all rows, so no second answer can be given while one is under way. Declining uses
  // the same mutation that ends a partnership.
  const isBusy = accept.isPending || end.isPending
  return (
    <div className="contents" onClickCapture={dropMistaken}>
      <Matters aria-label={t('b2b.invitations')}>
        {waiting.map((partner) => (
          <Matter
            key={partner.partnershipId}
            title={t('b2b.invitesYou', { name: partner.name })}
            action={
              isAdministrator && (
                <div className="flex flex-none gap-2 max-sm:w-full">
                  <Button className="bg-sheet" disabled={isBusy} onClick={() => end.mutate(partner)}>
                    {t('b2b.declineInvitation')}
                  </Button>
                  <Button className="bg-sheet" disabled={isBusy} onClick={() => accept.mutate(partner)}>
                    {t('b2b.acceptInvitation')}
                  </Button>
                </div>
              )
            }
          >
            {t(isAdministrator ? 'b2b.acceptingMeans' : 'b2b.administratorAccepts')}
          </Matter>
        ))}
      </Matters>
    </div>
  )
}
