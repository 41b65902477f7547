import { useState } from 'react'
import { OrderedRows } from '../../..'

export const about = 'A short list that people put into their own order, by finger, mouse or keys.'

export function Categories() {
  const [names, setNames] = useState(['Nabiał i sery', 'Mięso i wędliny', 'Warzywa'])
  return (
    <div className="max-w-108">
      <OrderedRows aria-label="Kategorie" items={names} rowHeight={52} nameOf={(name) => name} onReorder={setNames}>
        {(name) => <b>{name}</b>}
      </OrderedRows>
    </div>
  )
}
