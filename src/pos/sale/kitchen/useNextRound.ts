import { addSection } from '../cart/sections'
import { sale, unsentLines } from '../cart/state'
import { useScreen } from '../screen/state'
import { useTill } from '../screen/TillProvider'
import { useSendToKitchen } from './useSendToKitchen'

/** Opens a table's next round. Where the branch wants it so, the kitchen gets what was ordered before it. */
export function useNextRound() {
  const { sendsRounds } = useTill()
  const sendToKitchen = useSendToKitchen({ goesOn: true })
  const isProcessing = useScreen((state) => state.isProcessing)

  const openNextRound = () => {
    addSection()
    const state = sale.get()
    if (sendsRounds && state.tableId && unsentLines(state).length > 0) void sendToKitchen()
  }
  return { openNextRound, isSending: sendsRounds && isProcessing }
}
