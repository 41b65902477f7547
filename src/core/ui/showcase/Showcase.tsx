/*
 * Draws the page of the kit: a nav that lists the part names by group, and a main column with the
 * examples and code of those parts. One query narrows both, as they read the same `found`. A
 * part's name is its list key and also the id the nav scrolls to, so names must differ across
 * groups too, not just within one folder.
 */
import { Copy } from 'lucide-react'
import { useState } from 'react'
import { IconButton, More, notify, SearchInput } from '..'
import { parts, type Part } from './parts'

/**
 * A Set keeps first occurrences in order, so the groups stand as `parts` brings them. A heading
 * stays when the search leaves nothing under it.
 */
const groups = [...new Set(parts.map((part) => part.group))]

/**
 * The nav scrolls by script because main.tsx keeps the route in the hash: a plain `#Button` link
 * would change the route.
 */
export function Showcase() {
  const [search, setSearch] = useState('')
  const wanted = search.toLowerCase()
  // The query must occur as one piece, spaces included; an empty one occurs in any text, so all
  // parts show at first.
  const found = parts.filter(({ name, about, code }) => `${name} ${about} ${code}`.toLowerCase().includes(wanted))
  return (
    <div className="show">
      <nav aria-label="Parts">
        <SearchInput value={search} onValueChange={setSearch} aria-label="Find a part" placeholder="Find a part" />
        {groups.map((group) => (
          <ul key={group} aria-label={group}>
            <li>{group}</li>
            {found
              .filter((part) => part.group === group)
              .map((part) => (
                <li key={part.name}>
                  <button type="button" onClick={() => document.getElementById(part.name)?.scrollIntoView()}>
                    {part.name}
                  </button>
                </li>
              ))}
          </ul>
        ))}
      </nav>
      <main>
        <h1>The control kit</h1>
        {found.map((part) => (
          <Shown key={part.name} {...part} />
        ))}
      </main>
    </div>
  )
}

function Shown({ name, about, examples, code }: Part) {
  // The toast waits for the clipboard: if the browser refuses the write, the await throws and
  // "Copied" does not appear.
  const copy = async () => {
    await navigator.clipboard.writeText(code)
    notify.success('Copied')
  }
  // Captions come from the export names, split where a small letter meets a capital:
  // `ErrorThatGoes` reads "error that goes".
  return (
    <section id={name}>
      <h2>{name}</h2>
      <p className="k-soft">{about}</p>
      {examples.map(([example, Example]) => (
        <figure key={example} className="show__example" data-sample>
          <figcaption>{example.replaceAll(/(?<=[a-z])(?=[A-Z])/g, ' ').toLowerCase()}</figcaption>
          <Example />
        </figure>
      ))}
      <More title="Code">
        <div className="show__code">
          <IconButton icon={Copy} label="Copy the code" onClick={copy} />
          {/* oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- long code scrolls by keyboard too */}
          <pre tabIndex={0}>{code}</pre>
        </div>
      </More>
    </section>
  )
}
