import type { SampleRoom } from '#backend/sample/sample'
import { REPLY_VARIANT_SEPARATOR } from '../rules/wordings'
import { prepareReplies } from './replies/prepare'
import { keepReviews } from './reading/keepReviews'
import { readReview } from './google/reviews'
import { makeOpinions, sampleAccount, samplePlaces } from './standIn/opinions'

/**
 * Takes parts of a day too: 0.2 gives 4 hours and 48 minutes ago.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString()

/**
 * Five stars are answered automatically with one of three wordings, four stars only after
 * approval. Fewer stars have no rule, so they are left to people.
 */
const rules = [
  {
    star_rating: 5,
    mode: 'auto',
    reply_template: [
      'Dziękujemy {imię}! Cieszymy się, że smakowało. Do zobaczenia w {lokal}!',
      '{imię}, dziękujemy za pięć gwiazdek. Cały zespół się uśmiecha.',
      'Dziękujemy za miłe słowa, {imię}! Piec już czeka na następną wizytę.',
    ].join(REPLY_VARIANT_SEPARATOR),
  },
  {
    star_rating: 4,
    mode: 'semi',
    reply_template: 'Dziękujemy {imię}! Napisz nam, czego zabrakło do piątej gwiazdki, a postaramy się to poprawić.',
  },
]

/**
 * Name, body, category and colour, in the order in which fill takes them apart.
 */
const templates = [
  ['Podziękowanie', 'Dziękujemy {imię}! Cieszymy się, że wizyta się udała.', 'positive', '#dcfce7'],
  ['Przeprosiny', 'Bardzo nam przykro, {imię}. Napisz do nas, a wyjaśnimy, co poszło nie tak.', 'negative', '#fee2e2'],
  ['Zaproszenie', 'Dziękujemy za opinię i zapraszamy ponownie do {lokal}.', 'general', null],
  ['Co poprawić', 'Dziękujemy {imię}. Co możemy zrobić lepiej następnym razem?', 'neutral', '#fef9c3'],
] as const

const top3 = ['Ogień i Mąka', 'Pod Wezuwiuszem', 'Neapol 12']
/** What guests search, from where, and the branch's places on the map from today back. */
const followed: [string, string, ...(number | null)[]][] = [
  ['pizza neapolitańska', 'warszawa śródmieście', 4, 4, 6, 5, 8, 7, 9],
  ['pizza z pieca', 'warszawa powiśle', 2, 3, 3, 5, 4, 6, 6],
  ['restauracja na randkę', 'warszawa', 16, 14, null, 18, null, null, null],
]

/** One branch is connected, the other one can be; a stand-in plays Google for both. */
export default {
  after: ['staff/worktime'],
  async fill({ run, insert, organization: organization_id, branches: [branch_id] }) {
    const { name: google_location_id, information } = samplePlaces[0]!
    const opinions = makeOpinions(google_location_id)
    const [credentials_id] = await insert('google_reviews_credentials', [
      {
        organization_id,
        branch_id,
        is_sample: true,
        google_location_id,
        known_location: google_location_id,
        google_place_name: information.title,
        google_place_id: information.metadata.placeId,
        google_new_review_uri: information.metadata.newReviewUri,
        google_place_reviews_count: opinions.length,
        menu_url: 'https://piec.example/menu',
        last_sync_at: daysAgo(0),
        created_at: daysAgo(700),
      },
    ])
    await insert('google_reviews_tokens', [
      {
        credentials_id,
        refresh_token: `refresh_${sampleAccount.owner}`,
        google_account_id: sampleAccount.name,
        all_read_at: daysAgo(0),
      },
    ])
    // Reaches four days back, so older sample reviews without a reply stay open instead of filling
    // the queue.
    await insert(
      'google_review_auto_reply_rules',
      rules.map((rule) => ({ credentials_id, answers_since: daysAgo(4), ...rule })),
    )
    await insert(
      'google_review_reply_templates',
      templates.map(([name, body, category, bg_color]) => ({ organization_id, name, body, category, bg_color })),
    )
    await keepReviews(run, credentials_id!, opinions.map(readReview))
    // Works on what the two steps above have stored; run earlier, it would find no reviews to
    // answer.
    await prepareReplies(run, credentials_id!)

    const [form_id] = await insert('review_collection_forms', [
      {
        branch_id,
        google_credentials_id: credentials_id,
        slug: 'piec-na-lipowej',
        template_id: 'emoji',
        form_title: 'Smakowało?',
        subtitle_text: 'Pomóż innym gościom nas znaleźć — zostaw opinię w Google.',
        button_text: '',
        template_texts: {
          emoji: {
            form_title: 'Jak oceniasz wizytę?',
            subtitle_text: 'Dotknij minki, która najlepiej oddaje Twoje odczucia',
          },
          translations: { en: { enabled: true }, uk: { enabled: true } },
        },
      },
    ])
    await insert('review_collection_responses', [
      {
        form_id,
        rating: 2,
        feedback_text: 'Przy oknie ciągnie od drzwi, przydałaby się zasłona.',
        customer_name: 'Beata',
        created_at: daysAgo(1),
      },
      { form_id, rating: 3, feedback_text: 'Za głośna muzyka.', is_read: true, created_at: daysAgo(6) },
    ])
    // The ids come back in the order of the rows, which lets the results below find their tracker
    // by index.
    const trackers = await insert(
      'keyword_rank_trackers',
      followed.map(([keyword, location_name]) => ({ credentials_id, keyword, location_name, created_at: daysAgo(30) })),
    )
    // Seven checks for each of the three phrases, newest first: index 0 is dated 0.2 days back,
    // index 6 is 6.2. A null means the place wasn't found in that check, as for the third phrase
    // 2.2 days ago.
    await insert(
      'keyword_rank_results',
      followed.flatMap(([, , ...positions], index) =>
        positions.map((position, days) => ({
          tracker_id: trackers[index],
          found: position !== null,
          position,
          top3_names: position === 2 ? ['Ogień i Mąka', 'Piec na Lipowej', 'Neapol 12'] : top3,
          checked_at: daysAgo(days + 0.2),
        })),
      ),
    )
  },
} satisfies SampleRoom
