/*
 * Draws the tools of one line of the bill and passes changes by lineId to lines and sections,
 * which write them to the sale. The note is the exception in timing: KitchenNote holds the typed
 * text and hands it on when the field is left. The other helpers decide for themselves whether
 * they have anything to show, by the number of rounds or by what the platform sent.
 */
import { GripVertical, Link, Trash2, X } from 'lucide-react'
import { type KeyboardEvent, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, IconButton, Select, Stepper, TextInput } from '@/core/ui'
import { askAgain } from '../delivery/loadToCart'
import { MAX_QUANTITY } from '../records/quantity'
import { useTill } from '../screen/TillProvider'
import { removeCartLine, setLineNotes, setLineQuantity } from './lines'
import { sectionOf, setLineRound, ungroupPlate } from './sections'
import { type SaleLine, useSale } from './state'

const leaveOnEnter = ({ key, currentTarget }: KeyboardEvent<HTMLInputElement>) => {
  // Enter saves by leaving the field, since the blur handler is what stores the note.
  if (key === 'Enter') currentTarget.blur()
}

function SectionSelector({ item }: { item: SaleLine }) {
  const { t } = useLanguage()
  const sections = useSale((sale) => sale.sections)
  return sections.length < 2 ? null : (
    <Select
      aria-label={t('till.round')}
      value={sectionOf(item)}
      options={sections.map(({ number, name }) => ({ value: number, label: name }))}
      onValueChange={(number) => setLineRound(item.lineId, number)}
    />
  )
}

function KitchenNote({ item: { lineId, notes = '' } }: { item: SaleLine }) {
  const { t } = useLanguage()
  const [text, setText] = useState(notes)
  // The stored note as last seen, kept beside the typed text so that a change from elsewhere can
  // be told from typing.
  const [known, setKnown] = useState(notes)
  // a note that changes elsewhere takes the place of what is typed
  if (notes !== known) {
    // Set during rendering, which makes React start over with the new values before anything is
    // shown. known has to follow notes, or the condition would stay true and the rendering would
    // not end.
    setKnown(notes)
    setText(notes)
  }
  return (
    <TextInput
      value={text}
      placeholder={t('till.kitchenNote')}
      aria-label={t('till.kitchenNote')}
      onValueChange={setText}
      onKeyDown={leaveOnEnter}
      onBlur={() => {
        // setLineNotes trims: " no onion " typed into an empty note is stored as "no onion", comes
        // back as a changed note and replaces the text.
        if (text !== notes) setLineNotes(lineId, text)
      }}
    />
  )
}

/** A platform's dish that the till takes for another product. Once a part of the bill is paid, it is on a receipt. */
function PlatformDish({ item: { sent } }: { item: SaleLine }) {
  const { t } = useLanguage()
  const { branchId } = useTill()
  // One paid line is enough to close this for the whole bill, also for lines that are still
  // unpaid.
  const canChange = useSale(
    ({ cart, deliveryOrderRowId }) => deliveryOrderRowId !== null && !cart.some(({ isPaid }) => isPaid),
  )
  if (!sent || !canChange) return null
  return (
    <Button icon={Link} onClick={() => askAgain(branchId, sent)}>
      {t('till.linkAnew', { name: sent.name })}
    </Button>
  )
}

/** How many, which round and plate, a word to the kitchen, and the way off the bill. */
export function LineTools({
  item,
  index,
  showSectionSelector,
}: {
  item: SaleLine
  /**
   * The place of the line, handed to the grip through data-grip. The calls that change the line
   * use lineId instead, which stays the same when places shift.
   */
  index: number
  /**
   * Only a permission: with fewer than two rounds SectionSelector still draws nothing.
   */
  showSectionSelector: boolean
}) {
  const { t } = useLanguage()
  const { lineId, product_name, quantity, plate_group: plate } = item
  return (
    <div className="k-line__tools">
      <Stepper
        of={product_name}
        value={quantity}
        min={1}
        max={MAX_QUANTITY}
        onValueChange={(next) => setLineQuantity(lineId, next)}
      />
      <IconButton icon={GripVertical} label={t('till.moveLine')} data-grip={index} className="touch-none" />
      <IconButton icon={Trash2} label={t('common.delete')} onClick={() => removeCartLine(lineId)} />
      <KitchenNote item={item} />
      {showSectionSelector && <SectionSelector item={item} />}
      <PlatformDish item={item} />
      {plate && (
        <Button icon={X} aria-label={t('till.offPlate', { plate })} onClick={() => ungroupPlate(plate)}>
          {t('till.plateNumber', { plate })}
        </Button>
      )}
    </div>
  )
}
