/*
 * Draws a static board of shift replacements: three figures above a list of requests. The figures
 * come from a summary and the list from separate data, so changing one does not update the other.
 */
import { Check, X } from 'lucide-react'
import { Button } from '@/core/ui/buttons/Button'
import { Figures, Section, Stat } from '@/core/ui/layout/Section'
import { Badge } from '@/core/ui/messages/Messages'
import { MockupShell } from '../MockupShell'
import { ScreenHead } from '../parts'
import { exchange, type ReplacementRequest, requests } from '../world/replacements'
import { writtenDay } from '../world/time'

/**
 * An answer outranks the deadline: once responded is set, the waiting tone and the expiry badge
 * both go, and a tick replaces the two buttons. A request that is expiring and unanswered shows
 * the badge and the buttons together.
 */
const Request = ({ requester, date, time, branch, reason, expiring, responded }: ReplacementRequest) => (
  <li data-tone={responded ? undefined : 'wait'}>
    <p>
      <b>
        {requester} szuka zastępstwa {expiring && !responded && <Badge tone="wrong">Wygasa wkrótce</Badge>}
      </b>
      {writtenDay(date)}, {time}
      <br />
      Lokal: {branch}
      <br />
      Powód: {reason}
    </p>
    {responded ? (
      <Badge icon={Check}>Odpowiedziano</Badge>
    ) : (
      <span>
        <Button icon={Check}>Przyjmę</Button>
        <Button icon={X}>Nie mogę</Button>
      </span>
    )}
  </li>
)

/**
 * Requests are keyed by id, so one person can ask for several replacements without a clash.
 */
export const ShiftExchangeMockup = () => (
  <MockupShell active="Grafik">
    <ScreenHead
      title="Giełda zastępstw"
      note="Pracownik zgłasza zmianę, reszta zespołu widzi ją od razu — bez telefonów i grup na czacie."
    />
    <Figures>
      <Stat label="Otwarte zapytania" value={exchange.open} />
      <Stat label="Przejęte w tym miesiącu" value={exchange.taken} />
      <Stat label="Średni czas znalezienia" value={exchange.found} unit="min" />
    </Figures>
    <Section title="Zapytania o zastępstwo">
      <ul className="k-alerts s-mockup__requests">
        {requests.map((request) => (
          <Request key={request.id} {...request} />
        ))}
      </ul>
    </Section>
  </MockupShell>
)
