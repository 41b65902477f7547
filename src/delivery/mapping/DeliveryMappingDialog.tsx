/*
 * Asks about each unmapped line of an order and hands back finished bill lines. What the user
 * touched is held as partial choices; on each render these are laid over the defaults to give one
 * full answer per line. Confirming is possible once all lines are answered, and then does two
 * separate things: it starts saving the mappings for later orders and passes the lines on.
 */
import { useLayoutEffect, useState } from 'react'
import { useOrganization, usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  useSettledPress,
} from '@/core/ui'
import { type BillLine, keyOf, type UnmappedLine } from '../bill/billLine'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'
import { answeredLine, choiceOf, corrected, isAnswered, type MappingChoice } from './choice'
import { canBeKept, keepMappings } from './keepMappings'
import { UnknownDish } from './UnknownDish'
import { useProducts } from './useMenu'

/**
 * Kept outside the component so that the hook gets the same array on each render.
 */
const none: string[] = []

interface Props {
  order: Pick<DeliveryOrder, 'source' | 'channel' | 'credential_id'>
  unmappedItems: readonly UnmappedLine[]
  /** they were known as something else, and wrongly so */
  isCorrection?: boolean
  /** what each of them is on the bill, in their order */
  onConfirm: (lines: BillLine[]) => void
  /**
   * Called on any open change the dialog reports, not only by the cancel button.
   */
  onCancel: () => void
}

/** Asks what the till's menu does not know of a platform's order: a VAT rate, or a product that it stands for. */
export default function DeliveryMappingDialog({ order, unmappedItems, isCorrection, onConfirm, onCancel }: Props) {
  const { t } = useLanguage()
  const { currentOrganization } = useOrganization()
  const { data: products } = useProducts(usePosContext().selectedBranch)
  // Keyed by the line's key and not by its place, so lines with the same key share one choice and
  // are answered together. Only touched fields are stored, which lets the suggested VAT rate still
  // change from 8 to a namesake's when the products arrive.
  const [choices, setChoices] = useState<Readonly<Record<string, Partial<MappingChoice>>>>({})
  const account = { ...order, organizationId: currentOrganization?.id ?? '' }
  const answers = unmappedItems.map((line) => {
    // The user's choice comes last and wins. In a correction the mode starts as `map`; a press on
    // the VAT option makes it `vat`, while `saveMapping` stays true and is then ignored on saving,
    // which asks for the `map` mode.
    const made = { ...(isCorrection && corrected), ...choices[keyOf(line)] }
    return { line, choice: choiceOf(line, products, made) }
  })

  // the second press on "accept" is no answer
  const { noteMove, dropMistaken } = useSettledPress(none)
  useLayoutEffect(noteMove, [noteMove])

  const confirm = () => {
    // Not awaited, so the order does not wait for the saving. The function reports its own
    // successes and failures, and a mapping that could not be kept does not hold up the bill.
    void keepMappings(account, answers)
    // One line per item in the order they came in, which `onConfirm` promises its caller.
    onConfirm(answers.map(({ line, choice }) => answeredLine(line, choice)))
  }
  return (
    <Dialog open onOpenChange={onCancel}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>
            {isCorrection ? t('deliveryMapping.anew') : t('deliveryMapping.title', { count: unmappedItems.length })}
          </DialogTitle>
          <DialogDescription>{t(isCorrection ? 'deliveryMapping.anewText' : 'deliveryMapping.text')}</DialogDescription>
        </DialogHeader>
        <ul>
          {answers.map(({ line, choice }, index) => (
            <UnknownDish
              key={index}
              line={line}
              choice={choice}
              onChange={(change) =>
                setChoices((before) => ({ ...before, [keyOf(line)]: { ...before[keyOf(line)], ...change } }))
              }
              products={products}
              canBeKept={canBeKept(line, account)}
            />
          ))}
        </ul>
        <DialogFooter onClickCapture={dropMistaken}>
          <Button onClick={onCancel}>{t('common.cancel')}</Button>
          <Button variant="primary" disabled={!answers.every(({ choice }) => isAnswered(choice))} onClick={confirm}>
            {t('deliveryMapping.add')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
