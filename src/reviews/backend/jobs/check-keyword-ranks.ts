/*
 * Finds the keyword trackers that are due, groups those that would ask the same, and runs one map
 * search for each group. `keepRank` then gets the shared result once for every tracker in the
 * group. Four workers draw from one queue, so no more than four searches run at once. A failed
 * search is logged and does not stop the others.
 */
import { job } from '#backend/jobs/job'
import { groupBy } from '@/core/groupBy'
import { keepRank } from '../ranks/checkRank'
import { canSearch, searchMap, type Sought } from '../ranks/mapSearch'

const sideBySide = 4

interface Due extends Sought {
  id: string
  keyword: string
  location_name: string
}

/** Looks once a day or a week where the branches stand on the map. Branches that follow the same words share one search. */
export default job({
  everyMinutes: 60,
  async work({ backend, run }) {
    // Due means no result since the start of the Warsaw day, or for weekly trackers since the
    // start of the day six days earlier. A weekly one checked on Monday afternoon is due again
    // from midnight of the next Monday. When the backend cannot search, only samples are taken.
    const due = await run<Due>(
      `select tracker.id, keyword, location_name, is_sample, google_place_id, google_cid, google_place_name
       from keyword_rank_trackers tracker join google_reviews_credentials place on place.id = credentials_id
       where tracker.is_active and place.is_active and access.is_open(place.organization_id) and (is_sample or $1)
         and not exists (
         select from keyword_rank_results where tracker_id = tracker.id
           and checked_at >= (date_trunc('day', now() at time zone 'Europe/Warsaw')
             - case check_frequency when 'weekly' then interval '6 days' else '0' end) at time zone 'Europe/Warsaw')`,
      [canSearch(backend)],
    )
    // For real places the first part of the key is false, so keyword and location name alone
    // decide. Samples add their place name and share a search only under the same name.
    const searches = [
      ...groupBy(due, ({ is_sample, google_place_name, keyword, location_name }) =>
        JSON.stringify([is_sample && google_place_name, keyword, location_name]),
      ).values(),
    ]
    const workers = Array.from({ length: sideBySide }, async () => {
      // Taking a group involves no await, so two workers cannot get the same one.
      for (let next = searches.shift(); next; next = searches.shift()) {
        try {
          const places = await searchMap(backend, next[0]!, next[0]!.keyword, next[0]!.location_name)
          for (const tracker of next) await keepRank(run, tracker.id, tracker, places)
        } catch (error) {
          backend.log('warning', `A place on the map cannot be looked up: ${(error as Error).message}`)
        }
      }
    })
    await Promise.all(workers)
  },
})
