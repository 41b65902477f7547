import type { Run } from '#backend/database/database'
import type { FoundPlace, Sought } from './mapSearch'

/** Names are taken only for a place that Google has given no id yet: another one may be called the same. */
export function positionOf(
  { google_place_id, google_cid, google_place_name }: Sought,
  places: readonly FoundPlace[],
): number | null {
  const isIt = ({ place_id, cid, name }: FoundPlace) =>
    google_place_id || google_cid
      ? (google_place_id && place_id === google_place_id) || (google_cid && String(cid) === google_cid)
      : name === google_place_name
  return places.findIndex(isIt) + 1 || null
}

/** Of a tracker that was deleted meanwhile, nothing is kept. */
export async function keepRank(run: Run, tracker: string, sought: Sought, places: readonly FoundPlace[]) {
  const position = positionOf(sought, places)
  await run(
    `insert into keyword_rank_results (tracker_id, found, position, top3_names)
     select id, $2, $3, $4 from keyword_rank_trackers where id = $1 for key share`,
    [tracker, position !== null, position, places.slice(0, 3).map(({ name }) => name)],
  )
  return { found: position !== null, position }
}
