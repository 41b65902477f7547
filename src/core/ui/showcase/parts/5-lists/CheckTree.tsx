import { useState } from 'react'
import { CheckTree, Chip, tick } from '../../..'

export const about =
  'Things below each other to choose from. What a tick stands for is up to the node: itself, or all that lies in it. Chips above it say what is chosen, also where the tree is closed.'

const dishes = ['Margherita', 'Diavola']

export function Dishes() {
  const [chosen, setChosen] = useState<ReadonlySet<string>>(new Set(['Diavola']))
  const [open, setOpen] = useState<ReadonlySet<string>>(new Set(['Pizza']))
  return (
    <div className="max-w-108">
      <div className="flex flex-wrap gap-2">
        {[...chosen].map((name) => (
          <Chip key={name} name={name} onRemove={() => setChosen(tick(chosen, [name]))} />
        ))}
      </div>
      <CheckTree
        nodes={[
          {
            id: 'Pizza',
            name: 'Pizza',
            note: '2 dania',
            selectable: dishes,
            children: dishes.map((name) => ({ id: name, name, selectable: [name] })),
          },
        ]}
        chosen={chosen}
        onChosen={setChosen}
        isOpen={(id) => open.has(id)}
        onTurn={(id) => setOpen(tick(open, [id]))}
      />
    </div>
  )
}
