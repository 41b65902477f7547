/*
 * Offers the steps that the booking's present status allows, then editing and deleting. It writes
 * nothing itself: each choice goes to a callback of the parent, deletion only after a
 * confirmation.
 */
import { useLanguage } from '@/core/texts'
import { ActionMenu, confirm, DropdownMenuItem, DropdownMenuSeparator } from '@/core/ui'
import { isOver, mayBecome, type ReservationStep } from './statuses'
import type { Reservation } from './useReservations'

/** All that can be done with a booking; one that is over can still be corrected and deleted. */
export function ReservationMenu({
  reservation,
  onStep,
  onEdit,
  onDelete,
}: {
  reservation: Reservation
  onStep: (status: ReservationStep) => void
  onEdit: () => void
  onDelete: () => void
}) {
  const { t } = useLanguage()
  // Keeps the order in which the steps are asked for and drops those that `mayBecome` rules out,
  // so a group may come out empty. A new status needs its own text under `reservations.steps`.
  const steps = (...wanted: ReservationStep[]) =>
    wanted
      .filter((status) => mayBecome(reservation.status, status))
      .map((status) => (
        <DropdownMenuItem key={status} onClick={() => onStep(status)}>
          {t(`reservations.steps.${status}`)}
        </DropdownMenuItem>
      ))
  // Waits for the answer; declining leaves the booking untouched.
  const remove = async () => {
    const isSure = await confirm({
      title: t('reservations.deleteTitle'),
      text: t('reservations.deleteText'),
      action: t('common.delete'),
      keep: t('common.cancel'),
    })
    if (isSure) onDelete()
  }
  return (
    <ActionMenu label={`${t('common.actions')}: ${reservation.customer_name}`}>
      {steps('confirmed', 'seated', 'completed')}
      {!isOver(reservation.status) && <DropdownMenuSeparator />}
      <DropdownMenuItem onClick={onEdit}>{t('common.edit')}</DropdownMenuItem>
      {steps('cancelled', 'no_show')}
      <DropdownMenuSeparator />
      <DropdownMenuItem danger onClick={remove}>
        {t('common.delete')}
      </DropdownMenuItem>
    </ActionMenu>
  )
}
