import { Trash2 } from 'lucide-react'
import { type KeyboardEvent, useState } from 'react'
import { IconButton, Select, TextInput } from '@/core/ui'
import { removeCartLine, setLineNotes } from './lines'
import { sectionOf, setLineRound } from './sections'
import { type SaleLine, useSale } from './state'

const leaveOnEnter = ({ key, currentTarget }: KeyboardEvent<HTMLInputElement>) => {
  if (key === 'Enter') currentTarget.blur()
}

function SectionSelector({ item }: { item: SaleLine }) {
  const sections = useSale((sale) => sale.sections)
  return sections.length < 2 ? null : (
    <Select
      aria-label="Runda"
      value={sectionOf(item)}
      options={sections.map(({ number, name }) => ({ value: number, label: name }))}
      onValueChange={(number) => setLineRound(item.lineId, number)}
    />
  )
}

function KitchenNote({ item: { lineId, notes = '' } }: { item: SaleLine }) {
  const [text, setText] = useState(notes)
  const [known, setKnown] = useState(notes)
  // a note that changes elsewhere takes the place of what is typed
  if (notes !== known) {
    setKnown(notes)
    setText(notes)
  }
  return (
    <TextInput
      value={text}
      placeholder="Notatka dla kuchni"
      aria-label="Notatka dla kuchni"
      onValueChange={setText}
      onKeyDown={leaveOnEnter}
      onBlur={() => {
        if (text !== notes) setLineNotes(lineId, text)
      }}
    />
  )
}

/** The round of a line, a word to the kitchen, and the way off the bill. */
export const LineTools = ({ item, showSectionSelector }: { item: SaleLine; showSectionSelector: boolean }) => (
  <div className="k-line__tools">
    {showSectionSelector && <SectionSelector item={item} />}
    <KitchenNote item={item} />
    <IconButton icon={Trash2} label="Usuń" onClick={() => removeCartLine(item.lineId)} />
  </div>
)
