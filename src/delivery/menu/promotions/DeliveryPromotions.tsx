/*
 * Lists the promotions of one connection and lets the user add, switch and delete them. What is
 * typed into the form is held here and not in PromotionForm, so closing the form does not lose it.
 * On saving, the typed values are turned into a row and handed to the add mutation of
 * usePromotions, which also rereads the list. The id made with each empty entry ties the two
 * together: the same entry can be sent again under it, and it is recognised once it shows up in
 * the list.
 */
import { Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Button, confirm, formatNumber, IconButton, Section, SkeletonLines, Switch } from '@/core/ui'
import type { Place } from '../items/PriceList'
import { daysOf, toDayOfWeek } from './days'
import { nothingEntered, PromotionForm } from './PromotionForm'
import { type Promotion, usePromotions } from './usePromotions'

/** Discounts for the guests of the platforms; they go out with the menu. */
export function DeliveryPromotions({ connectionId, organizationId, branchId }: Place) {
  const { t } = useLanguage()
  const { query, add, turn, remove } = usePromotions(connectionId)
  const [isOpen, setOpen] = useState(false)
  // nothingEntered is passed as a function, so React calls it for the first render and the random
  // id stays the same across later renders.
  const [entered, setEntered] = useState(nothingEntered)
  const promotions = query.data ?? []
  // Runs on opening as well as on closing. While the entered id is not in the loaded list, the
  // typed values and their id are left as they are.
  const turnForm = (open: boolean) => {
    // it has arrived, though its answer got lost: what is typed next is another one
    if (promotions.some(({ id }) => id === entered.id)) setEntered(nothingEntered())
    setOpen(open)
  }
  // Turns form values into column values: an empty coupon becomes null, and day strings become
  // numbers for toDayOfWeek, so a full week is stored as null and Monday with Wednesday as
  // "1-3----". The form submits only with a value above 0, so the fallback to 0 is there for the
  // type.
  const save = () =>
    add.mutate(
      {
        id: entered.id,
        organization_id: organizationId,
        branch_id: branchId,
        hubrise_connection_id: connectionId,
        name: entered.name,
        pricing_effect: entered.pricing_effect,
        pricing_value: entered.value ?? 0,
        min_order_amount: entered.least,
        coupon_code: entered.coupon || null,
        day_of_week: toDayOfWeek(entered.days.map(Number)),
        start_date: entered.from,
        end_date: entered.to,
      },
      {
        // Runs after the hook's own handlers, so the list has been reread by then. After a failure
        // the form stays open with the same id, and the next attempt is for the same promotion.
        onSuccess: () => {
          setOpen(false)
          setEntered(nothingEntered())
        },
      },
    )
  const askToRemove = async ({ id, name }: Promotion) => {
    const isSure = await confirm({
      title: t('deliveryMenu.promotions.deleteAsk'),
      text: name,
      action: t('deliveryMenu.promotions.delete'),
    })
    // Nothing is deleted until the question has been answered with yes.
    if (isSure) remove.mutate(id)
  }
  return (
    <Section
      title={t('deliveryMenu.promotions.title')}
      className="pt-8"
      tools={
        <Button variant="plain" icon={Plus} aria-expanded={isOpen} onClick={() => turnForm(!isOpen)}>
          {t('deliveryMenu.promotions.new')}
        </Button>
      }
    >
      <p className="text-sm text-soft">{t('deliveryMenu.promotions.about')}</p>
      {isOpen && (
        <PromotionForm
          entered={entered}
          onChange={setEntered}
          onAdd={save}
          isAdding={add.isPending}
          onClose={() => turnForm(false)}
        />
      )}
      {query.isLoading ? (
        <SkeletonLines lines={2} />
      ) : promotions.length === 0 ? (
        !isOpen && <p className="py-3 text-sm text-soft">{t('deliveryMenu.promotions.none')}</p>
      ) : (
        <>
          <ul className="divide-y divide-line">
            {promotions.map((promotion) => (
              <li key={promotion.id} className="flex flex-wrap items-center gap-x-3 py-1">
                <Switch
                  aria-label={promotion.name}
                  value={promotion.is_active}
                  onValueChange={(is_active) => turn.mutate({ id: promotion.id, is_active })}
                />
                <b className="min-w-0 font-semibold wrap-anywhere">{promotion.name}</b>
                <Conditions promotion={promotion} />
                <IconButton
                  icon={Trash2}
                  className="ml-auto"
                  label={`${t('deliveryMenu.promotions.delete')}: ${promotion.name}`}
                  onClick={() => askToRemove(promotion)}
                />
              </li>
            ))}
          </ul>
          <p className="pt-2 text-sm text-soft">{t('deliveryMenu.promotions.note')}</p>
        </>
      )}
    </Section>
  )
}

function Conditions({ promotion }: { promotion: Promotion }) {
  const { t } = useLanguage()
  const { pricing_effect, pricing_value, min_order_amount, coupon_code, day_of_week, start_date, end_date } = promotion
  const value = formatNumber(pricing_value)
  // Conditions that are not set come out as null, 0 or an empty string and are filtered out below,
  // so they get no badge. A day_of_week of "1-3-5--" is read back by daysOf as 1, 3 and 5, and a
  // start without an end is shown with a trailing "+".
  const conditions = [
    pricing_effect === 'percentage_off' ? `${value}%` : `${value} zł`,
    min_order_amount && t('deliveryMenu.promotions.over', { amount: formatNumber(min_order_amount) }),
    coupon_code && t('deliveryMenu.promotions.code', { code: coupon_code }),
    day_of_week &&
      daysOf(day_of_week)
        .map((day) => t('deliveryMenu.days', String(day)))
        .join(','),
    start_date && (end_date ? `${start_date} → ${end_date}` : `${start_date}+`),
  ]
  return conditions.filter(Boolean).map((condition) => <Badge key={String(condition)}>{condition}</Badge>)
}
