/*
 * Asks about each overdue order whether it has arrived and when, then has the arrived ones
 * received into the stock. Answers and failures are both kept by order id, so they outlast a
 * renewed list. The step ends through onDone only when no order failed; with nothing listed, the
 * button calls onDone directly.
 */
import { useState } from 'react'
import { getPolishToday, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Banner,
  Button,
  DateInput,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  Loaded,
  Matter,
  Matters,
  YesNo,
} from '@/core/ui'
import { type useOverdueDeliveries, useSelfReceive } from './useOverdueDeliveries'

/**
 * A "no" has no date. A "yes" begins with the planned day and may still lack one, if none was
 * planned or it was emptied.
 */
interface Answer {
  arrived: boolean
  date: string | null
}

/** Before the stock is counted: deliveries that are late on paper may lie on the shelf. */
export function OverdueDeliveries({
  branchId,
  orders,
  onDone,
}: {
  branchId: string
  /**
   * Comes from the dialog, which needs the same query to know whether it may be closed.
   */
  orders: ReturnType<typeof useOverdueDeliveries>
  onDone: () => void
}) {
  const { t, locale } = useLanguage()
  const [answers, setAnswers] = useState<Record<string, Answer>>({})
  const selfReceive = useSelfReceive(branchId)
  const [failed, setFailed] = useState<Record<string, string>>({})
  // Empty while loading and after a failure as well; the good news below therefore asks
  // orders.data itself, to be shown only for a loaded empty list.
  const listed = orders.data ?? []
  // Counts orders with either answer, also a "yes" still without a date, so it can say 3 of 3
  // while the button is disabled.
  const given = listed.filter(({ id }) => answers[id])
  // Each order needs an answer, and a "yes" needs a date too. Of three orders with "no", "yes"
  // with a day and "yes" without one, the third keeps the button disabled.
  const isReady = listed.every(({ id }) => answers[id] && (!answers[id].arrived || answers[id].date))

  const goOn = async () => {
    // Orders answered with "no" are not sent anywhere and do not hold up the count. If all are
    // "no", the list is empty, nothing fails and the step is done.
    const arrived = listed.filter(({ id }) => answers[id]?.arrived)
    // The date is there because the button works only when isReady holds.
    const arrivals = arrived.map(({ id }) => ({ id, date: answers[id]!.date! }))
    const trouble = await selfReceive(arrivals)
    // Replaces the failures of the last attempt, so an order that has now gone through loses its
    // message. Those that failed show theirs, and the button can be pressed again.
    setFailed(trouble)
    if (Object.keys(trouble).length === 0) onDone()
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('stocktaking.overdue.title')}</DialogTitle>
        {listed.length > 0 && <DialogDescription>{t('stocktaking.overdue.text')}</DialogDescription>}
      </DialogHeader>
      <Loaded from={orders}>{() => null}</Loaded>
      {orders.data?.length === 0 && <Banner tone="good">{t('stocktaking.overdue.none')}</Banner>}
      {listed.length > 0 && (
        <Matters>
          {listed.map(({ id, order_number, expected_delivery_date: planned }) => (
            <Matter
              key={id}
              title={`${t('stocktaking.overdue.order')} ${order_number}`}
              answers={
                <YesNo
                  className="col-span-full *:flex-1"
                  aria-label={`${t('stocktaking.overdue.question')} ${order_number}`}
                  yes={t('stocktaking.deliveries.yes')}
                  no={t('stocktaking.deliveries.no')}
                  value={answers[id]?.arrived ?? null}
                  onValueChange={(arrived) =>
                    setAnswers({ ...answers, [id]: { arrived, date: arrived ? planned : null } })
                  }
                />
              }
              below={
                answers[id]?.arrived && (
                  <Field label={t('stocktaking.overdue.date')} help={t('stocktaking.overdue.dateHelp')}>
                    <DateInput
                      max={getPolishToday()}
                      value={answers[id].date}
                      onValueChange={(date) => setAnswers({ ...answers, [id]: { arrived: true, date } })}
                    />
                  </Field>
                )
              }
            >
              {t('stocktaking.overdue.planned')}: {planned && writeDay(planned, locale)}
              <br />
              {t('stocktaking.overdue.question')}
              {failed[id] && <strong className="mt-2 block text-red">{failed[id]}</strong>}
            </Matter>
          ))}
        </Matters>
      )}
      <DialogFooter>
        {listed.length > 0 ? (
          <>
            <span className="k-soft mr-auto self-center">
              {t('stocktaking.overdue.answers', { given: given.length, all: listed.length })}
            </span>
            <Button variant="primary" disabled={!isReady} onClick={goOn}>
              {t('stocktaking.overdue.goOn')}
            </Button>
          </>
        ) : (
          <Button variant="primary" disabled={orders.isFetching && !orders.data} onClick={onDone}>
            {t('common.continue')}
          </Button>
        )}
      </DialogFooter>
    </>
  )
}
