/*
 * A record page driven by one value, the open part. The list `parts` feeds the index, the type of
 * that value and the heading of parts without sections. Choosing a line calls `onValueChange`, and
 * the render function then draws the part it is handed. A second example shows the same page while
 * its query waits.
 */
import { Mail, Phone } from 'lucide-react'
import { useState } from 'react'
import {
  Avatar,
  AvatarFallback,
  Button,
  ButtonLink,
  Facts,
  RecordHead,
  RecordPage,
  Section,
  type RecordPart,
} from '../../..'

export const about =
  'Everything about one person, restaurant or account, and the settings. Each line of the index says what is in its part, so most questions end there; on a phone the index is the page and a part opens over it. useAddressPart(parts) keeps the open part in the address. Inside a part: RecordHead, then Sections with Facts, Rules, Rows or a Form.'

/**
 * `satisfies` checks the entries against RecordPart but leaves the list its own inferred type,
 * from which `Part` is derived.
 */
const parts = [
  { value: 'person', label: 'Dane osobowe', note: '22 lata, Kraków' },
  { value: 'work', label: 'Zatrudnienie', note: 'Zlecenie do 31 grudnia, 34,50 zł/h' },
  { value: 'health', label: 'SANEPID', note: 'Orzeczenie wygasa za 12 dni', tone: 'wait' },
  { value: 'delete', label: 'Usuń dane', last: true },
] satisfies RecordPart[]
/**
 * Taken from the entries, so there is no second list of part names to keep in step with the first.
 */
type Part = (typeof parts)[number]['value']

/**
 * No part is open at first. 'person' is drawn with two sections; any other part gets a heading and
 * one sentence, its label looked up in `parts`, so 'work' gives 'Zatrudnienie'. A part that needs
 * more has to get its own branch in the render function.
 */
export function OfPerson() {
  // in a screen: useAddressPart(parts)
  const [part, openPart] = useState<Part | null>(null)
  return (
    <RecordPage
      title="Iga Sowińska"
      note="kelnerka"
      face={
        <Avatar>
          <AvatarFallback>IS</AvatarFallback>
        </Avatar>
      }
      back={{ to: '/', label: 'Wróć do pracowników' }}
      actions={
        <>
          <ButtonLink variant="plain" icon={Phone} href="tel:+48512348907">
            512 348 907
          </ButtonLink>
          <ButtonLink variant="plain" icon={Mail} href="mailto:iga.sowinska@poczta.pl">
            Napisz
          </ButtonLink>
        </>
      }
      parts={parts}
      value={part}
      onValueChange={openPart}
    >
      {(open) =>
        open === 'person' ? (
          <>
            <RecordHead title="Dane osobowe" />
            <Section title="Kontakt" tools={<Button variant="plain">Zmień</Button>}>
              <Facts
                facts={[
                  ['Telefon', '512 348 907'],
                  ['Email', 'iga.sowinska@poczta.pl'],
                ]}
              />
            </Section>
            <Section title="Adres zamieszkania" tools={<Button variant="plain">Zmień</Button>}>
              <Facts
                facts={[
                  ['Adres', 'ul. Wierzbowa 7/12\n31-154 Kraków'],
                  ['Gmina i powiat', null],
                ]}
              />
            </Section>
          </>
        ) : (
          <RecordHead title={parts.find(({ value }) => value === open)?.label}>Zmiany zapisują się od razu.</RecordHead>
        )
      }
    </RecordPage>
  )
}

/**
 * A `from` with neither data nor error is a query still waiting. The children remain a function,
 * as in the example above, and may return null because there is no record to draw.
 */
export const Loading = () => (
  <RecordPage
    title="Iga Sowińska"
    parts={parts}
    value={null}
    onValueChange={() => {}}
    from={{ data: undefined, error: null }}
  >
    {() => null}
  </RecordPage>
)
