/** What a form's place is known by at Google. */
export interface GooglePlace {
  google_new_review_uri: string | null
  google_place_id: string | null
  google_cid: string | null
  google_place_name: string | null
}

/** Where guests write a review of the place; null when nothing leads there. */
export function googleReviewAddress(place: GooglePlace): string | null {
  const { google_new_review_uri, google_place_id, google_cid, google_place_name } = place
  if (google_new_review_uri?.startsWith('https://')) return google_new_review_uri
  if (google_place_id)
    return `https://search.google.com/local/writereview?${new URLSearchParams({ placeid: google_place_id })}`
  if (google_cid) return `https://maps.google.com/?${new URLSearchParams({ cid: google_cid })}`
  return google_place_name ? `https://www.google.com/maps/search/${encodeURIComponent(google_place_name)}` : null
}

export function openGoogleReviewPage(place: GooglePlace): void {
  const address = googleReviewAddress(place)
  if (address) window.location.assign(address)
}
