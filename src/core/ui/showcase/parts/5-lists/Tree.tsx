import { useState } from 'react'
import { ActionMenu, DropdownMenuItem, Tree } from '../../..'

export const about =
  'Things that hold others: categories, folders. Arrow keys go through it, right opens, left closes. Without onValueChange a press only opens and closes.'

const nodes = [
  {
    id: 'pizza',
    label: 'Pizza',
    note: '24 dania',
    children: [
      { id: 'red', label: 'Na czerwono', note: '15' },
      { id: 'white', label: 'Na biało', note: '9' },
    ],
  },
  { id: 'wine', label: 'Wino', note: '12 win' },
]

export function Categories() {
  const [chosen, setChosen] = useState('red')
  return (
    <div className="max-w-108">
      <Tree
        aria-label="Kategorie"
        nodes={nodes}
        value={chosen}
        onValueChange={setChosen}
        defaultOpen={['pizza']}
        actions={() => (
          <ActionMenu label="Czynności">
            <DropdownMenuItem>Dodaj podkategorię</DropdownMenuItem>
          </ActionMenu>
        )}
      />
    </div>
  )
}
