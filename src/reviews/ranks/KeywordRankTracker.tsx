/*
 * Shows the keyword trackers of the active Google connections, grouped by connection, with two
 * figures above them. The outer component loads the connections; Trackers holds the chosen place
 * and whether the add dialog is open. It runs two queries in a row, first the trackers and then
 * the newest results for their ids. Those results are grouped by tracker once, and that map feeds
 * both the second figure and the rows that Groups draws.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { groupBy } from '@/core/groupBy'
import { inBold, useLanguage } from '@/core/texts'
import { Button, EmptyState, Figures, Loaded, More, Section, Select, Stat } from '@/core/ui'
import {
  type GoogleConnection,
  placeName,
  useGoogleReviewsCredentials,
} from '../connection/useGoogleReviewsCredentials'
import { NotConnected } from '../profile/NotConnected'
import { AddKeywordTrackerDialog } from './AddKeywordTrackerDialog'
import { KeywordTrackerRow } from './KeywordTrackerRow'
import './ranks.css'
import { type Tracker, useKeywordTrackers, useNewestRanks } from './useKeywordTrackers'

/** Where the branches stand in Google Maps for what guests search. */
export function KeywordRankTracker() {
  const { t } = useLanguage()
  const found = useGoogleReviewsCredentials()
  return (
    <Section title={t('keywordRanks.title')} note={t('keywordRanks.note')}>
      <Loaded from={found}>
        {(all) => {
          // Connections in another state drop out here, so Trackers gets at least one connection
          // whenever it is drawn.
          const connections = all.filter(({ connection_status }) => connection_status === 'active')
          return connections.length === 0 ? (
            <NotConnected>
              <EmptyState title={t('keywordRanks.noConnections')}>
                {inBold(t('keywordRanks.noConnectionsHint'))}
              </EmptyState>
            </NotConnected>
          ) : (
            <Trackers connections={connections} />
          )
        }}
      </Loaded>
    </Section>
  )
}

function Trackers({ connections }: { connections: readonly GoogleConnection[] }) {
  const { t } = useLanguage()
  const [place, setPlace] = useState('')
  const [isAdding, setAdding] = useState(false)
  // A chosen place narrows the query to one connection; otherwise the ids of all of them go in.
  const found = useKeywordTrackers(place ? [place] : connections.map(({ id }) => id))
  // On the first load the id list is empty, which keeps this query off and ranks at []. The
  // arriving trackers change its key and start it.
  const { data: ranks = [] } = useNewestRanks(found.data?.map(({ id }) => id) ?? [])
  const byTracker = groupBy(ranks, ({ tracker_id }) => tracker_id)
  // One entry for each tracker: its latest result, or undefined where it has none. Taking [0]
  // relies on the rows coming newest first. The second figure counts the entries found at position
  // 3 or better, so positions 2, 3 and 5 and one undefined give 2.
  const newest = found.data?.map(({ id }) => byTracker.get(id)?.[0]) ?? []
  // Stands either in the toolbar or, once the list has loaded empty, in the empty state. While
  // loading, the length is undefined and not 0, so the toolbar has it.
  const add = (
    <Button icon={Plus} variant="primary" onClick={() => setAdding(true)}>
      {t('keywordRanks.add')}
    </Button>
  )
  return (
    <>
      <div className="flex flex-wrap items-center gap-3 pb-5">
        {connections.length > 1 && (
          <Select
            className="w-64"
            aria-label={t('keywordRanks.place')}
            options={[
              { value: '', label: t('keywordRanks.allPlaces') },
              ...connections.map((one) => ({ value: one.id, label: placeName(one) })),
            ]}
            value={place}
            onValueChange={setPlace}
          />
        )}
        {found.data?.length !== 0 && add}
      </div>
      <Loaded from={found}>
        {(trackers) =>
          trackers.length === 0 ? (
            <EmptyState title={t('keywordRanks.none')} action={add}>
              {t('keywordRanks.noneHint')}
            </EmptyState>
          ) : (
            <>
              <Figures className="max-w-xs">
                <Stat label={t('keywordRanks.active')} value={trackers.filter(({ is_active }) => is_active).length} />
                <Stat
                  label={t('keywordRanks.inTop')}
                  value={newest.filter((result) => result?.found && result.position! <= 3).length}
                />
              </Figures>
              <Groups connections={connections} trackers={trackers} ranks={byTracker} />
            </>
          )
        }
      </Loaded>
      <More title={t('keywordRanks.howTitle')}>
        <p>{t('keywordRanks.how')}</p>
        <p>{inBold(t('keywordRanks.cost'))}</p>
        <p>{inBold(t('keywordRanks.meaning'))}</p>
      </More>
      <AddKeywordTrackerDialog open={isAdding} connections={connections} onClose={() => setAdding(false)} />
    </>
  )
}

function Groups({
  connections,
  trackers,
  ranks,
}: {
  connections: readonly GoogleConnection[]
  trackers: readonly Tracker[]
  /**
   * Taken from the row's own props, so this type follows what KeywordTrackerRow accepts.
   */
  ranks: Map<string, Parameters<typeof KeywordTrackerRow>[0]['results']>
}) {
  const { count } = useLanguage()
  // Spread into an array because the number of groups decides on the headings: a single group gets
  // none, while with two or more each names its place and counts its phrases.
  const groups = [...groupBy(trackers, ({ credentials_id }) => credentials_id)]
  return groups.map(([id, members]) => {
    // Can be undefined, for instance while rows kept from the previous query are still on screen
    // after the connections changed. The heading then falls back to the id.
    const connection = connections.find((one) => one.id === id)
    return (
      <div key={id} className="pt-5 pb-2">
        {groups.length > 1 && (
          <h3 className="pb-2">
            {connection ? placeName(connection) : id}{' '}
            <span className="k-soft font-normal">{count(members.length, 'keywordRanks.words')}</span>
          </h3>
        )}
        <ul>
          {members.map((tracker) => (
            <KeywordTrackerRow key={tracker.id} tracker={tracker} results={ranks.get(tracker.id) ?? []} />
          ))}
        </ul>
      </div>
    )
  })
}
