import { ActionMenu, Badge, Button, DropdownMenuItem, Row, Rows } from '../../..'

export const about =
  'A short list that opens things or acts on them: left what it is, right the one thing worth knowing before. `large` where the list is what the page is about; `selected` while its details are open beside it. To compare by columns, take a Table.'

export const Short = () => (
  <Rows className="max-w-84">
    <Row title="Obróbka cieplna" value="6 dziś" to="/" />
    <Row title="Dokumenty" value={<Badge tone="wait">2 do odnowienia</Badge>} to="/" />
    <Row title="Adam Lis" note="czwartek 7 stycznia, 16:00–00:00" value="wczoraj" heavy to="/" />
    <Row title="Mąka tipo 00" note="Brak, najmniej 50 kg">
      <Button>Kup</Button>
    </Row>
  </Rows>
)

export const Large = () => (
  <Rows large className="max-w-84">
    <Row title="Zamknięcie kuchni" note="W trakcie, Tomek Wrona" value="6/14" heavy selected onOpen={() => {}} />
    <Row title="Otwarcie sali" note="Kuba Zięba" value="11:34" onOpen={() => {}}>
      <ActionMenu label="Czynności: Otwarcie sali">
        <DropdownMenuItem>Powtórz</DropdownMenuItem>
      </ActionMenu>
    </Row>
  </Rows>
)
