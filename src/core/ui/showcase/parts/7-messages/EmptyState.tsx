/*
 * Lays the four states out in a grid that fits as many columns of at least 20rem as the width
 * allows. The retry handlers are empty, so a retry changes nothing here.
 */
import { Button, EmptyState, ErrorState, OfflineState, RefusedState } from '../../..'

export const about =
  'Why there is nothing to see, and the way on. Table and Loaded show the last three by themselves when they get the query.'

export const All = () => (
  <div className="grid grid-cols-[repeat(auto-fit,minmax(20rem,1fr))]">
    <EmptyState title="Nie ma jeszcze rezerwacji" action={<Button variant="primary">Dodaj rezerwację</Button>}>
      Rezerwacje ze strony pojawią się tu same. Telefoniczne dopisz ręcznie.
    </EmptyState>
    <ErrorState onRetry={() => {}} />
    <OfflineState onRetry={() => {}} />
    <RefusedState />
  </div>
)
