/*
 * Shows the automatic reply rules of one connected place, with the reply templates below them. The
 * place is picked from the active connections, and its rules are laid out as five rows, one for
 * each star rating. At most one row is open at a time, and moving between rows first asks about
 * leaving what was typed. The same list of connections supplies the targets for copying the rules
 * elsewhere.
 */
import { Copy } from 'lucide-react'
import { useState } from 'react'
import { inBold, useLanguage } from '@/core/texts'
import { Button, Loaded, Section, useLeaving } from '@/core/ui'
import { type GoogleConnection, useGoogleReviewsCredentials } from '../connection/useGoogleReviewsCredentials'
import { AutoReplyRuleEditor } from './AutoReplyRuleEditor'
import { CopyRulesDialog } from './CopyRulesDialog'
import { ReplyTemplates } from './ReplyTemplates'
import './rules.css'
import { newRule, useReplyRules } from './useReplyRules'

/** What becomes of new reviews at the branch in use. */
export function AutoReplySettings({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  const found = useGoogleReviewsCredentials()
  return (
    <div className="k-auto">
      <details className="k-how">
        <summary>{t('googleReviews.rules.how')}</summary>
        <p>{inBold(t('googleReviews.rules.howText'))}</p>
      </details>
      <Loaded from={found}>
        {(connections) => {
          // Connections in any other state are neither shown nor offered as targets for copying.
          const active = connections.filter(({ connection_status }) => connection_status === 'active')
          // Without a chosen connection the first active one is taken. A chosen one that is not
          // active gives undefined, and then no rules are drawn, though the templates still are.
          const shown = credentialsId ? active.find(({ id }) => id === credentialsId) : active[0]
          if (active.length === 0) return <p>{t('googleReviews.rules.noConnections')}</p>
          return (
            shown && (
              <LocationAutoReplyRules
                key={shown.id}
                connection={shown}
                others={active.filter((other) => other !== shown)}
              />
            )
          )
        }}
      </Loaded>
      <ReplyTemplates />
    </div>
  )
}

function LocationAutoReplyRules({
  connection,
  others,
}: {
  connection: GoogleConnection
  /**
   * The other active connections, to which the rules can be copied.
   */
  others: readonly GoogleConnection[]
}) {
  const { t } = useLanguage()
  const found = useReplyRules(connection.id)
  // The rating whose row is open, or null. It begins anew with another connection, because the
  // parent keys this component by the connection's id.
  const [open, setOpen] = useState<number | null>(null)
  const [isCopying, setCopying] = useState(false)
  // only one is open, and what was typed there goes with it
  const mayLeave = useLeaving()
  // The question comes before closing as well as before switching, since either one unmounts the
  // form with its draft. With 4 open, a click on 4 gives null and a click on 2 gives 2. The
  // element handed over is the one around both the rules and the templates.
  const toggle = async (rating: number) => {
    if (await mayLeave(document.querySelector('.k-auto'))) setOpen(open === rating ? null : rating)
  }
  // The branch name comes first, then the name known to Google, then a fixed word, so the title is
  // not left undefined.
  const place = connection.branches?.name ?? connection.google_place_name ?? 'Lokal'
  // All five ratings get a row even if nothing is stored for them: a missing one is filled by
  // newRule(rating). The copy dialog receives the rules as they were fetched, without these
  // additions, or an empty list while there is no data.
  return (
    <Section
      title={place}
      note={t('googleReviews.rules.note')}
      tools={
        <Button variant="plain" icon={Copy} onClick={() => setCopying(true)}>
          {t('googleReviews.rules.copy')}
        </Button>
      }
    >
      <Loaded from={found}>
        {(rules) => (
          <ul className="k-auto__rules">
            {[1, 2, 3, 4, 5].map((rating) => (
              <AutoReplyRuleEditor
                key={rating}
                credentialsId={connection.id}
                place={place}
                rule={rules.find(({ star_rating }) => star_rating === rating) ?? newRule(rating)}
                isOpen={open === rating}
                onToggle={() => toggle(rating)}
              />
            ))}
          </ul>
        )}
      </Loaded>
      {isCopying && (
        <CopyRulesDialog rules={found.data ?? []} place={place} targets={others} onClose={() => setCopying(false)} />
      )}
    </Section>
  )
}
