export { type LanguageCode, SUPPORTED_LANGUAGES } from './languages'
export type { RoomTexts, Text } from './roomTexts'
export { hasRoomTexts, loadRoomTexts, translate, type Translate } from './translations'
export { useLanguage } from './useLanguage'
