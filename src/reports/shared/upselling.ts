/** Below which share of upsold orders somebody is marked, where a configuration does not say it. */
export const USUAL_THRESHOLD = 50

/** In per cent, to one decimal; 0 where there was nothing to upsell. */
export const upsellPercent = (upsell: number, main: number): number =>
  main > 0 ? Math.round((upsell * 1000) / main) / 10 : 0

export type UpsellLevel = 'met' | 'near' | 'below'

export function upsellLevel(share: number, threshold: number): UpsellLevel {
  if (share >= threshold) return 'met'
  // 35 of 50 is near, whatever 0.7 × 50 comes to in the machine
  return share * 10 >= threshold * 7 ? 'near' : 'below'
}
