import { Ticks } from '../frame/Ticks'

/** What an estimate rests on, beside its result. */
export const Assumptions = ({ children }: { children: readonly string[] }) => (
  <section className="s-assumed">
    <h3>Co zakłada szacunek</h3>
    <Ticks>{children}</Ticks>
  </section>
)
