/*
 * Static examples of how a page is divided: figures, a card, questions that open in place and a
 * setting. None of them keeps state.
 */
import { Plus } from 'lucide-react'
import { Avatar, AvatarFallback, Button, Card, More, Rule, Rules, Section, Stat } from '../../..'

export const about =
  'Sections are parted by a heading and space. Stat is a figure with what it is measured by, only one of them the hero. Card is for things that are moved or chosen as a whole. Settings stand beside what they are about.'

/**
 * Values that need formatting arrive as finished text, such as '13 010' and '69,95', while 186 is
 * passed as a number. The unit is given apart from the value, so it should not be written into it.
 */
export const Figures = () => (
  <Section title="Dziś" tools={<Button variant="plain">Pokaż raport</Button>}>
    <div className="flex flex-wrap items-end gap-10">
      <Stat
        hero
        label="Sprzedaż"
        value="13 010"
        unit="zł"
        note={
          <>
            <b>1 506 zł więcej</b> niż w zeszły piątek
          </>
        }
      />
      <Stat label="Rachunki" value={186} note="o 12 więcej" />
      <Stat label="Średni rachunek" value="69,95" unit="zł" note="o 2,10 zł więcej" />
    </div>
  </Section>
)

export const Cards = () => (
  <div className="show__row bg-paper p-5">
    <Card>
      <h3>Piec na Lipowej</h3>
      <p className="k-soft">Otwarte do 24:00, 7 osób na zmianie</p>
    </Card>
    <Avatar>
      <AvatarFallback>MK</AvatarFallback>
    </Avatar>
  </div>
)

/**
 * Both questions carry the same `group`, which makes them one set; a new question needs the same
 * name to belong to it.
 */
export const OpensInPlace = () => (
  <div className="max-w-160">
    <More group="questions" title="Czy mogę sprzedawać bez internetu?">
      Tak. Paragony drukują się od razu, a rachunki wyślemy, gdy sieć wróci.
    </More>
    <More group="questions" title="Ile kas mogę podłączyć?">
      Tyle, ile masz stanowisk.
    </More>
  </div>
)

/**
 * A bare `value` is true in JSX, so the rule is drawn switched on, and as the handler is empty it
 * is given true again on each render.
 */
export const Settings = () => (
  <Section
    beside
    title="Stanowiska kuchenne"
    note="Podziel kuchnię na stanowiska."
    tools={<Button icon={Plus}>Dodaj stanowisko</Button>}
  >
    <Rules>
      <Rule title="Tryb stanowisk" note="Każdy kucharz widzi swoje dania." value onValueChange={() => {}} />
    </Rules>
  </Section>
)
