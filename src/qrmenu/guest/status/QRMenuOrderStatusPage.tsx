/*
 * Follows one order on the guest's phone, from the stored session token to a full-page sign. The
 * token is read once and handed to the status hook, whose answer decides between spinner, "no
 * order" notice and the order itself. The status found there picks icon and label, fills the ring
 * and is set as data-status on the page.
 */
import { CircleCheck, CircleX, Clock, type LucideIcon } from 'lucide-react'
import { useState } from 'react'
import { formatAmount } from '../amount'
import { isRefused } from '../backend'
import { guestStatus, useQRMenuOrderStatus } from '../cart/useQRMenuOrderStatus'
import { Ring } from '../parts/Ring'
import { storedSession } from '../session/useQRMenuSession'

const ORDER_STATUS_DISPLAY: Record<string, { icon: LucideIcon; label: string }> = {
  open: { icon: Clock, label: 'Oczekuje na potwierdzenie' },
  pending: { icon: Clock, label: 'Przyjęte' },
  in_progress: { icon: Clock, label: 'W przygotowaniu' },
  ready: { icon: CircleCheck, label: 'Gotowe!' },
  completed: { icon: CircleCheck, label: 'Zakończone' },
  cancelled: { icon: CircleX, label: 'Anulowane' },
}

/** The order that was made last on this phone. Once it is ready, the whole page is the sign that one holds up. */
export function QRMenuOrderStatusPage({ branchId }: { branchId: string }) {
  const [sessionToken] = useState(() => storedSession(branchId)?.session_token ?? null)
  const { answer, isAsked } = useQRMenuOrderStatus(sessionToken)

  // Without a token this is skipped and the notice below shows at once, as no answer could come.
  // isAsked changes only the spinner's label.
  if (sessionToken && !answer)
    return (
      <main className="g-return">
        <output className="k-spinner" aria-label={isAsked ? 'Nie ma połączenia' : 'Ładowanie'} />
      </main>
    )
  if (!answer || isRefused(answer))
    return (
      <main className="g-return">
        <CircleX aria-hidden />
        <h1>Brak zamówienia</h1>
        <p>Nie znaleziono aktywnego zamówienia dla tej sesji.</p>
      </main>
    )
  const told = guestStatus(answer)
  // A status without an entry in the table is shown as "open", which is why the lookup below can
  // rely on finding one.
  const status = told in ORDER_STATUS_DISPLAY ? told : 'open'
  const { icon: Icon, label } = ORDER_STATUS_DISPLAY[status]!
  return (
    <main className="g-track" data-status={status}>
      <title>{`Zamówienie #${answer.order_number}: ${label}`}</title>
      <div>
        <h1>
          <Ring status={status} caption="Zamówienie" number={answer.order_number} />
        </h1>
        <output className="g-state" data-status={status}>
          <Icon aria-hidden />
          {label}
        </output>
        {answer.total_amount !== null && <p>{formatAmount(Number(answer.total_amount))}</p>}
      </div>
      <p>Status odświeża się automatycznie</p>
    </main>
  )
}
