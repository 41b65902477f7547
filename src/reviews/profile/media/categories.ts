/** What a photo or a video shows, in the order in which they are offered. */
export const MEDIA_CATEGORIES = [
  'ADDITIONAL',
  'EXTERIOR',
  'INTERIOR',
  'PRODUCT',
  'AT_WORK',
  'FOOD_AND_DRINK',
  'MENU',
  'COMMON_AREA',
  'ROOMS',
  'TEAMS',
  'LOGO',
  'COVER',
  'PROFILE',
] as const
