/*
 * Shows guests which orders are being made and which can be fetched. The address holds the branch
 * and the ready time; the settings change it, and the page takes its values from there again.
 * Without a branch the page offers the set-up instead of the board, with choices only for somebody
 * signed in.
 */
import { CircleCheck, Clock, Settings } from 'lucide-react'
import { type CSSProperties, useState } from 'react'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import {
  Dialog,
  DialogContent,
  DialogHeader,
  DialogTitle,
  FullscreenButton,
  IconButton,
  useWholeWindow,
  useNow,
} from '@/core/ui'
import { SetUp } from '../SetUp'
import { useAddressValues } from '../useDisplayPlaces'
import { useNightlyRenewal } from '@/core/version'
import { type BoardPlace, BoardSettings } from './BoardSettings'
import { type BoardOrder, readyTimeOf, sizeFor, stillReady } from './boardOrders'
import './board.css'
import { useBoardOrders } from './useBoardOrders'

/**
 * Fits the numbers into their half of the board and hands the result to the stylesheet as custom
 * properties. Twelve orders of four digits, at most 6.75 large with a line height of 1.35, get
 * three columns at 6.75em.
 */
const styleFor = (orders: readonly BoardOrder[], largest: number, lineHeight: number) => {
  const { columns, size } = sizeFor(orders, largest, lineHeight)
  return { '--columns': columns, '--size': `${size}em` } as CSSProperties
}

/**
 * Both lists count as empty until the first orders have been read.
 */
function Board({ branchId, readyTime }: { branchId: string; readyTime: number }) {
  const { t } = useLanguage()
  const data = useBoardOrders(branchId)
  // Renders again every second, so ready orders age and leave between two reads of the backend.
  const now = useNow(1000)
  const inProgress = data?.orders.in_progress ?? []
  // Only the time since the read comes from this device's clock. An order that was ready 10 s
  // before the read has aged 15 s when 5 s have passed, so with a ready time of 30 s half of its
  // share is left.
  const ready = data ? stillReady(data.orders, now - data.readAt, readyTime) : []
  return (
    <>
      <section>
        <h2>
          <Clock aria-hidden />
          {t('guestBoard.inProgress')}
        </h2>
        {inProgress.length > 0 ? (
          <ul style={styleFor(inProgress, 6.75, 1.35)}>
            {inProgress.map(({ id, order_number }) => (
              <li key={id}>{order_number}</li>
            ))}
          </ul>
        ) : (
          <p>{t('guestBoard.noneInProgress')}</p>
        )}
      </section>
      <section className="k-calls__ready">
        <h2>
          <CircleCheck aria-hidden />
          {t('guestBoard.ready')}
        </h2>
        {ready.length > 0 ? (
          <ul style={styleFor(ready, 10.5, 1.5)} aria-live="polite">
            {ready.map(({ id, order_number, left }) => (
              <li key={id} style={{ '--left': left } as CSSProperties}>
                {order_number}
              </li>
            ))}
          </ul>
        ) : (
          <p>{t('guestBoard.noneReady')}</p>
        )}
      </section>
    </>
  )
}

/** Hangs in the guests' sight and tells by number who can come. It needs no sign-in, only its address. */
export default function CustomerDisplay() {
  useWholeWindow('guests')
  useNightlyRenewal()
  const { t } = useLanguage()
  const { user, loading } = useSignedIn()
  const [values, change] = useAddressValues()
  const [isSettingUp, setSettingUp] = useState(false)
  // Rebuilt from the address on each render; a missing or senseless number of seconds becomes the
  // usual 30.
  const place: BoardPlace = {
    organizationId: values.get('org'),
    branchId: values.get('branch'),
    readyTime: readyTimeOf(values.get('seconds')),
  }
  // Loading matters only without a branch: a board with one appears without waiting for the
  // sign-in, and otherwise nothing is shown until it is clear which text fits.
  if (!place.branchId)
    return loading ? null : (
      <SetUp title={t('guestBoard.title')} text={t(user ? 'guestBoard.choose' : 'guestBoard.signIn')}>
        {user && <BoardSettings place={place} onChange={change} />}
      </SetUp>
    )
  return (
    <main className="k-calls">
      <header>
        <h1>{t('guestBoard.heading')}</h1>
        <IconButton icon={Settings} label={t('guestBoard.settings')} onClick={() => setSettingUp(true)} />
        <FullscreenButton />
      </header>
      <Board branchId={place.branchId} readyTime={place.readyTime} />
      <Dialog open={isSettingUp} onOpenChange={setSettingUp}>
        <DialogContent closeOnOutsideClick>
          <DialogHeader>
            <DialogTitle>{t('guestBoard.settings')}</DialogTitle>
          </DialogHeader>
          <BoardSettings place={place} onChange={change} />
        </DialogContent>
      </Dialog>
    </main>
  )
}
