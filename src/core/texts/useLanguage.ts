import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useSignedIn } from '@/core/signedIn'
import { useStore } from '@/core/store'
import { counted, notify } from '@/core/ui'
import { type LanguageCode, SUPPORTED_LANGUAGES } from './languages'
import type { TextKey } from './keys'
import { applyLanguage, getCurrentLanguage, speech, translate } from './translations'

/** Whose language was read last: one read serves all screens of the page. */
let lastLanguageSyncUserId: string | null = null

async function takeProfileLanguage(userId: string): Promise<void> {
  if (lastLanguageSyncUserId === userId) return
  lastLanguageSyncUserId = userId
  try {
    const { data, error } = await backendClient
      .from('profiles')
      .select(['preferred_language'])
      .eq('id', userId)
      .maybeSingle()
    if (error) throw error
    const language = data?.preferred_language
    if (language && language !== getCurrentLanguage()) await applyLanguage(language)
  } catch (error) {
    lastLanguageSyncUserId = null
    console.error('Error fetching language preference:', error)
  }
}

async function chooseLanguage(code: LanguageCode, userId: string | undefined): Promise<void> {
  try {
    await applyLanguage(code)
    if (userId) {
      const { error } = await backendClient.from('profiles').update({ preferred_language: code }).eq('id', userId)
      if (error) {
        console.error('Error saving language preference:', error)
        notify.error(translate('settings.languageError'))
        return
      }
    }
    notify.success(translate('settings.languageSaved'))
  } catch (error) {
    console.error('Error changing language:', error)
    notify.error(translate('settings.languageError'))
  }
}

/** The texts in the language in force, and the way to another one. */
export function useLanguage() {
  const { t, language } = useStore(speech, (now) => now)
  const userId = useSignedIn().user?.id
  useEffect(() => {
    if (userId) void takeProfileLanguage(userId)
  }, [userId])
  return {
    t,
    /** A number with its word; the text holds the word's forms: ['krok|kroki|kroków', 'step|steps', 'крок|кроки|кроків']. */
    count: (number: number, key: TextKey) => counted(number, t(key), language as LanguageCode),
    currentLanguage: language as LanguageCode,
    /** For dates: in English, too, the day stands first. */
    locale: language === 'en' ? 'en-GB' : language,
    setLanguage: (code: LanguageCode) => chooseLanguage(code, userId),
    supportedLanguages: SUPPORTED_LANGUAGES,
  }
}
