/*
 * Closes one of the two shops on the evening before the closing day and tries its till the next
 * morning. The cash of drawer and safe is sent to the other shop and confirmed there before the
 * branch becomes inactive. The books follow each transfer, and the morning step then expects the
 * till to refuse.
 */
import type { Agenda } from '../agenda'
import { today } from '../clock'
import { given } from '../person'
import { closing } from '../rota'
import type { World } from '../world'

/** The shop at the station gives up: its cash goes to the other one. */
async function close({ company, books, tills }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const [from, to] = [tills.station.branch, tills.market.branch]
  let sent = 0
  for (const register of [from.drawer, from.safe]) {
    // A register without money is skipped, as there is nothing to transfer. The books count in the
    // smallest unit and the call in whole ones, so 120_50 is sent as 120.5.
    const amount = books.cash.get(register) ?? 0
    if (amount <= 0) continue
    await given(
      client.call('initiate_branch_transfer', {
        p_amount: amount / 100,
        p_transaction_date: today(),
        p_notes: 'Zamknięcie lokalu',
        p_source_cash_register_id: register,
        p_destination_branch_id: to.id,
      }),
    )
    // Taken off when it is sent; the sum reaches the other safe in the books once the transfers
    // below are confirmed.
    books.moveCash(register, -amount)
    sent += amount
  }
  const onTheWay = await given(client.call('get_pending_branch_transfers', { p_destination_branch_id: to.id }))
  for (const { id } of onTheWay) {
    const taken = { p_transfer_id: id, p_destination_cash_register_id: to.safe }
    await given(client.call('confirm_branch_transfer', taken))
  }
  books.moveCash(to.safe, sent)
  // Comes last, after all the money has left the shop and has arrived.
  await given(client.from('branches').update({ status: 'inactive' }).eq('id', from.id).select(['id']).single())
}

/** Somebody has come to work there all the same: its till sells nothing any more. */
async function comeInVain({ books, people, tills }: World): Promise<void> {
  const till = tills.station
  // If the till opens after all, this gives 'nothing', which lacks the expected word, so the
  // comparison reports it.
  const refusal = await till.opens(people.ewa!).then(
    () => 'nothing',
    (error: Error) => error.message,
  )
  books.compare('what the till of a closed shop says', true, refusal.includes('nieaktywny'))
}

export function planClosing(world: World, agenda: Agenda): void {
  if (agenda.number === closing - 1) agenda.at('21:15', () => close(world))
  if (agenda.number === closing) agenda.at('06:40', () => comeInVain(world))
}
