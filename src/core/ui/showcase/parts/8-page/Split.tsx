/*
 * A list and the pane beside it share one piece of state, the id of the open task. A row sets it,
 * closing puts it back to null, and both the marked row and the title follow from it.
 */
import { useState } from 'react'
import { Button, Row, Rows, Split } from '../../..'

export const about =
  'A list and what is open beside it: tasks, requests, answers to approve. Below 1024 px the open one lies over the page; its arrow and Escape lead back to its row.'

const tasks = [
  { id: 'a', title: 'Przegląd gaśnic przed kontrolą', due: '15.01', from: 'Od: Marta Kalina' },
  { id: 'b', title: 'Urlopy na ferie', due: '20.01', from: 'Od: Marta Kalina' },
]

export function Tasks() {
  const [openId, setOpenId] = useState<string | null>(null)
  // Undefined while no id matches, and so is the title. The body is passed in either case, which
  // leaves it to `Split` when to show `empty`.
  const open = tasks.find(({ id }) => id === openId)
  return (
    <Split
      list={
        <Rows large aria-label="Zadania">
          {tasks.map(({ id, title, due, from }) => (
            <Row key={id} title={title} note={from} value={due} selected={id === openId} onOpen={() => setOpenId(id)} />
          ))}
        </Rows>
      }
      title={open?.title}
      tools={<Button variant="plain">Edytuj</Button>}
      onClose={() => setOpenId(null)}
      empty="Wybierz zadanie z listy."
    >
      <p>Sprawdźcie datę na każdej gaśnicy i przyślijcie zdjęcia etykiet.</p>
    </Split>
  )
}
