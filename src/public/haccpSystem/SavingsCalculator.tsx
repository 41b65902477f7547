/*
 * Draws the savings form with its results already worked out for a starting venue, so the figures
 * are there before any script runs. The fields and the calculation both take their values from
 * `startingVenue`, which keeps the first results in step with what the fields show. `PageScript`
 * only registers the script for the head and draws nothing itself. The figures under the
 * assumptions are fixed text that nothing here ties to the calculation, so a change to one needs a
 * look at the other.
 */
import { Choice, Entry, Result, Results } from '../calculators/parts'
import { PageScript } from '../frame/files'
import { Assumptions } from '../packages/Assumptions'
import { describeHaccpSavings, startingVenue } from './savings'

export function SavingsCalculator() {
  // The calculation asks for each value by name through a function, so it does not depend on where
  // the values are kept.
  const { total, hours, labor, loss, mandate } = describeHaccpSavings((name) => startingVenue[name])
  return (
    <form id="oszczednosci" className="s-calculator" autoComplete="off">
      <PageScript file="haccpSystem/savings.script.ts" />
      <h3>Twój lokal</h3>
      <Entry name="devices" label="Lodówki, mroźnie i witryny" value={startingVenue.devices} />
      <Entry name="wage" label="Stawka osoby, która robi wpisy (zł / godzinę)" value={startingVenue.wage} />
      <Choice
        name="risk"
        label="Ryzyko, że coś się zepsuje albo wyjdzie przy kontroli"
        value={startingVenue.risk}
        options={[
          ['1', 'Niskie'],
          ['2', 'Średnie'],
          ['3', 'Wysokie'],
        ]}
      />
      <Results>
        <Result name="total" label="Szacunek: oszczędność w roku" value={total} isMain />
        <Result name="hours" label="Prowadzenie kartek w miesiącu" value={hours} />
        <Result name="labor" label="Oszczędzona praca w miesiącu" value={labor} />
        <Result name="loss" label="Zepsuty towar w roku" value={loss} />
        <Result name="mandate" label="Ryzyko mandatu w roku" value={mandate} />
      </Results>
      <Assumptions>
        {[
          'Każde urządzenie ma dwa odczyty dziennie po 2 minuty, przez 30 dni.',
          'Pozostałe rejestry zabierają 10 godzin miesięcznie.',
          'Odpada 70% tej pracy.',
          'Zepsuty towar to 2200 zł rocznie przy ryzyku niskim, 4400 zł przy średnim i 6600 zł przy wysokim.',
          'Ryzyko mandatu to 1000, 3000 albo 8000 zł rocznie.',
          'Straty i mandaty znikają w całości. To najlepszy przypadek, a kwoty przyjęliśmy do rachunku.',
        ]}
      </Assumptions>
    </form>
  )
}
