/*
 * Looks up a tracked phrase together with its branch's place, searches the map for it and hands
 * what was found to keepRank, whose result is the answer. The caller's right is checked between
 * the lookup and the search.
 */
import { asService } from '#backend/auth/accounts'
import { refuse, serverActions } from '#backend/functions/serverFunction'
import { connectionFor } from '../connection/connection'
import { keepRank } from '../ranks/checkRank'
import { searchMap, type Sought } from '../ranks/mapSearch'

/** Where a branch stands on the map for what its guests search. */
export default serverActions<'google-rank-tracker'>({
  async check_rank({ tracker_id }, context) {
    await context.requireUser()
    const run = asService(context.backend)
    // The right can't be checked earlier, since only this row tells which connection the tracker
    // belongs to.
    const [tracker] = await run<Sought & { credentials_id: string; keyword: string; location_name: string }>(
      `select credentials_id, keyword, location_name, is_sample, google_place_id, google_cid, google_place_name
       from keyword_rank_trackers tracker join google_reviews_credentials place on place.id = credentials_id
       where tracker.id = $1`,
      [tracker_id],
    )
    if (!tracker) return refuse('Nie ma już tej frazy', 404)
    // Called only for its refusal. It also stops trackers of a disconnected branch, because
    // connectionFor accepts active connections alone.
    await connectionFor(tracker.credentials_id, 'google_reviews_can_access_reports', context)
    const places = await searchMap(context.backend, tracker, tracker.keyword, tracker.location_name)
    return keepRank(run, tracker_id, tracker, places)
  },
})
