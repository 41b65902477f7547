/*
 * Saves the dialog's answers so that later orders know the dishes. It keeps the answers that can
 * and should be stored, reduces them to one per dish, writes them side by side and then tells the
 * user what was kept and what was not. Failed writes end in a message, not in a rejection, which
 * lets the dialog start it without waiting.
 */
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { linkMenuItem } from '../bill/aggregatorMenu'
import { keyOf, type UnmappedLine } from '../bill/billLine'
import { saveMapping } from '../bill/mappings'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'
import type { MappingChoice } from './choice'

/** Where the order came in, whose items are known from now on. */
export type Account = Pick<DeliveryOrder, 'source' | 'channel' | 'credential_id'> & { organizationId: string }

export interface ToKeep {
  line: UnmappedLine
  choice: MappingChoice
}

/**
 * Relies on the filter in keepMappings: the product, the platform's item id and the credential id
 * are asserted, not checked again.
 */
async function keep(
  { source, channel, credential_id, organizationId }: Account,
  { line, choice }: ToKeep,
): Promise<void> {
  const product = { pos_product_id: choice.product!.id, pos_variant_id: choice.variant?.id ?? null }
  // An order that came through a channel has its menu item linked. Without one, the mapping is
  // stored under the source, with the organisation and the dish's name.
  await (channel
    ? linkMenuItem(credential_id!, line.platformItemId!, product)
    : saveMapping(source, credential_id!, line.platformItemId!, {
        ...product,
        organization_id: organizationId,
        platform_item_name: line.name,
      }))
}

/** Whether the next order can know the dish: its platform has to name it, and the account that it came by. */
export const canBeKept = ({ platformItemId }: UnmappedLine, { credential_id }: Account): boolean =>
  platformItemId !== null && credential_id !== null

export async function keepMappings(account: Account, answers: readonly ToKeep[]): Promise<void> {
  const wanted = answers.filter(
    ({ line, choice: { mode, product, saveMapping: isKept } }) =>
      isKept && mode === 'map' && product && canBeKept(line, account),
  )
  // One write per dish: when several lines share a key, the last answer wins.
  const each = [...new Map(wanted.map((answer) => [keyOf(answer.line), answer])).values()]
  if (each.length === 0) return
  // One failing write does not stop the others, and the results keep the order of `each`, so the
  // index below finds the right dish.
  const results = await Promise.allSettled(each.map((answer) => keep(account, answer)))
  const failures = results.flatMap((result, index) =>
    result.status === 'rejected' ? { name: each[index]!.line.name, reason: result.reason as unknown } : [],
  )
  // Both messages can appear: of three dishes with one failure, two are reported as kept and one
  // is named as not kept. All failed names are listed, but only the first reason.
  if (failures.length < each.length)
    notify.success(translate('deliveryMapping.kept', { count: each.length - failures.length }))
  if (failures.length > 0)
    notify.error(
      translate('deliveryMapping.notKept', {
        names: failures.map(({ name }) => name).join(', '),
        reason: failureText(failures[0]!.reason),
      }),
    )
}
