/*
 * Renders the staff package's savings form with its results already filled in for a sample team.
 * The inputs and the figures both start from `startingTeam`, so the first view is consistent. The
 * component keeps no state and has no handlers of its own; it names
 * `staffPackage/savings.script.ts` as the script that belongs to the form.
 */
import { Choice, Entry, Result, Results } from '../calculators/parts'
import { PageScript } from '../frame/files'
import { Assumptions } from '../packages/Assumptions'
import { describeStaffPackageSavings, startingTeam } from './savings'

export function SavingsCalculator() {
  // The calculation takes a function that returns a field by name instead of an object, so it does
  // not depend on where the values come from. Here they are the starting ones.
  const { annual, hours, manager, errors, mandate } = describeStaffPackageSavings((name) => startingTeam[name])
  // The assumptions at the end are plain text, not derived from the calculation, so a changed
  // constant has to be changed there by hand too. They can be used to check a result: 80% of 28
  // hours is 22.4 hours saved a month.
  return (
    <form id="oszczednosci" className="s-calculator" autoComplete="off">
      <PageScript file="staffPackage/savings.script.ts" />
      <h3>Twój zespół</h3>
      <Entry name="staff" label="Liczba pracowników" value={startingTeam.staff} />
      <Entry name="rate" label="Stawka pracownika (zł / godzinę)" value={startingTeam.rate} />
      <Choice
        name="level"
        label="Bałagan w umowach i godzinach"
        value={startingTeam.level}
        options={[
          ['1', 'Mały'],
          ['2', 'Średni'],
          ['3', 'Duży'],
        ]}
      />
      <Results>
        <Result name="annual" label="Szacunek: oszczędność w roku" value={annual} isMain />
        <Result name="hours" label="Grafik i godziny w miesiącu" value={hours} />
        <Result name="manager" label="Oszczędzony czas kierownika w miesiącu" value={manager} />
        <Result name="errors" label="Pomyłki w wypłatach w miesiącu" value={errors} />
        <Result name="mandate" label="Ryzyko mandatu w roku" value={mandate} />
      </Results>
      <Assumptions>
        {[
          'Kierownik spędza nad grafikiem i godzinami 28 godzin miesięcznie. Odpada 80% tego czasu.',
          'Godzina kierownika kosztuje 1,6 raza tyle co godzina pracownika.',
          'Każdy pracownik ma 160 płatnych godzin w miesiącu.',
          'Pomyłki to 1,5% wypłat.',
          'Ryzyko mandatu to 1500, 5000 albo 12 000 zł rocznie, zależnie od bałaganu.',
          'Pomyłki i mandaty znikają w całości. To najlepszy przypadek, a kwoty przyjęliśmy do rachunku.',
        ]}
      </Assumptions>
    </form>
  )
}
